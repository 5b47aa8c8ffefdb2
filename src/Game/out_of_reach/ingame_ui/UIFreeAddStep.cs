using Game.App;
using Game.Config;

namespace Game.OutOfReach;

/// <summary>An offer of steps as a gift. Nothing in the game makes it, and neither answer has a consequence.</summary>
public sealed class UIFreeAddStep : UIWindow
{
    private bool _isCounted;

    public override void OnCreate()
    {
        AddButtonClick("AceptBtn", OnAcept);
        AddButtonClick("RefuseBtn", OnRefuse);
    }

    /// <summary>Being uncovered isn't running out of steps again.</summary>
    public override void OnShow()
    {
        if (!_isCounted)
        {
            _isCounted = true;
            LocalUser.Current.ChangeHardScore(HardScores.NoMoreMove);
        }
    }

    public override void OnHide() => _isCounted = IsHeld;

    public override void OnCloseWindow() => _isCounted = false;

    public void OnAcept()
    {
    }

    public void OnRefuse()
    {
    }
}
