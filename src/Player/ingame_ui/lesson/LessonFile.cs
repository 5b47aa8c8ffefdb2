using System.Globalization;
using Foundation;
using Game.App;
using Game.Board;
using Game.Config;

namespace Game.IngameUi;

/// <summary>Reads the text of a lesson, whose columns content/stages/README.md describes.</summary>
public static class LessonFile
{
    private const int NeededColumns = 6;

    /// <summary>The lines of each step. There are none without a file, nor with a malformed one, which is logged.</summary>
    public static Dictionary<int, List<FTUEData>> Load(string name)
    {
        string? ofGroup = GlobalVars.ABTest == 1 ? ConfigFiles.Find($"{name}B") : null;
        return Read(ofGroup is { Length: > 0 } ? ofGroup : ConfigFiles.Find(name) ?? "", name);
    }

    public static Dictionary<int, List<FTUEData>> Read(string text, string name)
    {
        Dictionary<int, List<FTUEData>> steps = [];
        int? lastKey = null;
        foreach ((int index, string line) in text.Split('\n').Index())
        {
            string[] columns = line.Split([' ', '\t', '\r'], StringSplitOptions.RemoveEmptyEntries);
            if (columns.Length == 0 || line.Contains("//", StringComparison.Ordinal))
            {
                continue;
            }

            try
            {
                int key = Number(columns[0]);
                if (key != lastKey && !steps.TryAdd(key, []))
                {
                    throw new FormatException($"the lines of step {key} don't stand together");
                }

                steps[key].Add(ReadItem(columns));
                lastKey = key;
            }
            catch (FormatException fault)
            {
                Log.Error("lesson malformed", ("file", name), ("line", index + 1), ("fault", fault.Message));
                return [];
            }
        }

        return steps;
    }

    private static FTUEData ReadItem(string[] columns)
    {
        if (columns.Length < NeededColumns)
        {
            throw new FormatException($"a line needs {NeededColumns} columns");
        }

        int[] places = Numbers(Column(8));
        return new FTUEData
        {
            FTUEName = columns[1],
            dialog = columns[2],
            from = Cell(Column(3)),
            to = Cell(Column(4)),
            highLightPosList = [.. Numbers(Column(5)).Chunk(2).Where(pair => pair.Length == 2).Select(pair => new Position(pair[0], pair[1]))],
            pic = Column(6) ?? FTUEData.None,
            hightLightUI = Column(7) is { } kind ? Number(kind) : 0,
            dialogPos = places.FirstOrDefault(),
            picturePos = places.Length > 1 ? places[1] : FTUEData.DefaultPicturePos,
            pointToGameObject = Column(9) ?? "",
            waitForWindow = Column(10) ?? "",
        };

        string? Column(int index) => columns.ElementAtOrDefault(index) is { } word and not FTUEData.None ? word : null;
    }

    private static Position Cell(string? word) => word is null ? Position.UnAvailablePos
        : Numbers(word) is [int x, int y] ? new Position(x, y)
        : throw new FormatException($"'{word}' is no cell");

    private static int[] Numbers(string? word) => [.. word?.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Number) ?? []];

    private static int Number(string word) =>
        int.TryParse(word, CultureInfo.InvariantCulture, out int number) ? number : throw new FormatException($"'{word}' is no number");
}
