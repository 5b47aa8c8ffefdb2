namespace Game.IngameUi;

/// <summary>How a try has ended, as it was booked. Windows only read it.</summary>
/// <param name="IsFirstWin">The newest stage was won, and had never been before.</param>
public sealed record StageOutcome(int Stage, bool IsWon, bool IsFirstWin);
