namespace Tools.Stages;

/// <summary>Names everything that makes a stage unplayable or unfair, with a reason for each.</summary>
internal static class CheckCommand
{
    public static int Run(string[] args) => throw new NotImplementedException();
}
