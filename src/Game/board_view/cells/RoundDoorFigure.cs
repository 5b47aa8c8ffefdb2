/*
 * Shows a door in one of four looks by driving a framed animation and two warning tips. Show sets
 * the target picture and, if the door moves, starts the frames that lead to it; OnTick then holds
 * back the tip of the closed door while they play. Look is read from that target, so it already
 * names the new state during the turn, and IsTurning tells whether the turn is over.
 */
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;

namespace Game.BoardView;

/// <summary>The shutters of a door, and the tips that warn of its next turn.</summary>
public sealed class RoundDoorFigure : Component
{
    /// <summary>Milliseconds until closing shutters meet.</summary>
    internal const int ClosingTime = 420;

    /// <summary>Pictures a second.</summary>
    private const float Rate = 12, HurriedRate = 50;

    private const float TipFade = 0.15f;
    private const string OpenPicture = "DoorOpen";
    private const string ClosedPicture = "DoorClose";
    private const string Opening = "door_open_";
    private const string Closing = "door_close_";

    public FramedSprite Shutters { get; set; } = null!;

    public Node OpenTip { get; set; } = null!;

    public Node CloseTip { get; set; } = null!;

    public override TickPhase Phase => TickPhase.Behaviour;

    internal static IEnumerable<string> Pictures =>
        [OpenPicture, ClosedPicture, .. Enumerable.Range(1, 6).SelectMany(static frame => new[] { $"{Opening}{frame}", $"{Closing}{frame}" })];

    internal bool IsTurning => Shutters.IsPlaying;

    internal DoorLook Look => Shutters.DefaultSprite == OpenPicture
        ? CloseTip.Active ? DoorLook.AboutToClose : DoorLook.Open
        : OpenTip.Active ? DoorLook.AboutToOpen : DoorLook.Closed;

    internal void Show(DoorLook look, bool moves)
    {
        bool open = look is DoorLook.Open or DoorLook.AboutToClose;
        string picture = open ? OpenPicture : ClosedPicture;
        // Without movement the frame counter is put at its end and the picture set directly, so no
        // turn is left to play.
        if (!moves)
        {
            Shutters.CurFrame = Shutters.FrameCount;
            Shutters.Node.Get<Sprite>()!.Picture = picture;
        }
        else if (picture != Shutters.DefaultSprite)
        {
            Shutters.Prefix = open ? Opening : Closing;
            // Set anew for each turn, because Hurry may have left the faster rate behind.
            Shutters.FrameRate = Rate;
            Shutters.ResetToBeginningPos();
        }

        Shutters.DefaultSprite = picture;
        OpenTip.Active = look == DoorLook.AboutToOpen;
        CloseTip.Active = look == DoorLook.AboutToClose;
    }

    /// <summary>The piece behind is about to burst: shutters that are opening fly open.</summary>
    internal void Hurry()
    {
        if (IsTurning && Shutters.Prefix == Opening)
        {
            Shutters.FrameRate = HurriedRate;
        }
    }

    /// <summary>The tip on the shutters waits until they have met.</summary>
    protected override void OnTick()
    {
        Sprite tip = OpenTip.Get<Sprite>()!;
        // At 0.15 a tick the tip is fully visible on the seventh tick after the turn.
        tip.Alpha = IsTurning ? 0 : Math.Min(1, tip.Alpha + TipFade);
    }
}
