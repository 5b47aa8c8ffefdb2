using Game.App;
using Game.Play;

namespace Game.IngameUi;

/// <summary>Offers to play on when the steps have run out or a bomb has gone off.</summary>
public sealed class UIGameEnd : UIWindow
{
    /// <summary>Losses since the player last left a stage or went on to the next; the result sets it back.</summary>
    public int FailedCount { get; set; }

    public override void OnCreate() => AddButtonClick("GiveUpBtn", static () => StageTry.Current?.End.GiveUp());

    /// <summary>Once for each loss, before the window first opens for it: the place to count.</summary>
    public void OnStageLost()
    {
    }

    /// <summary>Chooses the offer, before the window is opened.</summary>
    public void RefreshBoard()
    {
    }
}
