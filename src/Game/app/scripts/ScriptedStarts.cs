using Foundation;

namespace Game.App;

/// <summary>A script with lines "restart": several starts of the game, one after the other, with one save and one calendar.</summary>
public static class ScriptedStarts
{
    public const string Restart = "restart";

    /// <param name="utc">Of the first start.</param>
    /// <param name="play">Plays one start as a <see cref="ScriptedRun"/>, and gives its failure.</param>
    /// <returns>The first failure.</returns>
    public static string? Play(ScriptedRunOptions options, DateTime utc, Func<ScriptedRunOptions, ScriptedClock, string?> play)
    {
        string folder = options.SaveFolder ?? Directory.CreateTempSubdirectory("match3-").FullName;
        try
        {
            foreach ((int earlier, string script) in Split(options.Script).Index())
            {
                var clock = new ScriptedClock(utc);
                if (play(options with { Script = script, SaveFolder = folder, EarlierStarts = earlier }, clock) is { } failure)
                {
                    return failure;
                }

                utc = clock.Utc;
            }

            return null;
        }
        finally
        {
            if (options.SaveFolder is null)
            {
                Directory.Delete(folder, recursive: true);
            }
        }
    }

    /// <summary>Empty lines stand for what lies before a part, so that its lines keep their numbers.</summary>
    private static IEnumerable<string> Split(string script)
    {
        string[] lines = script.Split('\n');
        for (int first = 0, end = 0; end <= lines.Length; end++)
        {
            if (end == lines.Length || lines[end].Split('#')[0].Trim() == Restart)
            {
                yield return new string('\n', first) + string.Join('\n', lines[first..end]);
                first = end + 1;
            }
        }
    }
}
