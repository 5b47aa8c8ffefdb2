/*
 * Lights cells by the board's time: flashes that fade out, and a pulse over the last jelly.
 * AddGridFlash only queues a flash with its start time; Tick works out the brightness afresh from
 * Now and hands it to the cells of BoardCells, so the lights stand still while the game does.
 * Queued flashes keep the board from resting, the looping pulse doesn't.
 */
using Game.Board;

namespace Game.BoardView;

/// <summary>Light on the floor: the flash of a cell that something has reached, and the tips that point out the last jelly.</summary>
public sealed class CellLights(GameBlockArea view) : BoardShow(view)
{
    private const int FlashTime = 1000;
    private const float BrightestFlash = 0.7f;
    private const int MostJellyForTips = 3;
    private const int TipPeriod = 1000;

    private readonly List<ShowingGridFlash> _flashes = [];
    private int? _tipStartTime;

    public override bool IsAtRest => _flashes.Count == 0;

    /// <summary>
    /// Looked up on first use: in the constructor, View.Get would start to build the list of shows
    /// again while it is still being built.
    /// </summary>
    private BoardCells Cells => field ??= View.Get<BoardCells>();

    /// <summary>Nothing happens on a hole, outside of the board, or under double jelly.</summary>
    public void AddGridFlash(Position cell, int delay)
    {
        // ShowFlashes indexes Cells directly, which throws for a hole, so holes are turned away
        // here.
        if (Cells.At(cell) is not null && !Area.PlayingStageData.CheckFlag(cell, GridFlag.JellyDouble))
        {
            _flashes.Add(new ShowingGridFlash(cell, Now + delay));
        }
    }

    public override void CellFlashed(Position cell, int delay) => AddGridFlash(cell, delay);

    public override void Tick()
    {
        ShowFlashes();
        ShowTips();
    }

    public override void Clear()
    {
        _flashes.Clear();
        _tipStartTime = null;
    }

    /// <summary>Of several flashes on a cell, the brightest is seen.</summary>
    private void ShowFlashes()
    {
        foreach ((Position cell, _) in _flashes)
        {
            Cells[cell].ShowFlash(0);
        }

        // Backwards, so that RemoveAt doesn't shift entries still to be visited.
        for (int i = _flashes.Count - 1; i >= 0; i--)
        {
            (Position cell, int startTime) = _flashes[i];
            // Above 1 the flash is still waiting for its start and stays queued. At 250 ms after
            // the start 0.75 is left, which shows as 0.525.
            float left = 1 - ((Now - startTime) / (float)FlashTime);
            if (left <= 0)
            {
                _flashes.RemoveAt(i);
            }
            else if (left <= 1)
            {
                Cells[cell].ShowFlash(Math.Max(Cells[cell].Flash, BrightestFlash * left));
            }
        }
    }

    private void ShowTips()
    {
        ReadOnlyStage stage = Area.PlayingStageData;
        bool pulses = stage is { JellyCount: > 0 and <= MostJellyForTips, MinBeeCount: 0 };
        if (!pulses && _tipStartTime is null)
        {
            return;
        }

        // When the pulse ends, this one pass still runs with alpha 0 to put the tips out; later
        // ticks return early.
        _tipStartTime = pulses ? _tipStartTime ?? Now : null;
        // Rises and falls evenly: 0 at the start, 0.5 after 250 ms, 1 after 500 ms, and 0 again at
        // 1000 ms.
        float alpha = _tipStartTime is { } start ? 1 - Math.Abs((2f * ((Now - start) % TipPeriod) / TipPeriod) - 1) : 0;
        foreach (Position cell in Area.Range)
        {
            Cells.At(cell)?.ShowTip(stage.CheckFlag(cell, GridFlag.AnyJelly) ? alpha : 0);
        }
    }

    private readonly record struct ShowingGridFlash(Position pos, int startTime);
}
