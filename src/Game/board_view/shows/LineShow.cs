/*
 * Collects the lines fired since the last tick and finishes them together in Tick. LineFired adds
 * its light at once but only notes the flash, because the width depends on how many lines there
 * are, and the sound on whether LinesFired reports a big one. Tick settles both, plays the flashes
 * and empties the lists. LineReached works apart from this and pushes the neighbours of a cell.
 */
using System.Numerics;
using Engine.Drawing;
using Game.Board;
using Game.Config;

namespace Game.BoardView;

/// <summary>Lines of all kinds: their light runs along the cells that they take, and pushes what lies beside.</summary>
internal sealed class LineShow(GameBlockArea view) : BoardShow(view)
{
    private const float Push = 35;

    /// <summary>So many lights may be seen at their full width.</summary>
    private const float Room = 8;
    private const float Thinnest = 0.5f;

    private static readonly Reaction Column = new(CapsConfig.LineDir0BombEffect, "LineBomb");
    private static readonly Reaction Row = new(CapsConfig.LineDir1BombEffect, "LineBomb");
    private static readonly Reaction Cross = new(CapsConfig.LineXBombEffect, "BombX");
    private static readonly Reaction Columns = new("Dir0BigEffect", "DoubleLineBomb");
    private static readonly Reaction Rows = new("Dir1BigEffect", "DoubleLineBomb");

    /// <summary>The lights of one special leave together, and need one flash between them.</summary>
    private readonly HashSet<(Position Cell, Reaction Shot, int Delay)> _shots = [];
    private readonly List<LineLight> _fired = [];

    /// <summary>Three lines at once have a sound of their own, in place of that of each.</summary>
    private bool _isBig;

    public override void Tick()
    {
        // Up to 8 lights keep width 1, 18 get about 0.67, and 32 or more get 0.5. Max keeps an
        // empty list from dividing by zero.
        float width = Math.Clamp(MathF.Sqrt(Room / Math.Max(1, _fired.Count)), Thinnest, 1);
        foreach (LineLight light in _fired)
        {
            light.Width = width;
        }

        foreach ((Position cell, Reaction shot, int delay) in _shots)
        {
            // Whether the big line was reported before or after the single ones makes no
            // difference, as the sound is chosen only here.
            View.Effects.AddGridParticleEffect(shot.Effect, _isBig ? "" : shot.Sound, cell, delay, View.Get<BlastColors>().At(cell));
        }

        // Without this the same flashes would play again in the next tick.
        Clear();
    }

    public override void Clear()
    {
        _shots.Clear();
        _fired.Clear();
        _isBig = false;
    }

    public override void NameContent(ContentNames names)
    {
        names.Pictures.AddRange([Brush.Glow, Brush.Dot, LineLight.Head, LineLight.Flare]);
        names.AddForPieces(Column, Row, Cross, Columns, Rows);
    }

    public override void LineFired(Position from, Position to, int delay, int interval)
    {
        Rgba color = View.Get<BlastColors>().At(from);
        // The longer axis counts the cells on diagonals too: from (0, 0) to (3, 3) is 3 steps, so
        // an interval of 50 gives 150.
        int steps = Math.Max(Math.Abs(to.x - from.x), Math.Abs(to.y - from.y));
        _fired.Add(View.Effects.AddLight(new LineLight(PlaceOf(from).AsVector2(), PlaceOf(to).AsVector2(), steps * interval, color), delay));

        Reaction shot = to.x == from.x ? Column : to.y == from.y ? Row : Cross;
        if (Area.IsUsed(from))
        {
            // Two lights that run left and right from one cell with the same delay make equal
            // entries, and the set keeps one.
            _shots.Add((from, shot, delay));
        }
    }

    public override void LinesFired(Position cell, bool rows, bool columns, bool big)
    {
        if (big)
        {
            _isBig = true;
            // Rows win when both are set, so one flash is played, not two.
            Reaction shot = rows ? Rows : Columns;
            View.Effects.AddGridParticleEffect(shot.Effect, shot.Sound, cell, color: View.Get<BlastColors>().At(cell));
        }
    }

    public override void LineReached(Position cell, int delay)
    {
        for (int x = -1; x <= 1; x++)
        {
            for (int y = -1; y <= 1; y++)
            {
                // The middle is left out: it is the cell being taken, and a zero vector cannot be
                // normalized. Normalizing gives diagonal neighbours the same push of 35 as
                // straight ones.
                if (x != 0 || y != 0)
                {
                    View.Pieces.At(new Position(cell.x + x, cell.y + y))?.AddImpact(Vector2.Normalize(new Vector2(x, y)) * Push, delay);
                }
            }
        }
    }
}
