using System.Numerics;
using Engine.Scenes;
using Engine.Ui;

namespace Game.Map;

/// <summary>Arranges what has been put on a point so that this one and the next stay in sight.</summary>
internal static class Perch
{
    /// <summary>A sign that leant as far as a head would seem to fall.</summary>
    private const float BoardTilt = 0.4f;

    private static readonly Vector3 JustBehind = new(0, 0, 0.5f);
    private static readonly Vector3 OffTheNumber = new(0, -88, 0);

    /// <summary>
    /// A guest on a point comes into sight with it. Anywhere else on the ground it stands among the land's things, and is
    /// hidden like them.
    /// </summary>
    public static void Any(Node guest, Node place)
    {
        foreach (Panel panel in guest.AllBelow<Panel>())
        {
            panel.Sight = SightOn(place);
            panel.Depth = Lean.IsPoint(place) ? panel.Depth : 0;
        }
    }

    /// <param name="way">From 0 at the first place to 1 at the second.</param>
    public static void Head(Node head, Node from, Node to, float way)
    {
        Node pin = head.Find("Pin")!;
        var lean = new Lean(float.Lerp(Lean.On(from).Radians, Lean.On(to).Radians, way));
        pin.Position = lean.Foot;
        pin.Angle = lean.Angle;
        pin.Find("Face")!.Angle = -lean.Angle;
        head.Get<Panel>()!.Sight = float.Lerp(SightOn(from), SightOn(to), way);
    }

    public static void Board(Node board, Node place)
    {
        Node foot = board.Find("Foot")!;
        Lean lean = Lean.On(place);
        board.WorldPosition += JustBehind;
        foot.Position = lean.Foot;
        foot.Angle = BoardTilt * lean.Angle;
    }

    public static void Friends(Node holder, Node point) => holder.Find("Pile")!.Position += Lean.On(point).Middle;

    /// <summary>Where the head stands, an icon hangs below the number. A point that is yet to be won has no stars there.</summary>
    public static void IconUnderHead(Node icon) => icon.Find("Grow/Icon")!.Position += OffTheNumber;

    private static float SightOn(Node place) => place.Get<Panel>()?.Sight ?? 1;
}
