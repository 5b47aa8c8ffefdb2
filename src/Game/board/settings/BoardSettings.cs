using System.Collections.Frozen;
using System.Globalization;
using Foundation;

namespace Game.Board;

/// <summary>
/// The numbers that the rules go by. All times are whole milliseconds. What is missing in the files, or not
/// above 0, is an error at start and not a game that hangs.
/// </summary>
public sealed record BoardSettings
{
    /// <summary>Cells a second, and a second squared.</summary>
    public double DropSpeed { get; init; }

    public double DropAcc { get; init; }

    public double SlideSpeed { get; init; }

    public int EatTime { get; init; }

    public int MoveTime { get; init; }

    public int ExchangeItemMoveTimePerBlock { get; init; }

    public int EatLineEffectInterval { get; init; }

    public int EatLineEffectStartDelay { get; init; }

    public int FlyBombFlight { get; init; }

    public int BigGridRemove { get; init; }

    public int VirusInfect { get; init; }

    public int SuperVirusInfect { get; init; }

    public int VirusFission { get; init; }

    /// <summary>From the bottle's first shake until the last piece is coloured.</summary>
    public int JetBottle { get; init; }

    /// <summary>One cell up.</summary>
    public int FlameRise { get; init; }

    public int ReshuffleOut { get; init; }

    public int ReshuffleIn { get; init; }

    public int ColorItem { get; init; }

    public int HammerFission { get; init; }

    public int StepReward { get; init; }

    public int GoalFlight { get; init; }

    /// <summary>Whether a 2 × 2 square of one colour earns a flying bomb.</summary>
    public bool OpenPlaneBomb { get; init; }

    /// <summary>Whether the player may swap where nothing moves while pieces fall elsewhere.</summary>
    public bool EnableMoveWhenDroping { get; init; } = true;

    /// <summary>The kinds of big blocks, by their id.</summary>
    public IReadOnlyDictionary<int, BigGridData> BigGrids { get; init => field = value.ToFrozenDictionary(); } =
        FrozenDictionary<int, BigGridData>.Empty;

    /// <param name="gameConfig">The general rules, shared with the rest of the game.</param>
    /// <param name="boardTimes">How long a rule takes that players watch.</param>
    /// <param name="bigGrids">The table of big blocks.</param>
    /// <exception cref="InvalidDataException">Names every value that is missing or makes no sense.</exception>
    public static BoardSettings Read(KeyValueText gameConfig, KeyValueText boardTimes, string bigGrids)
    {
        var faults = new List<string>();
        double Number(KeyValueText text, string key)
        {
            if (double.TryParse(text.GetStringValue(key), NumberStyles.Float, CultureInfo.InvariantCulture, out double value) && value > 0)
            {
                return value;
            }

            faults.Add($"{key} in {(text == gameConfig ? "GameConfig" : "BoardTimes")}");
            return 0;
        }

        int Rule(string key) => (int)Math.Round(Number(gameConfig, key) * 1000);
        int Time(string key) => (int)Math.Round(Number(boardTimes, key) * 1000);

        var settings = new BoardSettings
        {
            DropSpeed = Number(gameConfig, "DropSpeed"),
            DropAcc = Number(gameConfig, "DropAccelarate"),
            SlideSpeed = Number(gameConfig, "SlideSpeed"),
            EatTime = Rule("EatTime"),
            MoveTime = Rule("MoveTime"),
            ExchangeItemMoveTimePerBlock = Rule("ExchangeItemMoveTimePerBlock"),
            EatLineEffectInterval = Rule("EatLineEffectInterval"),
            EatLineEffectStartDelay = Rule("EatLineEffectStartDelay"),
            FlyBombFlight = Time("FlyBombFlight"),
            BigGridRemove = Time("BigGridRemove"),
            VirusInfect = Time("VirusInfect"),
            SuperVirusInfect = Time("SuperVirusInfect"),
            VirusFission = Time("VirusFission"),
            JetBottle = Time("JetBottle"),
            FlameRise = Time("FlameRise"),
            ReshuffleOut = Time("ReshuffleOut"),
            ReshuffleIn = Time("ReshuffleIn"),
            ColorItem = Time("ColorItem"),
            HammerFission = Time("HammerFission"),
            StepReward = Time("StepReward"),
            GoalFlight = Time("GoalFlight"),
            BigGrids = BigGridTable.Parse(bigGrids),
        };
        if (faults.Count > 0)
        {
            throw new InvalidDataException($"The rules of the board lack {string.Join(", ", faults)}.");
        }

        return settings;
    }

    /// <summary>Reads the three files from a folder of configuration files.</summary>
    public static BoardSettings ReadFolder(string folder) => Read(
        KeyValueText.Parse(File.ReadAllText(Path.Combine(folder, "GameConfig.txt"))),
        KeyValueText.Parse(File.ReadAllText(Path.Combine(folder, "BoardTimes.txt"))),
        File.ReadAllText(Path.Combine(folder, "BigGrids.txt")));
}
