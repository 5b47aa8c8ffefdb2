using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Play;

namespace Game.Rewards;

/// <summary>Follows a win: its stars fly into the piggy bank, or the next one arrives. All of that is booked before.</summary>
public sealed class UIPiggyEffect : PiggyWindow
{
    private Node NewPiggyBoard => field ??= GetChild("GetNewBoard");

    private PiggyStarsShow _stars = null!;

    public override WindowCamera GetDefaultCamera() => WindowCamera.GameCamera;

    public override void OnCreate()
    {
        _stars = new PiggyStarsShow(this, PopUpRetryUI);
        AddButtonClick("GetNewBtn", PopUpRetryUI);
        AddButtonClick("Hurry", _stars.Hurry);
    }

    public override void OnShow()
    {
        NewPiggyBoard.Active = Piggy.ThisLevelCanOpen;
        GetChild("AddCoinBoard").Active = GetChild("Mask").Active = GetChild("Hurry").Active = !Piggy.ThisLevelCanOpen;
        if (Piggy.ThisLevelCanOpen)
        {
            ShowFigure("NewFigure");
            GetChildComponent<Label>("GetNewLable").Key = $"Piggy_Tip_GetNew{Piggy.CurrType - PiggyType.Free}";
            GetChildComponent<Label>("Capacity").Text = $"{Piggy.GetMaxCoin()}";
            GlobalVars.Sounds?.PlaySound("PiggyNew");
        }
        else
        {
            _stars.Play(Piggy.Tier, Piggy.LastDeposit, Piggy.CurrCoin);
        }
    }

    public override void OnHide() => _stars.Stop();

    /// <summary>It ends by itself, and the key only hurries it.</summary>
    public override void OnBackKey()
    {
        if (NewPiggyBoard.Active)
        {
            PopUpRetryUI();
        }
        else
        {
            _stars.Hurry();
        }
    }

    private void PopUpRetryUI()
    {
        if (Windows.Front == this)
        {
            WinRewards.ShowNext(this);
        }
    }
}
