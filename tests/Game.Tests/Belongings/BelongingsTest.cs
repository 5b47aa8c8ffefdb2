using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Tests.Belongings;

/// <summary>A player at the title, and short ways to what they own.</summary>
public abstract class BelongingsTest : HeadlessGame
{
    protected const PurchasedItem Hammer = PurchasedItem.ItemInGame_Hammer;
    protected const PurchasedItem ColourBomb = PurchasedItem.ItemPreGame_AddEatColor;

    protected BelongingsTest() => StartAtTitle();

    protected static GameUserItemManager Items => GameUserItemManager.Instance;

    protected static int Coins => LocalUser.Current.Coins;

    protected static GameRewards Bundle(string text) => CapsConfig.TranslateStrToRewards(text);

    protected static void Give(string bundle) => Assert.True(Ledger.Grant(Bundle(bundle), "Test"));

    protected static void LoseHearts(int count)
    {
        for (int i = 0; i < count; i++)
        {
            HeartManager.UseHeart();
        }
    }

    /// <summary>Moves the calendar, and lets the game notice.</summary>
    protected void Pass(double minutes)
    {
        GameClock.Current.MoveCalendar(TimeSpan.FromMinutes(minutes));
        Loop.Tick();
    }

    /// <summary>Closes the game for so many minutes, in which its save may be tampered with.</summary>
    protected void Restart(double minutes = 0, Action? meanwhile = null)
    {
        Leave();
        GameClock.Current.MoveCalendar(TimeSpan.FromMinutes(minutes));
        DB.Open(Folder);
        meanwhile?.Invoke();
        Start();
        PlayUntil(() => Match3Application.Singleton.LoadingFinished);
    }
}
