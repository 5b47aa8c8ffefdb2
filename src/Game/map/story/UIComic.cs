using Game.App;
using Game.Play;

namespace Game.Map;

/// <summary>The comic that opens the game. It isn't drawn yet, so the first stage begins without it.</summary>
public sealed class UIComic : UIWindow
{
    /// <summary>Takes a new player into the first stage.</summary>
    public static void EnterGame()
    {
        GlobalVars.InvokeStarterStep(StarterStep.FinishComic);
        Match3Application.Singleton.EnterLoading();
        StageEntry.Enter(1);
    }
}
