using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using static Game.Modes.RiddleManager;

namespace Game.Modes;

/// <summary>A riddle beside the road. It wears the sign of its state, and shines while its box waits for the player.</summary>
public sealed class RiddleMarker : Component
{
    private static readonly Rgba Far = Rgba.Parse("#a8a4c4");

    private LevelState _shown;

    public override TickPhase Phase => TickPhase.Behaviour;

    public Sprite? Box { get; set; }

    public Sprite? Sign { get; set; }

    public Node? Light { get; set; }

    /// <summary>Shown while it follows no riddle.</summary>
    public LevelState State { get; set; } = LevelState.LOCKED;

    [field: NotCopied]
    public Riddle? Riddle { get; set; }

    protected override void OnTick()
    {
        State = Riddle?.State ?? State;
        if (State == _shown)
        {
            return;
        }

        _shown = State;
        bool waits = State is LevelState.CAN_OPEN or LevelState.CAN_GET;
        Sign?.Picture = $"RiddleSign{(int)State}";
        Light?.Active = waits;
        Box?.Color = State == LevelState.NOT_ARRIVED ? Far : Rgba.White;
        if (Box?.Node.Get<ClipPlayer>() is { } hop)
        {
            hop.Stop();
            hop.ShowStart("Nudge");
            if (waits || State == LevelState.LOCKED)
            {
                hop.Play("Nudge");
            }
        }
    }
}
