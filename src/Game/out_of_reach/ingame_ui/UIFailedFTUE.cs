using Game.App;

namespace Game.OutOfReach;

/// <summary>After a lost lesson: ask for help, or try again. Nothing in the game opens it; an opener says what the two mean.</summary>
public sealed class UIFailedFTUE : UIWindow
{
    public Action? RestartFunc { get; set; }

    public Action? NeedHelpFunc { get; set; }

    public override void OnCreate()
    {
        AddButtonClick("NeedHelpBtn", () => NeedHelpFunc?.Invoke());
        AddButtonClick("TryAgainBtn", () => RestartFunc?.Invoke());
    }
}
