using Game.App;
using Game.Tests.Reaching;
using Game.Tests.TwoMachines;

namespace Game.Tests.App;

/// <summary>Plays every script below tests/scripts and every folder of tests/stories, each as a case of its own.</summary>
public sealed class ScriptFileTests : ScriptedGame
{
    private const string Stay = "\nstay";

    private static readonly string ScriptFolder = Repository.PathOf("tests/scripts");
    private static readonly string StoryFolder = Repository.PathOf("tests/stories");

    public static TheoryData<string> Scripts =>
    [
        .. Directory.GetFiles(ScriptFolder, "*.txt", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(ScriptFolder, file).Replace('\\', '/')),
    ];

    public static TheoryData<string> Stories => [.. Directory.GetDirectories(StoryFolder).Select(folder => Path.GetFileName(folder))];

    [Theory]
    [MemberData(nameof(Scripts))]
    public void Play(string script)
    {
        using var reached = new ReachedWindows(script);
        PlayFile(Path.Combine(ScriptFolder, script), reached, options => options);
    }

    /// <summary>
    /// Its scripts in turn, each with the save of the player whom its name ends in, and all with one backend. A game that is
    /// told to stay is open until the end, and the player's next script goes on in it.
    /// </summary>
    [Theory]
    [MemberData(nameof(Stories))]
    public void Tell(string story)
    {
        using var reached = new ReachedWindows(story);
        string[] turns = [.. Directory.GetFiles(Path.Combine(StoryFolder, story), "*.txt").Order()];
        Assert.NotEmpty(turns);
        Dictionary<string, OpenGame> open = [];
        foreach (string turn in turns)
        {
            string player = Path.GetFileNameWithoutExtension(turn).Split('-')[^1];
            string save = Path.Combine(Folder, player);
            string script = File.ReadAllText(turn).TrimEnd();
            if (open.TryGetValue(player, out OpenGame? game))
            {
                Judge(turn, game.GoOn(script));
            }
            else if (script.EndsWith(Stay, StringComparison.Ordinal))
            {
                open[player] = new OpenGame(script[..^Stay.Length], save, CloudFolder);
                Judge(turn, open[player].PlayUntilItStandsStill());
            }
            else
            {
                PlayFile(turn, reached, options => options with { SaveFolder = save, Cloud = new() { Folder = CloudFolder } });
            }
        }

        Assert.All(open, game => Judge(game.Key, game.Value.End()));
    }

    private void PlayFile(string file, ReachedWindows reached, Func<ScriptedRunOptions, ScriptedRunOptions> setUp)
    {
        string? failure = Run(setUp(new() { Script = File.ReadAllText(file) }), afterTick: reached.LookAt);

        Judge(file, failure is null ? null : string.Join('\n', [failure, .. Errors]));
    }

    private static void Judge(string file, string? failure) => Assert.True(failure is null, $"{Path.GetRelativePath(Repository.Root, file)}, {failure}");
}
