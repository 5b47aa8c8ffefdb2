using Game.Board;

namespace Tools.Stages;

/// <summary>Names everything that makes a stage unplayable or unfair, with a reason for each.</summary>
internal static class CheckCommand
{
    public static int Run(string[] args)
    {
        BoardSettings settings = Content.Here.Settings;
        int stages = 0;
        int faults = 0;
        foreach (StageInput input in StageInput.Find(args))
        {
            stages++;
            IReadOnlyList<string> unread = StageSource.IsSource(input.Text) ? [] : StageFile.FindUnread(input.Text, input.Stage.LoadedStageNum);
            foreach (string fault in unread.Concat(Faults.Of(input.Stage, settings)))
            {
                faults++;
                Console.WriteLine($"{input.Path}: {fault}");
            }
        }

        Console.WriteLine($"{stages} stages, {faults} faults");
        return faults == 0 ? 0 : 1;
    }
}
