using Game.App;
using Game.Config;
using Game.Tests.Gifts;

namespace Game.Tests.Wheel;

/// <summary>A player at the title on Friday, 1 May, at nine, whose calendar and tables a test can change.</summary>
public abstract class EventGame : GiftGame
{
    protected static void MoveClock(double hours) => GameClock.Current.MoveCalendar(TimeSpan.FromHours(hours));

    protected void StartAt(int stage)
    {
        StartBefore(stage);
        GlobalVars.CurAppFlow = TAppFlow.LoginScreen;
    }

    /// <summary>Holds for what reads the table from now on.</summary>
    /// <param name="text">None removes it.</param>
    protected void PutTable(string name, string? text)
    {
        if (!ConfigFiles.ContentFolder.StartsWith(Folder, StringComparison.Ordinal))
        {
            ConfigFiles.ContentFolder = ContentCopy.In(Folder);
        }

        string path = Path.Combine(ConfigFiles.ContentFolder, "Config", $"{name}.txt");
        File.Delete(path);
        if (text is not null)
        {
            File.WriteAllText(path, text);
        }
    }
}
