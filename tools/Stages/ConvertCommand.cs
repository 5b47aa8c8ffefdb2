namespace Tools.Stages;

/// <summary>Makes the stage file from its readable source, and back, without loss.</summary>
internal static class ConvertCommand
{
    public static int Run(string[] args) => throw new NotImplementedException();
}
