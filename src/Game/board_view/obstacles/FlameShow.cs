using System.Numerics;
using Game.Board;

namespace Game.BoardView;

/// <summary>
/// A flame climbs cell by cell, and each piece in its way drops past it. The board has exchanged them all at once, so they
/// are held back where they were.
/// </summary>
internal sealed class FlameShow(GameBlockArea view) : ObstacleShow(view)
{
    private const int FlameDepth = 15;

    /// <summary>How far a piece swerves to let the flame by, and how much it shrinks.</summary>
    private const float Swerve = 18;
    private const float Duck = 0.25f;

    private static readonly Reaction Climbs = new("FlameRiseEffect", "Flare", "Flare");

    private readonly List<Mover> _movers = [];

    public override bool IsAtRest => _movers.Count == 0;

    public override void NameContent(ContentNames names) => names.AddForPieces(Climbs);

    public override void Clear() => _movers.Clear();

    public override void FlameRose(IReadOnlyList<Position> path, int duration)
    {
        int steps = path.Count - 1;
        int stepTime = duration / steps;
        GameBlock flame = View.Pieces.At(path[steps])!;
        flame.Depth = FlameDepth;
        _movers.Add(new Mover(flame, flame.ID, [.. path], Now, stepTime, IsFlame: true));
        for (int step = 0; step < steps; step++)
        {
            After(step * stepTime, flame, () => React(flame, Climbs, duration: stepTime));
            if (View.Pieces.At(path[step]) is { } passed)
            {
                _movers.Add(new Mover(passed, passed.ID, [path[step + 1], path[step]], Now + (step * stepTime), stepTime, IsFlame: false));
            }
        }
    }

    public override void Tick()
    {
        for (int i = _movers.Count - 1; i >= 0; i--)
        {
            if (!Move(_movers[i]))
            {
                _movers.RemoveAt(i);
            }
        }
    }

    /// <returns>Whether it is still on its way.</returns>
    private bool Move(Mover mover)
    {
        (GameBlock block, int id, Position[] path, int startTime, int stepTime, bool isFlame) = mover;
        if (block.ID != id || block.Piece is null)
        {
            return false;
        }

        (int step, int time) = Math.DivRem(Math.Max(0, Now - startTime), stepTime);
        if (step >= path.Length - 1)
        {
            block.Shift = Vector3.Zero;
            block.Size = 1;
            block.ResetDepth();
            return false;
        }

        float way = time / (float)stepTime;
        Vector3 from = PlaceOf(path[step]) - PlaceOf(path[^1]);
        Vector3 to = PlaceOf(path[step + 1]) - PlaceOf(path[^1]);
        if (Position.GetSqrtDistance(path[step], path[step + 1]) > 1)
        {
            // Through a portal: it shrinks away at one end, and grows at the other.
            block.Shift = way < 0.5f ? from : to;
            block.Size = Math.Abs(1 - (2 * way));
            return true;
        }

        float passing = isFlame ? 0 : MathF.Sin(way * MathF.PI);
        block.Shift = Vector3.Lerp(from, to, way * way * (3 - (2 * way))) + new Vector3(Swerve * passing, 0, 0);
        block.Size = 1 - (Duck * passing);
        return true;
    }

    private readonly record struct Mover(GameBlock Block, int ID, Position[] Path, int StartTime, int StepTime, bool IsFlame);
}
