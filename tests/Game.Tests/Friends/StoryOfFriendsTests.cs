namespace Game.Tests.Friends;

/// <summary>Plays the scripts of a folder of tests/stories in turn, each with the save of the player whom its name ends in, and all with one backend.</summary>
public sealed class StoryOfFriendsTests : ScriptedGame
{
    [Theory]
    [InlineData("developer")]
    [InlineData("box")]
    [InlineData("friends")]
    [InlineData("newcomer")]
    public void SavesMeetOnOneBackend(string story)
    {
        string[] turns = [.. Directory.GetFiles(Repository.PathOf($"tests/stories/{story}"), "*.txt").Order()];
        Assert.NotEmpty(turns);
        foreach (string turn in turns)
        {
            string player = Path.GetFileNameWithoutExtension(turn).Split('-')[^1];
            string? failure = Run(new() { Script = File.ReadAllText(turn), SaveFolder = Path.Combine(Folder, player), Cloud = new() { Folder = CloudFolder } });

            Assert.True(failure is null, string.Join('\n', [$"{Path.GetFileName(turn)}, {failure}", .. Errors]));
        }
    }
}
