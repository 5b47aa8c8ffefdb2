namespace Game.Board;

/// <summary>
/// The form in which people write stages: a picture in letters with a legend, and a few lines around it.
/// <code>
/// // Clear the jelly in the middle.
/// steps 20
/// colors 5
/// stars 8000 14000 20000
/// goal 10 Jelly
///
/// board
///   #.....#
///   ..jJj..
///   #.....#
///   j = Jelly
///   J = JellyDouble
///
/// births top
/// </code>
/// In the board, a dot is a cell with a piece and # is no cell. A second picture, "pieces", tells what stands there
/// at the start: a colour by its number, or a letter of its own legend.
/// </summary>
public static class StageSource
{
    /// <summary>The words for what comes out of a random box, by its number.</summary>
    public static IReadOnlyList<string> BoxOutcomes => StageWords.Outcomes;

    /// <summary>The words for what a special spreads; the first has the number 1.</summary>
    public static IReadOnlyList<string> SpreadElements => StageWords.Elements[1..];

    /// <summary>Whether a text is written in this form and not as a stage file.</summary>
    public static bool IsSource(string text) => text.Split('\n').Any(line => line.TrimEnd() == StageWords.Board);

    /// <exception cref="InvalidDataException">Says what is wrong, and in which line.</exception>
    public static StageData Parse(string text) => new StageSourceReader().Read(text);

    /// <summary>The source from which <see cref="Parse"/> makes the same stage.</summary>
    public static string Format(StageData stage) => new StageSourceWriter(stage).Write();
}
