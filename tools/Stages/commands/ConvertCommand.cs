using Game.Board;

namespace Tools.Stages;

/// <summary>Makes the stage file from its readable source, and back, without loss.</summary>
internal static class ConvertCommand
{
    /// <param name="args">The file to turn into the other form, and where to write it; else it is printed.</param>
    public static int Run(string[] args)
    {
        StageInput input = StageInput.Read(args[0]);
        string text = StageSource.IsSource(input.Text) ? StageFile.Write(input.Stage) : StageSource.Format(input.Stage);
        StageData again = StageFile.Read(text, "", input.Stage.LoadedStageNum);
        if (StageFile.Write(again) != StageFile.Write(input.Stage))
        {
            Console.Error.WriteLine($"{input.Path}: the other form can't hold all of it");
            return 1;
        }

        if (args.Length > 1)
        {
            File.WriteAllText(args[1], text);
        }
        else
        {
            Console.Write(text);
        }

        return 0;
    }
}
