namespace Tools.Stages;

/// <summary>A rule that isn't kept.</summary>
/// <param name="Advice">What is wrong, and what kind of change would help.</param>
/// <param name="By">For a measured share, how far it is off.</param>
internal sealed record Miss(Rule Rule, string Advice, double By = 1)
{
    public static string NameOf(Rule rule) => rule.ToString().ToLowerInvariant();

    public override string ToString() => $"{NameOf(Rule)}: {Advice}";
}
