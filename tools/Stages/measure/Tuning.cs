namespace Tools.Stages;

/// <summary>The best steps that were found for a stage.</summary>
/// <param name="Figures">With these steps, but without scores.</param>
/// <param name="IsRough">It is so far from a rule that only a few games were played.</param>
/// <param name="StepsNeeded">For the middle of its band, allowed or not; none if no number of steps gets there.</param>
internal sealed record Tuning(Figures Figures, bool IsRough, int? StepsNeeded);
