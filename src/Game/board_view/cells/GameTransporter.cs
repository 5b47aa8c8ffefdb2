/*
 * Begin reads the links of the stage once and makes the objects for them: two swirls for a portal,
 * and a belt piece for each cell that one link enters and another leaves. The objects are handed
 * to their cells, so Clear only forgets the references held here. BeltsMoved notes which belts run
 * and for how long, Tick picks their frame from the time gone by, and BeltsStopped puts them back
 * to the resting frame. ColorOf hands out colours in the order in which links first ask for one.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.Board;

namespace Game.BoardView;

/// <summary>Draws portals and belts, each link with objects of its own, and runs the belts under their pieces.</summary>
public sealed class GameTransporter(GameBlockArea view) : BoardShow(view)
{
    private const int PortalFlag = 1;
    private const string BeltSound = "Belt";

    /// <summary>The frames carry a belt half a cell on.</summary>
    private const int Frames = 10;
    private const int RestingFrame = 3;

    private static readonly Vector3 EntryPlace = new(0, -50, 0);
    private static readonly Vector3 ExitPlace = new(0, 70, 0);
    /// <summary>
    /// Indexed by the number of a TDirection, so the order has to match that enum.
    /// </summary>
    private static readonly string[] Sides = ["Top", "Right", "Bottom", "Left"];
    private static readonly string[] Straight = FramesOf("Transportation1_");
    private static readonly string[] Corner = FramesOf("Transportation2_");

    /// <summary>The two ends of a portal or of a belt's jump share a colour, which tells where a piece will come out.</summary>
    private static readonly Rgba[] JumpColors =
        Array.ConvertAll(["#ffa41e", "#3cf0c0", "#ff6cc8", "#4cb0ff", "#fff04a", "#b880ff", "#8cf03c", "#ff5040", "#ffffff"], static color => Rgba.Parse(color));

    private readonly Dictionary<Position, (Sprite Sprite, string[] Frames)> _belts = [];
    private readonly List<Position> _running = [];
    /// <summary>
    /// A link's place in this list chooses its colour, so entries must keep their order while the
    /// board stands.
    /// </summary>
    private readonly List<Portal> _jumps = [];
    private int _startTime;
    private int _duration;

    private ReadOnlyStage Stage => Area.PlayingStageData;

    private CellObjects Objects => new(View);

    public override void Begin()
    {
        foreach (Portal portal in Stage.PortalToMap.Values.Where(static portal => portal.flag == PortalFlag))
        {
            GeneratePortal("Effects/PortalStart", portal.from, EntryPlace, ColorOf(portal));
            GeneratePortal("Effects/PortalEnd", portal.to, ExitPlace, ColorOf(portal));
        }

        foreach ((int key, Portal link) in Stage.TransporterFromMap)
        {
            // A belt is drawn only where a link also arrives, since its shape depends on both the
            // cell before and the cell after.
            if (link.flag > PortalFlag && IsOnBoard(link.from) && Stage.TransporterToMap.TryGetValue(key, out Portal? arriving))
            {
                GenerateBelt(arriving, link);
            }

            // A link whose target has no link of its own ends the chain there; this is only
            // logged, and the rest is still drawn.
            if (!Stage.TransporterFromMap.ContainsKey(link.to.ToInt()))
            {
                Log.Warning($"The PortalAuto breaks at {link.to}");
            }
        }
    }

    public override void Tick()
    {
        if (_running.Count > 0)
        {
            ShowRunning(Math.Min(1, (Now - _startTime) / (float)_duration));
        }
    }

    public override void Clear()
    {
        _belts.Clear();
        _jumps.Clear();
        _running.Clear();
    }

    public override void NameContent(ContentNames names)
    {
        names.Pictures.AddRange([.. Straight, .. Corner]);
        names.Effects.AddRange("PortalStart", "PortalEnd");
        names.Sounds.Add(BeltSound);
    }

    public override void BeltsMoved(IReadOnlyList<AutoMoveBlock> moves, int duration)
    {
        // ShowRunning looks up each running cell in _belts without a check, so cells without a
        // belt must be dropped here.
        _running.AddRange(moves.Select(static move => move.from).Where(_belts.ContainsKey));
        _startTime = Now;
        _duration = duration;
        View.Sounds.Play(BeltSound);
    }

    public override void BeltsStopped()
    {
        // The last tick may have come before the end of the run, so the final frame is set while
        // the list still holds the cells.
        ShowRunning(1);
        _running.Clear();
    }

    private static string[] FramesOf(string prefix) => [.. Enumerable.Range(1, Frames).Select(frame => $"{prefix}{frame}")];

    private void ShowRunning(float way)
    {
        // A run covers one cell, which is two rounds of the ten frames: way 0 gives 3, way 0.35
        // gives 10 % 10 = 0, and way 1 gives 23 % 10 = 3, so a belt stops on the frame it started
        // from.
        int frame = (RestingFrame + (int)MathF.Round(way * 2 * Frames)) % Frames;
        foreach (Position cell in _running)
        {
            _belts[cell].Sprite.Picture = _belts[cell].Frames[frame];
        }
    }

    private bool IsOnBoard(Position cell) => GameArea.CheckPosAvailable(cell) && Area.IsUsed(cell);

    private void GeneratePortal(string template, Position cell, Vector3 place, Rgba color)
    {
        // Each end is checked by itself, so a portal with one end off the board still shows the
        // other.
        if (IsOnBoard(cell))
        {
            Node portal = Keep(cell, Objects.Create(template, cell));
            portal.Position += place;
            List<Sprite> sprites = portal.AllBelow<Sprite>();
            sprites.ForEach(sprite => sprite.Color = color);
        }
    }

    private void GenerateBelt(Portal arriving, Portal leaving)
    {
        Position cell = leaving.from;
        var piece = BeltPiece.Between(arriving.from, cell, leaving.to);
        int kind = piece.IsCorner ? 2 : 1;
        Node belt = Keep(cell, Objects.Copy($"TransporterAnim{kind}", cell));
        belt.Name = $"Transporter{kind}_{cell.x}_{cell.y}";
        belt.Angle = piece.Angle;
        Sprite sprite = belt.Get<Sprite>()!;
        sprite.Flip = belt.Find<Sprite>("Bed")!.Flip = piece.IsFlipped;
        _belts[cell] = (sprite, piece.IsCorner ? Corner : Straight);
        if (piece.JumpsIn)
        {
            // In is the direction of travel, so the piece enters through the opposite side.
            GenerateEnd(cell, BoardGeometry.GetOtherDirection(piece.In), arriving);
        }

        if (piece.JumpsOut)
        {
            GenerateEnd(cell, piece.Out, leaving);
        }
    }

    private void GenerateEnd(Position cell, TDirection side, Portal jump)
    {
        Node end = Keep(cell, Objects.Copy($"Transporter{Sides[(int)side]}", cell));
        end.Name = $"TransporterSide{Sides[(int)side]}_{cell.x}_{cell.y}";
        // The arrow is turned round at the end where the link leaves; the same object serves the
        // end where it arrives.
        end.Find("Arrow")!.Angle = jump.from == cell ? 180 : 0;
        end.Find<Sprite>("Roller")!.Color = ColorOf(jump);
    }

    private Rgba ColorOf(Portal jump)
    {
        if (!_jumps.Contains(jump))
        {
            _jumps.Add(jump);
        }

        // The colours repeat after nine links: the tenth gets the first colour again.
        return JumpColors[_jumps.IndexOf(jump) % JumpColors.Length];
    }

    /// <summary>It belongs to its cell, and is lifted with it in a lesson.</summary>
    private Node Keep(Position cell, Node made) => View.Get<BoardCells>()[cell].Keep(made);
}
