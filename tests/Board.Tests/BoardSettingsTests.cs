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

        Assert.Contains("DropSpeed in GameConfig, JetBottle in BoardTimes", fault.Message);

        static KeyValueText Read(string name) => KeyValueText.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Config", name)));
    }
}
