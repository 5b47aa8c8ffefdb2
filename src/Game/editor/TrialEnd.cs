using Game.Board;
using Game.Play;

namespace Game.Editor;

/// <summary>The end of a stage that is only tried: nothing is booked, and the editor says how it went.</summary>
internal sealed class TrialEnd(StageTry stage) : SilentListener
{
    private const double LastLook = 1.2;

    public override void StageEnded(bool won, TGameFailReason reason) => stage.After(LastLook, () =>
    {
        StageEditing.Instance.ReturnToEditor();
        ModeLine.Say(won ? "EditWon" : "EditLost", stage.Game.Score);
    });
}
