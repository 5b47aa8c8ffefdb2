using Engine.Ui;
using Game.App;
using Game.Config;

namespace Game.Rewards;

/// <summary>How full the piggy bank is, what is in it and how long it waits. The button on the map opens it.</summary>
public sealed class UIPiggyInfo : PiggyWindow
{
    private PiggyPage Page => field ??= new PiggyPage(GetChild("Board"));
    private BoardTime CountDown => field ??= new BoardTime(GetChildComponent<Label>("Time"), mostDays: 2, "Piggy_Day");

    /// <summary>What it was last drawn for.</summary>
    private (PiggyType Tier, int Coins) _shown;

    public override void OnCreate()
    {
        AddButtonClick("OpenBtn", OnOpenClick);
        AddButtonClick("CloseBtn", Close);
        AddButtonClick("HelpBtn", ShowRules);
        AddButtonClick("TestBtn", AddTestStars);
    }

    public override void OnShow()
    {
        GetChild("TestInput").Active = GetChild("TestBtn").Active = GameEnviroment.Instance.OpenDevModeOnMobile;
        RefreshView();
        PiggyReports.Send("window_emerge");
    }

    /// <summary>It may expire, or a late purchase may open it, while the player looks on.</summary>
    public override void OnUpdate()
    {
        base.OnUpdate();
        ShowPiggyCountDown();
        if (_shown != (Piggy.CurrType, Piggy.CurrCoin))
        {
            RefreshView();
            if (!Piggy.IsPiggyOpen)
            {
                Close();
            }
        }
    }

    private static void OnOpenClick()
    {
        if (Piggy.IsCanOpen())
        {
            Windows.Open<UIPiggyBreak>();
        }
        else
        {
            UIMessageBox.Tell("Piggy_Tip_2");
            UIMessageBox.SetPicture(PiggyFigure.PictureOf(Piggy.Tier));
        }
    }

    private static void ShowRules()
    {
        Windows.Open<UIPiggyRule>();
        Analytics.DesignEvent("Piggy:Open_Function");
    }

    private void RefreshView()
    {
        _shown = (Piggy.CurrType, Piggy.CurrCoin);
        Page.Show(Piggy.Tier, Piggy.CurrCoin, PriceText);
    }

    private void ShowPiggyCountDown()
    {
        if (Piggy.IsPiggyFull() && CountDown.Show(Piggy.GetCountDown()))
        {
            Piggy.IsCanOpenPiggy();
        }
    }

    private void AddTestStars()
    {
        if (short.TryParse(GetChildComponent<TextInput>("TestInput").Value, out short stars))
        {
            Piggy.AddCoinToPiggy(stars);
            Piggy.IsCanOpenPiggy();
        }
    }
}
