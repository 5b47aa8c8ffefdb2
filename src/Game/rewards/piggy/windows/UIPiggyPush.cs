using Engine.Ui;
using Game.App;

namespace Game.Rewards;

/// <summary>Reminds the player on the map that the piggy bank can be opened, or from when on it can.</summary>
public sealed class UIPiggyPush : PiggyWindow
{
    public override void OnCreate()
    {
        AddButtonClick("ButtonClose", Dismiss);
        AddButtonClick("ButtonSure", OnClickSure);
    }

    public override void OnShow()
    {
        PiggyReports.SendPushes(Piggy, "Login_emerge", "Main_emerge");
        ShowFigure();
        GetChildComponent<Label>("LabelCoin").Text = Piggy.GetCoinText();
        Label words = GetChildComponent<Label>("LabelDes");
        Label price = GetChildComponent<Label>("LabelPrice");
        if (Piggy.IsCanOpen())
        {
            words.Key = Piggy.IsPiggyFull() ? "Piggy_Push_2" : "Piggy_Tip_CanOpen";
            price.Text = Piggy.IsPaid ? PriceText : Localization.Get("Piggy_Open_Free");
        }
        else
        {
            words.Text = Localization.Get("Piggy_Push_1").Replace("MIN", $"{Piggy.GetMinOpenCoin()}").Replace("MAX", $"{Piggy.GetMaxCoin()}");
            price.Key = "MessageOK";
            Piggy.ForgetPush();
        }
    }

    private void OnClickSure()
    {
        if (Piggy.IsCanOpen())
        {
            Windows.Open<UIPiggyBreak>();
        }
        else
        {
            Dismiss();
        }
    }

    private void Dismiss()
    {
        Piggy.ForgetPush();
        Close();
    }
}
