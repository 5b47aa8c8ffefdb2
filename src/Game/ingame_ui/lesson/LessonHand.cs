using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Foundation;

namespace Game.IngameUi;

/// <summary>The hand that shows a swap again and again, or taps on a thing. Its object stands at the fingertip.</summary>
public sealed class LessonHand : Component
{
    /// <summary>Moments of one showing of a swap, in milliseconds.</summary>
    private const float Come = 300, Drags = 500, Arrived = 1500, Lifted = 1700, Fades = 1800, Gone = 2100, Round = 2500;

    /// <summary>It comes down from nearer the eye.</summary>
    private const float HoverScale = 0.35f;

    /// <summary>For a swap up or down it reaches in from the side, so as not to cover the other piece.</summary>
    private const float SideAngle = 65;

    /// <summary>Nearer to the edge than this, the hand that taps reaches in from above or from the left.</summary>
    private const float RoomBelow = 150, RoomBeside = 80, AngleFromAbove = -140, AngleFromLeft = -50;

    [NotCopied]
    private Func<Vector3>? _from;

    [NotCopied]
    private Func<Vector3>? _to;

    [NotCopied]
    private long _startTick;

    public Sprite Glove { get; set; } = null!;

    /// <summary>Spreads where the finger comes down.</summary>
    public ClipPlayer Ripple { get; set; } = null!;

    public override TickPhase Phase => TickPhase.Behaviour;

    /// <summary>Places are in the world, and asked for in each tick: the window may get another size.</summary>
    public void ShowSwap(Func<Vector3> from, Func<Vector3> to) => Begin(from, to);

    public void PointAt(Node target) => Begin(() => target.WorldPosition, to: null);

    public void Hide() => Node.Active = false;

    protected override void OnTick()
    {
        if (_from is null)
        {
            return;
        }

        Scene.Stir();
        if (_to is null)
        {
            Node.WorldPosition = _from();
            Node.Angle = AngleWithRoom();
        }
        else
        {
            RefreshPointer(_from(), _to(), (Scene.Clock.Tick - _startTick) * Ticks.Milliseconds % Round);
        }
    }

    private static float Share(float time, float start, float end) => Math.Clamp((time - start) / (end - start), 0, 1);

    private float AngleWithRoom()
    {
        Vector2 corner = new Vector2(Scene.Services.Screen.Width, -Scene.Services.Screen.Height) / 2;
        return Node.Position.Y < corner.Y + RoomBelow ? AngleFromAbove : Node.Position.X > corner.X - RoomBeside ? AngleFromLeft : 0;
    }

    private void Begin(Func<Vector3> from, Func<Vector3>? to)
    {
        _from = from;
        _to = to;
        _startTick = Scene.Clock.Tick;
        Glove.Picture = "Point1";
        Glove.Alpha = 1;
        Node.Scale = Vector3.One;
        Node.Angle = to is not null && Math.Abs(to().X - from().X) < 1 ? SideAngle : 0;
        Node.Active = true;
        TweenScale tapping = Node.Get<TweenScale>()!;
        tapping.Enabled = to is null;
        if (to is null)
        {
            tapping.Restart();
            Ripple.Play("Again");
        }
        else
        {
            Ripple.ShowStart("Once");
        }

        OnTick();
        Node.Jump();
    }

    private void RefreshPointer(Vector3 from, Vector3 to, float time)
    {
        float height = 1 - Share(time, 0, Come) + Share(time, Lifted, Gone);
        Node.WorldPosition = Vector3.Lerp(from, to, Share(time, Drags, Arrived));
        Node.Scale = new Vector3(new Vector2(1 + (HoverScale * height * height)), 1);
        Glove.Picture = time is > Come and <= Lifted ? "Point" : "Point1";
        Glove.Alpha = Share(time, 0, Come) - Share(time, Fades, Gone);
        if (time == Come)
        {
            Ripple.Play("Once");
        }
    }
}
