using Game.App;
using Game.Board;
using Game.Play;

namespace Game.Shop;

/// <summary>Lets a stage go on after a purchase that came to nothing. Outside of a stage there is nothing to do.</summary>
internal static class ResumeRule
{
    public static void Apply()
    {
        if (StageTry.Current is not { } stage || Windows.State is not GameState state)
        {
            return;
        }

        if (stage.End.CanPlayOn && stage.Game.FailReason == TGameFailReason.StepLimit)
        {
            // The store, if it lay over the offer, must not come back after it.
            if (Windows.Existing<UIStore>() is { } store)
            {
                state.Close(store);
            }

            state.PopUpGameEndUI();
        }
        else if (Windows.Front is null && state.SubWindowCount == 0)
        {
            // Otherwise it goes on when the last of those windows is closed.
            GameLogic.Singleton.ResumeGame(true);
        }
    }
}
