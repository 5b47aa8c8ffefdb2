/*
 * Translates between the numbers and enum values of a StageData and the words a readable text uses
 * for them. The arrays of names work in both directions: Name takes a number as an index, and
 * Number finds the index again by searching the same array, so the place of a word is its number.
 * A number without a word is written as digits, which Number reads back. A word that can't be read
 * ends in an InvalidDataException that quotes it.
 */
using System.Globalization;

namespace Game.Board;

/// <summary>The words of the readable form that stand for numbers of the stage file.</summary>
internal static class StageWords
{
    public const char Piece = '.';
    public const char Hole = '#';
    public const string Board = "board";
    public const string Pieces = "pieces";
    public const string TopBirths = "top";
    /// <summary>
    /// Left out of the readable form: Side puts it back before parsing, and the Text for sides cuts
    /// it off.
    /// </summary>
    private const string SidePrefix = "EDir_";

    /// <summary>Numbers that are seldom needed, under the keys of the stage file.</summary>
    public static readonly (string Word, Func<StageData, int> Get, Action<StageData, int> Set)[] Numbers =
    [
        ("version", stage => stage.version, (stage, value) => stage.version = value),
        ("TimeBombCountDown", stage => stage.TimeBombCountDown, (stage, value) => stage.TimeBombCountDown = value),
        ("RandItemID", stage => stage.RandItemID, (stage, value) => stage.RandItemID = value),
        ("UseColorArray", stage => stage.UseColorArray, (stage, value) => stage.UseColorArray = value),
        ("DisableFTUE", stage => stage.DisableFTUE, (stage, value) => stage.DisableFTUE = value),
        ("Seed", stage => stage.Seed, (stage, value) => stage.Seed = value),
        ("BeeCount", stage => stage.MinBeeCount, (stage, value) => stage.MinBeeCount = value),
        ("StoryStage", stage => stage.IsStoryStage, (stage, value) => stage.IsStoryStage = value),
        ("StoryStage_StarToUnlock", stage => stage.NeedStarToUnlock, (stage, value) => stage.NeedStarToUnlock = value),
        ("StoryStage_CoinToUnlock", stage => stage.NeedCoinsToUnlock, (stage, value) => stage.NeedCoinsToUnlock = value),
    ];

    /// <summary>What comes out of a random box, by its number.</summary>
    public static readonly string[] Outcomes =
        ["Line", "Bomb", "XBomb", "Rainbow", "Stone", "Stone2", "Stone3", "WenXiang", "Cage", "TimeBomb", "Piece"];

    /// <summary>What a special spreads, by its number.</summary>
    public static readonly string[] Elements =
        ["None", "Jelly", "JellyDouble", "Stone", "Stone2", "Chocolate", "Bomb", "EatLineDir0", "EatLineDir1", "WenXiang", "Bee", "Virus", "FissionVirus"];

    /// <summary>In which shape, by its number.</summary>
    public static readonly string[] Shapes = ["None", "row", "column", "cross", "circle"];

    /// <summary>
    /// The cast to uint turns a negative number into a huge one, so one comparison covers both
    /// ends. In Shapes, 2 gives "column", while 7 and -1 come out as "7" and "-1".
    /// </summary>
    public static string Name(string[] names, int number) => (uint)number < names.Length ? names[number] : Text(number);

    /// <summary>
    /// The exact word, case included, is tried before digits: in Shapes "column" gives 2 and "7"
    /// gives 7. The first match wins, so the words of an array have to differ and none may look
    /// like a number.
    /// </summary>
    public static int Number(string[] names, string word) => Array.IndexOf(names, word) is >= 0 and var number ? number : Number(word);

    /// <summary>
    /// The invariant culture makes a text read the same on every machine. A sign and blanks around
    /// the digits pass; a fraction or a number too big for an int throws.
    /// </summary>
    public static int Number(string word) => int.TryParse(word, CultureInfo.InvariantCulture, out int number)
        ? number
        : throw new InvalidDataException($"\"{word}\" is neither a number nor a word that is known here");

    /// <summary>
    /// TryParse also takes digits and then returns values that no member has, so IsDefined has to
    /// confirm the result.
    /// </summary>
    public static T Kind<T>(string word)
        where T : struct, Enum =>
        Enum.TryParse(word, out T kind) && Enum.IsDefined(kind) ? kind : throw new InvalidDataException($"\"{word}\" is no {typeof(T).Name}");

    public static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    public static TDirection Side(string word) => Kind<TDirection>(SidePrefix + word);

    /// <summary>
    /// Needs a direction that has a name: an undefined value would print as digits, from which no
    /// prefix can be cut.
    /// </summary>
    public static string Text(TDirection side) => side.ToString()[SidePrefix.Length..];

    public static Position Cell(string word)
    {
        // "3,4" becomes column 3, row 4. Whether such a cell lies on the board isn't tested here.
        string[] parts = word.Split(',');
        return parts.Length == 2
            ? new Position(Number(parts[0]), Number(parts[1]))
            : throw new InvalidDataException($"\"{word}\" is no cell: write column,row");
    }

    /// <summary>Whether a cell with these layers holds a piece, unless it says otherwise.</summary>
    public static GridFlag UsualCap(GridFlag layers) => (layers & CellLayers.Fillers) == 0 ? GridFlag.GenerateCap : GridFlag.NotGenerateCap;
}
