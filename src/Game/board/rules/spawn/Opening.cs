namespace Game.Board;

/// <summary>Sets a stage up: the opening board with a move, preset and initial specials, obstacles, and pre-game items.</summary>
internal sealed class Opening(GameArea area) : BoardRule(area)
{
    /// <summary>Runs once, when the game is made. The phase stays EGameState_UnStart.</summary>
    public void SetUp() => throw new NotImplementedException();

    /// <summary>A cell with a plain piece at rest, by one draw of the board's own chance; no cell when there is none.</summary>
    public Position FindRandomPos(TBlockColor excludeColor) => throw new NotImplementedException();
}
