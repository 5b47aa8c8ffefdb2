/*
 * Covers one cell beside chocolate or a chocolate machine, drawn by the board's seed. GenChocolate
 * has FindRoom fill two lists, and turns to _specials only when _plain is empty. The lists and the
 * grid of reached cells are refilled on each call, so nothing in them outlives a growth.
 */
namespace Game.Board;

/// <summary>Chocolate grows by one cell after a step that hit none.</summary>
internal sealed class Chocolate(GameArea area) : BoardRule(area)
{
    private readonly List<(Position Cell, Position Source)> _plain = [];
    private readonly List<(Position Cell, Position Source)> _specials = [];
    private readonly CellGrid<bool> _reached = new();

    /// <summary>Grows, or does nothing where there is no room.</summary>
    public void GenChocolate()
    {
        // Cleared before the search, so a growth that finds no room is spent and not tried again.
        Area.Turn.NeedGrowChocolate = false;
        FindRoom();
        List<(Position Cell, Position Source)> room = _plain.Count > 0 ? _plain : _specials;
        if (room.Count == 0)
        {
            return;
        }

        (Position cell, Position source) = Area.GameSeed.Pick(room);
        Area.CellObstacles.Close(cell, GridFlag.Chocolate);
        Playing.CalcChocoCount();
        Listener.ChocolateGrew(cell, source);
    }

    /// <summary>The pieces beside chocolate and machines, each with the first that reaches it.</summary>
    private void FindRoom()
    {
        _plain.Clear();
        _specials.Clear();
        _reached.Clear();
        foreach (Position source in Area.Range)
        {
            if (!Playing.CheckFlag(source, GridFlag.Chocolate | GridFlag.ChocolateMachine) || Area.IsClosedDoor(source))
            {
                continue;
            }

            foreach (TDirection direction in GameUitil.Around)
            {
                Position cell = source.GoTo(direction);
                // A cell between two sources is listed once, under the source that Area.Range
                // meets first, so it gets no double chance. A rope bars only its own side; another
                // source may still reach the cell.
                if (GameArea.CheckPosAvailable(cell) && !_reached[cell] && !Playing.HasRopes(source, direction) && IsRoom(cell))
                {
                    _reached[cell] = true;
                    // IsRoom has just proved that a piece stands here.
                    bool isPlain = Area.GetBlock(cell)!.special is TSpecialBlock.Normal or TSpecialBlock.TimeBomb;
                    (isPlain ? _plain : _specials).Add((cell, source));
                }
            }
        }
    }

    private bool IsRoom(Position cell) =>
        Area.IsWithinReach(cell) && Area.GetBlock(cell) is { special: not (TSpecialBlock.Key or TSpecialBlock.Flame) } piece
            && piece.color != TBlockColor.None;
}
