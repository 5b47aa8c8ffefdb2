using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.IngameUi;

namespace Game.Rewards;

/// <summary>How full the piggy bank is, what is in it and how long it waits. The button on the map opens it.</summary>
public sealed class UIPiggyInfo : PiggyWindow
{
    private PiggyGifts _gifts = null!;
    private BoardTime _countDown = null!;

    /// <summary>What it was last drawn for.</summary>
    private (PiggyType Tier, int Coins) _shown;

    public override void OnCreate()
    {
        _gifts = new PiggyGifts(this);
        _countDown = new BoardTime(GetChildComponent<Label>("Time"), mostDays: 2, "Piggy_Day");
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
            UIMessageBox.Show(Localization.Get("Piggy_Tip_2"), issub: true, null, "UIMessageTitle");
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
        ShowFigure();
        _gifts.Show(Piggy);
        string state = Piggy.IsPiggyFull() ? "Piggy_Tip_Full" : Piggy.IsCanOpen() ? "Piggy_Tip_CanOpen" : "Piggy_Tip_CantOpen";
        GetChildComponent<Label>("DesTop").Text = Localization.Get(state).Replace("XXX", $"{Piggy.GetMinOpenCoin()}");
        GetChildComponent<Label>("LabelCurrCoin").Text = $"{Piggy.CurrCoin}";
        GetChildComponent<Label>("OpenLabel").Key = Piggy.IsPaid ? "Piggy_Purchase" : "Piggy_Open_Free";
        GetChild("LabelCountDown").Active = Piggy.IsPiggyFull();
        ShowBar();
    }

    private void ShowBar()
    {
        Label mark = GetChildComponent<Label>("OpenCoin");
        Label most = GetChildComponent<Label>("MaxCoin");
        Node zero = GetChild("ZeroCoin");
        GetChildComponent<ProgressBar>("CoinSlider").Value = Piggy.GetCoinSlider();
        mark.Text = $"{Piggy.GetMinOpenCoin()}";
        most.Text = $"{Piggy.GetMaxCoin()}";
        mark.Node.Position = mark.Node.Position with { X = float.Lerp(zero.Position.X, most.Node.Position.X, Piggy.GetCanOpenSlider()) };
    }

    private void ShowPiggyCountDown()
    {
        if (Piggy.IsPiggyFull() && _countDown.Show(Piggy.GetCountDown()))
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
