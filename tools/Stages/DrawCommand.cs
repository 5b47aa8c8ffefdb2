namespace Tools.Stages;

/// <summary>Shows stages as a person reads them: cells, layers, births, goals, steps.</summary>
internal static class DrawCommand
{
    public static int Run(string[] args) => throw new NotImplementedException();
}
