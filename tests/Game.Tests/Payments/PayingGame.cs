using Foundation;
using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Tests.Payments;

/// <summary>A game at its title, with the store stand-in behind it.</summary>
public abstract class PayingGame : HeadlessGame
{
    protected const string Prefix = "com.qev.game.marbletwist.";

    protected static PaymentManager Payments => PaymentManager.GetInstance();

    protected static int Coins => LocalUser.Current.Coins;

    /// <summary>What the store's own file says.</summary>
    protected IReadOnlyList<Payment> Paid
    {
        get
        {
            var books = new StoreFile(Folder);
            Assert.True(books.Read());
            return books.Payments;
        }
    }

    /// <summary>The text of the message in front.</summary>
    protected string? Message => PopUp == nameof(UIMessageBox) ? Windows.Get<UIMessageBox>().GetChildComponent<Engine.Ui.Label>("MessageLabel").Text : null;

    protected static void Answer(PurchaseAnswer answer) => NextAnswer<PurchaseAnswer>.Order(answer);

    /// <summary>Starts with the save and the store's file as they are.</summary>
    /// <param name="prepare">Changes the environment, before anything has read it.</param>
    protected void Open(Action<GameEnviroment>? prepare = null)
    {
        Leave();
        DB.Open(Folder);
        DB.SetInt("StageAvailableCount", 2);
        Start();
        prepare?.Invoke(GameEnviroment.Instance);
        PlayUntil(() => Match3Application.Singleton is { LoadingFinished: true, LoadingPanel: null });
        PlayUntilLogin();
        MakeHudAndMap();
        Play(0.2);
    }

    protected void Buy(PurchaseAnswer answer, Action request)
    {
        Answer(answer);
        request();
        Play(1);
    }

    protected void CloseAll()
    {
        while (Windows.CloseFront())
        {
            Play(0.3);
        }
    }

    protected List<LogEntry> Records(string what) => TakeLog().FindAll(entry => entry.Event == what);

    protected static object? ValueOf(LogEntry entry, string name) => entry.Values.First(value => value.Name == name).Value;
}
