using Game.Board;

namespace Tools.Stages;

/// <summary>Shows stages as a person reads them: cells, layers, births, goals, steps.</summary>
internal static class DrawCommand
{
    public static int Run(string[] args)
    {
        foreach (StageInput input in StageInput.Find(args))
        {
            Console.WriteLine($"// {input.Path}\n{StageSource.Format(input.Stage)}");
        }

        return 0;
    }
}
