namespace Game.Board;

/// <summary>
/// Answers at once whether a swap makes a match. It holds the matching colours of a settled board in a compact
/// form of its own: load it after each rest, then ask as often as needed, without allocation.
/// </summary>
public sealed class SwapJudge
{
    /// <summary>Takes over the colours of a board at rest.</summary>
    public void Load(GameArea area) => throw new NotImplementedException();

    /// <summary>Whether a match lies at either cell once the two neighbours have changed places.</summary>
    public bool MakesMatch(Position from, Position to) => throw new NotImplementedException();
}
