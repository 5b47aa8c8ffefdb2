using Game.Board;

namespace Game.BoardView;

/// <summary>Keeps a board alive while nothing happens: a glint sweeps the pieces, and viruses blink.</summary>
public sealed class IdlePieces(GameBlockArea view) : BoardShow(view)
{
    private const int TimeToGlint = 7000;
    private const int IdleFlashInterval = 120;
    private const int LongestStare = 8000;

    private int _lastFlashBlockTime;

    /// <summary>Sends a glint over the pieces, in rings around a cell that itself stays dark.</summary>
    /// <param name="interval">Milliseconds from one cell to the next.</param>
    public void AddBlockFlash(Position start, int interval)
    {
        _lastFlashBlockTime = Now;
        foreach (Position cell in Area.Range)
        {
            if (cell != start)
            {
                View.Pieces.At(cell)?.Glint((int)(MathF.Sqrt(Position.GetSqrtDistance(cell, start)) * interval));
            }
        }
    }

    public override void Begin() => _lastFlashBlockTime = Now;

    public override void Tick()
    {
        if (!Area.IsAtRest)
        {
            _lastFlashBlockTime = Now;
            return;
        }

        if (Now > _lastFlashBlockTime + TimeToGlint)
        {
            AddBlockFlash(new Position(Area.Range.XStart - 1, Area.Range.YStart - 1), IdleFlashInterval);
        }

        VirusRandomWink();
    }

    private void VirusRandomWink()
    {
        foreach (Position cell in Area.Range)
        {
            if (View.Pieces.At(cell) is not { Face.HasEyes: true } virus || Now < virus.WinkTime)
            {
                continue;
            }

            if (virus.WinkTime > 0)
            {
                virus.Wink();
            }

            virus.WinkTime = Now + View.Scene.Services.LooksRandom.Next(1, LongestStare);
        }
    }
}
