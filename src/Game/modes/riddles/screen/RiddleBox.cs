/*
 * Acts out the state of a riddle's box with sprites, clips, slides and effects. Begin sets the box
 * up without a transition for a riddle coming into view; Show then compares with _shown and
 * animates what differs. RiddleScene begins the box as LOCKED while a seal breaks, so the Show
 * that follows plays the real state as a change.
 */
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using static Game.Modes.RiddleManager;

namespace Game.Modes;

/// <summary>The box on the island. It lifts off when it can be opened, rattles while it opens, and throws its lid away at the end.</summary>
internal sealed class RiddleBox(Node top)
{
    private static readonly string[] Effects = ["ObtainItem", "CountDownEffect"];

    private readonly Tween[] _slides = [.. ((string[])["OpenBoxAnim", "OpenBoxBtn", "ReduceTimeBtn"]).Select(name => top.Find<TweenPosition>(name)!)];
    private readonly ClipPlayer _motion = top.Find<ClipPlayer>("Box")!;
    private (LevelState State, RiddleBoxType Box) _shown;

    public void Begin(RiddleStatus status)
    {
        // Show leaves an effect active, and a riddle that comes into view must not inherit it.
        Array.ForEach(Effects, effect => top.Find(effect)!.Active = false);
        Draw(status);
        _motion.Stop();
        _motion.ShowStart("Start");
        PlayIdle(status.State);
        SetButtonAnimState(IsLifted(status.State));
    }

    /// <summary>What has changed since the last time is acted out.</summary>
    public void Show(RiddleStatus status)
    {
        (LevelState State, RiddleBoxType Box) before = _shown;
        // Stars and other values are left out, so a refresh with the same state and box doesn't
        // restart the motion.
        if (before == (status.State, status.Box))
        {
            return;
        }

        Draw(status);
        // Slides forward for a lifted box and back for the others.
        PlayButtonAnim(IsLifted(status.State));
        (string clip, string? effect) = status.State switch
        {
            LevelState.OPENING => ("Start", "CountDownEffect"),
            LevelState.CAN_GET => ("Spring", "ObtainItem"),
            _ when before.State == LevelState.CAN_GET => ("Arrive", null),
            _ => ("Start", null),
        };
        _motion.ShowStart("Start");
        _motion.Play(clip);
        // Queued behind the clip, so the box starts to hover or rattle once that has ended.
        PlayIdle(status.State);
        if (effect is not null)
        {
            top.Find(effect)!.Active = true;
            top.Find<ParticleEffect>(effect)!.Play();
        }
    }

    private static bool IsLifted(LevelState state) => state is LevelState.CAN_OPEN or LevelState.OPENING;

    private void SetButtonAnimState(bool isEnd) => Array.ForEach(_slides, isEnd ? static slide => slide.StopAtEnd() : static slide => slide.StopAtStart());

    private void PlayButtonAnim(bool forward) => Array.ForEach(_slides, slide => slide.Play(forward));

    private void Draw(RiddleStatus status)
    {
        LevelState state = status.State;
        // Overwrites the memory of the last state, so Show takes its copy before it calls Draw.
        _shown = (state, status.Box);
        Sprite lid = top.Find<Sprite>("BoxTopBg")!, body = top.Find<Sprite>("BoxBottomBg")!;
        lid.Picture = top.Find<Sprite>("FlyingLid")!.Picture = $"Box_head_{status.Box}";
        body.Picture = $"Box_body_{status.Box}";
        // These ranges rest on the order of LevelState. CAN_GET, for instance, shows body,
        // treasure and light, but neither lid nor chains.
        lid.Node.Active = state < LevelState.CAN_GET;
        body.Node.Active = state != LevelState.EMPTY;
        top.Find("FlyingLid")!.Active = false;
        top.Find("Treasure")!.Active = state == LevelState.CAN_GET;
        top.Find("BoxEmptyImg")!.Active = state == LevelState.EMPTY;
        top.Find("BoxLight")!.Active = state is >= LevelState.CAN_OPEN and <= LevelState.CAN_GET;
        top.Find("Chains")!.Active = state < LevelState.CAN_OPEN;
    }

    private void PlayIdle(LevelState state)
    {
        if (IsLifted(state))
        {
            _motion.PlayQueued(state == LevelState.OPENING ? "Rattle" : "Hover");
        }
    }
}
