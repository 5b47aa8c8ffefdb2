/*
 * Names a stage by series and number, and translates between that, file names and the words of a
 * command line. Whole holds the length of each series, on which All and Select rest; Parse only
 * reads a name and doesn't ask whether the number exists. Names are equal by value, so they serve
 * as dictionary keys and Select can drop repeated ones.
 */
namespace Tools.Stages;

/// <summary>The place of a stage in the game.</summary>
internal readonly record struct StageName(Series Series, int Number)
{
    /// <summary>
    /// Known rounds up to whole riddles with it: stages 1 to 3 give 24, and 4 to 6 give 29.
    /// </summary>
    public const int StagesOfRiddle = 3;

    private const string Level = "Level";

    /// <summary>
    /// A plan must list its stages in this very order, so a change to Series or to the lengths in
    /// Whole changes which plans are complete.
    /// </summary>
    public static IEnumerable<StageName> All => Enum.GetValues<Series>().SelectMany(Whole);

    public string File => $"{(Series == Series.Map ? "" : Series)}{Level}{Number}";

    /// <summary>The last stage of the map whose news a player of this one has met.</summary>
    public int Known => Series switch
    {
        Series.Map => Number,
        Series.Riddle => 19 + 5 * ((Number + StagesOfRiddle - 1) / StagesOfRiddle),
        _ => 14,
    };

    /// <summary>
    /// "RiddleLevel7" splits into "Riddle" and "7"; the empty prefix of "Level7" stands for the
    /// map.
    /// </summary>
    public static StageName? Parse(string file) =>
        file.Split(Level) is [string prefix, string digits] && int.TryParse(digits, out int number) && SeriesOf(prefix.Length == 0 ? "map" : prefix) is { } series
            ? new StageName(series, number)
            : null;

    /// <summary>Reads "7", "21-40", "riddle 1-30 34", "halloween", and names or paths of files. A series holds for the numbers behind it.</summary>
    public static IEnumerable<StageName> Select(IReadOnlyList<string> words)
    {
        List<StageName> names = [];
        Series series = Series.Map;
        foreach ((int index, string word) in words.Index())
        {
            if (SeriesOf(word) is { } named)
            {
                series = named;
                // Before a number, the name of a series only sets the series; otherwise "riddle
                // 1-30" would add all 90 stages.
                names.AddRange(index + 1 < words.Count && Ends(words[index + 1]) is not null ? [] : Whole(series));
            }
            else if (Ends(word) is var (first, last))
            {
                // A range is cut to the stages that exist, so "170-200" gives 170 to 180. It only
                // fails if nothing is left.
                StageName[] some = [.. Whole(series).Where(name => name.Number >= first && name.Number <= last)];
                names.AddRange(some.Length > 0 ? some : throw new FormatException($"There is no stage {word}"));
            }
            else
            {
                names.Add(Parse(Path.GetFileNameWithoutExtension(word)) ?? throw new FormatException($"\"{word}\" is no stage of the game"));
            }
        }

        return names.Distinct();
    }

    public bool IsOnMapUpTo(int number) => Series == Series.Map && Number <= number;

    public override string ToString() => File;

    private static IEnumerable<StageName> Whole(Series series) => Enumerable
        .Range(1, series switch { Series.Map => 180, Series.Riddle => 90, _ => 10 })
        .Select(number => new StageName(series, number));

    /// <summary>
    /// Enum.TryParse also takes digits, so without the test for letters "2" would be read as a
    /// series and not as a stage.
    /// </summary>
    private static Series? SeriesOf(string word) => word.All(char.IsLetter) && Enum.TryParse(word, ignoreCase: true, out Series series) ? series : null;

    /// <summary>
    /// A single number is both ends of its own range: "7" gives (7, 7).
    /// </summary>
    private static (int First, int Last)? Ends(string word) =>
        word.Split('-') is { Length: <= 2 } ends && int.TryParse(ends[0], out int first) && int.TryParse(ends[^1], out int last) ? (first, last) : null;
}
