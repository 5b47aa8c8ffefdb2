using Game.App;
using Game.Config;
using Game.Play;

namespace Game.IngameUi;

/// <summary>The result of a try, and the ways on from it.</summary>
public sealed class UIRetry : UIWindow
{
    public override void OnCreate()
    {
        AddButtonClick("CloseBtn", Close);
        AddButtonClick("RetryBtn", static () => StageEntry.Restart(StageTry.Current!.Number));
        AddButtonClick("NextLevelBtn", static () => StageEntry.Restart(Math.Min(StageTry.Current!.Number + 1, LocalUser.Current.StageAvailableCount)));
    }

    /// <summary>The next showing lets the heart break.</summary>
    public void SetShowReduceHeart()
    {
    }

    public override void OnCloseWindow() => GlobalVars.GotoMap();
}
