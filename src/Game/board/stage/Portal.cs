namespace Game.Board;

/// <summary>A link between two cells: a portal (flag 1) or one segment of a moving belt (flag 2 and more).</summary>
public sealed class Portal
{
    public Position from { get; set; } = Position.UnAvailablePos;

    public Position to { get; set; } = Position.UnAvailablePos;

    public int flag { get; set; }

    public Portal Copy() => new() { from = from, to = to, flag = flag };
}
