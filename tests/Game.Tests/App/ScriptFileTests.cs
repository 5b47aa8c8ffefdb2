using Game.App;
using Game.Tests.Reaching;

namespace Game.Tests.App;

/// <summary>Plays every script below tests/scripts and every folder of tests/stories, each as a case of its own.</summary>
public sealed class ScriptFileTests : ScriptedGame
{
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

    /// <summary>Its scripts in turn, each with the save of the player whom its name ends in, and all with one backend.</summary>
    [Theory]
    [MemberData(nameof(Stories))]
    public void Tell(string story)
    {
        using var reached = new ReachedWindows(story);
        string[] turns = [.. Directory.GetFiles(Path.Combine(StoryFolder, story), "*.txt").Order()];
        Assert.NotEmpty(turns);
        foreach (string turn in turns)
        {
            string player = Path.GetFileNameWithoutExtension(turn).Split('-')[^1];
            PlayFile(turn, reached, options => options with { SaveFolder = Path.Combine(Folder, player), Cloud = new() { Folder = CloudFolder } });
        }
    }

    private void PlayFile(string file, ReachedWindows reached, Func<ScriptedRunOptions, ScriptedRunOptions> setUp)
    {
        string? failure = Run(setUp(new() { Script = File.ReadAllText(file) }), afterTick: reached.LookAt);

        Assert.True(failure is null, string.Join('\n', [$"{Path.GetRelativePath(Repository.Root, file)}, {failure}", .. Errors]));
    }
}
