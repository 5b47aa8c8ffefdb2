namespace Game.Board;

/// <summary>Gives the obstacles of the cells their hits, colours and doors, as the stage file tells.</summary>
internal sealed class Scenery(GameArea area) : BoardRule(area)
{
    /// <summary>Flowers, bottles, boxes, fish, doors, then big blocks; at last the goal marks of every cell.</summary>
    public void SetUp() => throw new NotImplementedException();

    /// <summary>Turns the covered cells into one big block. False, logged and nothing done when one of them is missing.</summary>
    public bool AddBigGrid(BigGridData kind, Position anchor) => throw new NotImplementedException();
}
