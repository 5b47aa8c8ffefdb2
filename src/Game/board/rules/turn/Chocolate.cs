namespace Game.Board;

/// <summary>Chocolate grows by one cell after a step that hit none.</summary>
internal sealed class Chocolate(GameArea area) : BoardRule(area)
{
    /// <summary>Grows, or does nothing where there is no room.</summary>
    public void GenChocolate() => throw new NotImplementedException();
}
