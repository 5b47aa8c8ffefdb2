namespace Game.Board;

/// <summary>
/// One entry of the board's queue of what is due. It holds values only, so that a copy of the board can take
/// it over. <paramref name="block"/> may have left the board by then: see <see cref="LivingBlock"/>.
/// </summary>
internal readonly record struct DelayProceedGrid(DueRule rule, int startTime, Position cell, LogicBlock? block, int blockLife, int value)
{
    /// <summary>The piece that was meant, unless it is gone.</summary>
    public LogicBlock? LivingBlock => block is not null && block.Life == blockLife ? block : null;
}
