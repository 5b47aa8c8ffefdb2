/*
 * Reads the real rule and time files, spoils the parsed values in memory and checks what
 * BoardSettings.Read makes of them.
 */
using Foundation;
using Game.Board;

namespace Board.Tests;

public class BoardSettingsTests
{
    [Fact]
    public void AMissingTimeIsAnErrorThatNamesIt()
    {
        KeyValueText rules = Read("GameConfig.txt");
        KeyValueText times = Read("BoardTimes.txt");
        times.Remove("JetBottle");
        rules.Write("DropSpeed", 0);

        InvalidDataException fault = Assert.Throws<InvalidDataException>(() => BoardSettings.Read(rules, times, ""));

        // A zero counts as missing just as an absent key does, and one message gathers the faults
        // of both files.
        Assert.Contains("DropSpeed in GameConfig, JetBottle in BoardTimes", fault.Message);
    }

    /// <summary>
    /// Row 0 ends in a remark and is dropped whole, so key 1 alone is left.
    /// </summary>
    [Fact]
    public void ARowOfBigBlocksWithARemarkIsARemark() => Assert.Equal(
        [1], BoardSettings.Read(Read("GameConfig.txt"), Read("BoardTimes.txt"), "0 0,0|1,0 A 2 // no more\n1 0,0|0,1 B 3").BigGrids.Keys);

    private static KeyValueText Read(string name) => KeyValueText.Parse(File.ReadAllText(Repository.PathOf($"content/Config/{name}")));
}
