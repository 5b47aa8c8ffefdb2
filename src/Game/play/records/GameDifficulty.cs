namespace Game.Play;

/// <summary>How much easier a range of stages drops after so many failures.</summary>
/// <param name="DropAmplification">In percent.</param>
public sealed record GameDifficulty(int StartLevel, int EndLevel, int FaileCount, float DropAmplification);
