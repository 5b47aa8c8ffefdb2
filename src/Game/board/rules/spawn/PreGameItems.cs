namespace Game.Board;

/// <summary>The boosters that are used up as the stage opens.</summary>
internal sealed class PreGameItems(GameArea area) : BoardRule(area)
{
    /// <summary>Places them by a chance of their own.</summary>
    public void AddPreGameItems() => throw new NotImplementedException();
}
