namespace Game.Tests.App;

/// <summary>Plays the scripts of each folder of tests/stories in turn, each with the save of the player whom its name ends in, and all with one backend.</summary>
public sealed class StoryTests : ScriptedGame
{
    private static readonly string Root = Repository.PathOf("tests/stories");

    public static TheoryData<string> Stories => [.. Directory.GetDirectories(Root).Select(folder => Path.GetFileName(folder))];

    [Theory]
    [MemberData(nameof(Stories))]
    public void Play(string story)
    {
        string[] turns = [.. Directory.GetFiles(Path.Combine(Root, story), "*.txt").Order()];
        Assert.NotEmpty(turns);
        foreach (string turn in turns)
        {
            string player = Path.GetFileNameWithoutExtension(turn).Split('-')[^1];
            string? failure = Run(new() { Script = File.ReadAllText(turn), SaveFolder = Path.Combine(Folder, player), Cloud = new() { Folder = CloudFolder } });

            Assert.True(failure is null, string.Join('\n', [$"tests/stories/{story}/{Path.GetFileName(turn)}, {failure}", .. Errors]));
        }
    }
}
