using System.Globalization;
using Foundation;

namespace Game.Board;

/// <summary>The stage file: one key and value a line.</summary>
public static class StageFile
{
    /// <summary>Riddles from this one on are numbered apart from the stages of the map.</summary>
    private const int FirstShiftedRiddle = 28;
    private const int RiddleShift = 200;

    /// <summary>The number under which the game loads a file, which decides where some pieces are born; 1 for a name without one.</summary>
    public static int NumberOf(string name) => name.Split("Level") switch
    {
        [string series, string digits] when int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out int number) =>
            series == "Riddle" && number >= FirstShiftedRiddle ? number + RiddleShift : number,
        _ => 1,
    };

    /// <summary>The number by which the stage was asked for: a riddle's is its own, not the shifted one.</summary>
    public static int LevelNumOf(StageData stage) =>
        stage.fileName == $"RiddleLevel{stage.LoadedStageNum - RiddleShift}" ? stage.LoadedStageNum - RiddleShift : stage.LoadedStageNum;

    /// <summary>Reads a stage under the number that its name gives it.</summary>
    public static StageData Read(string text, string name) => Read(text, name, NumberOf(name));

    /// <summary>Reads a whole stage: a file of today or of the old format, or the readable source.</summary>
    /// <param name="name">The file's name, kept in the record.</param>
    /// <exception cref="InvalidDataException">Says what is wrong and where. Nothing half-read is handed out.</exception>
    public static StageData Read(string text, string name, int levelNum)
    {
        string[] lines = [.. text.Split('\n').Select(line => line.Split("//")[0].Trim()).Where(line => line.Length > 0)];
        if (lines.Length == 0)
        {
            throw new InvalidDataException("the file is empty");
        }

        if (!StageSource.IsSource(text) && lines.Any(line => line.StartsWith("goal ", StringComparison.Ordinal)))
        {
            throw new InvalidDataException($"there is no line \"{StageWords.Board}\" with a picture below it");
        }

        StageData stage = StageSource.IsSource(text) ? StageSource.Parse(text) : new StageFileReader(KeyValueText.Parse(text), levelNum).Read();
        if (stage.ColorCount is < 1 or > StageData.MostColors)
        {
            throw new InvalidDataException($"pieces have 1 to {StageData.MostColors} colours, not {stage.ColorCount}");
        }

        stage.fileName = name;
        stage.LoadedStageNum = levelNum;
        return stage;
    }

    /// <summary>The lines of a stage file that mean nothing, each with the reason.</summary>
    public static IReadOnlyList<string> FindUnread(string text, int levelNum)
    {
        var reader = new StageFileReader(KeyValueText.Parse(text), levelNum);
        reader.Read();
        return reader.FindUnread(text);
    }

    /// <summary>The text from which <see cref="Read(string, string)"/> makes the same stage.</summary>
    public static string Write(StageData stage) => StageFileWriter.Write(stage).ToString();
}
