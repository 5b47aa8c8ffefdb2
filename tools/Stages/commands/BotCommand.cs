namespace Tools.Stages;

/// <summary>Lets the bot and chance play any stages, in the plan or not, and shows how they fared.</summary>
internal static class BotCommand
{
    private const int DefaultGames = 200;

    public static int Run(string[] args)
    {
        var options = new Options(args, "games", "seed", "hasty", "ahead");
        foreach (StageInput input in StageInput.Find(options.Names))
        {
            var trial = new Trial(Content.Here, input) { IsHasty = options.Has("hasty"), LooksAhead = options.Has("ahead"), FirstSeed = options.Number("seed", 1) };
            Figures figures = trial.Measure(options.Number("games", DefaultGames));
            Console.WriteLine($"{input.Name,-18}{figures.Format("  ")}  {figures.FormatStars()}  middle score {figures.ScoreOf(0.5)}");
        }

        return 0;
    }
}
