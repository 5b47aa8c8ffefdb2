using Foundation;
using Game.Board;
using static Game.Config.TableField;

namespace Game.Config;

/// <summary>
/// The numbers by which the game can be tuned, out of "GameConfig", "BuildConfig" and the tables. Only a
/// download replaces them during a run.
/// </summary>
public sealed partial class CapsConfig
{
    /// <summary>Packs and offers have an id below it.</summary>
    public const int GiftBagMaxNum = 100;

    public CapsConfig()
    {
        if (Instance is not null)
        {
            throw new InvalidOperationException("重复的实例");
        }

        Instance = this;
        ConfigValues.Take("GameConfig", TakeGameConfig);
        ConfigValues.Take("BuildConfig", TakeBuildConfig);
        LoadTables();
        BoardSettings = LoadBoardSettings();
    }

    public static CapsConfig Instance { get; private set; } = null!;

    /// <summary>How fast pieces move and how long the rules take.</summary>
    public BoardSettings BoardSettings { get; }

    public static int TotalStageCount { get; private set; }

    /// <summary>Seconds until a heart comes back.</summary>
    public static int GetHeartInterval => 1800;

    /// <summary>How fast the stage in play runs: 0 while it is paused.</summary>
    public float GameSpeed { get; set; }

    /// <summary>The last stage of each map area.</summary>
    public static int[] MapAreaEndStageArray { get; private set; } = [];

    /// <summary>How far each map area can be scrolled.</summary>
    public static float[] MapAreaEndPoszArray { get; private set; } = [];

    public static int MapStartPosZ { get; private set; }

    /// <summary>Red, green and blue from 0 to 1.</summary>
    public static float[] Map2FogColor { get; private set; } = [];

    /// <summary>1 when a new map area opens with its story.</summary>
    public int OpenMapStory { get; private set; }

    public static int PetSpinNeedPoint { get; private set; }

    /// <summary>Stages from which each of the day's five challenge stages is drawn.</summary>
    public List<int[]> ChallengeLeve { get; } = [];

    /// <summary>Reputation by rank, best first.</summary>
    public static int[] ChallengeReputation { get; private set; } = [];

    /// <summary>Coins by rank in a room of up to 499 players; the next three for larger rooms.</summary>
    public static int[] ChallengeGold499 { get; private set; } = [];

    public static int[] ChallengeGold999 { get; private set; } = [];

    public static int[] ChallengeGold9999 { get; private set; } = [];

    public static int[] ChallengeGold99999 { get; private set; } = [];

    /// <summary>Coins for each of the five challenge stages.</summary>
    public static int[] ChallengeReward { get; private set; } = [];

    /// <summary>The same for the first time ever.</summary>
    public static int[] ChallengeFirstReward { get; private set; } = [];

    /// <summary>Steps that a stage loses in the challenge.</summary>
    public int ChallengeModeStepReduce { get; private set; }

    /// <summary>Hours that each of a riddle's boxes takes to open.</summary>
    public static int[] RiddleBoxOpenTime { get; private set; } = [];

    /// <summary>Seconds that lie at least between two interstitial advertisements.</summary>
    public int ShowFullScreenADInterval { get; private set; }

    public int OpenChallengeStageNum { get; private set; }

    public int OpenMissionStageNum { get; private set; }

    public int OpenDailyRewardsStageNum { get; private set; }

    public int OpenActivityStageNum { get; private set; }

    /// <summary>Percent of the steps that late stages keep in one edition; 100 changes nothing.</summary>
    public int TweakStep { get; private set; }

    public int[] NoTweakStepLevels { get; private set; } = [];

    /// <summary>Reads everything anew, after a download.</summary>
    public static void Reload()
    {
        Instance = null!;
        _ = new CapsConfig();
    }

    /// <summary>1234 is version 1.2.3.4.</summary>
    public static string GetVersionString(int ver) => $"{ver / 1000}.{ver % 1000 / 100}.{ver % 100 / 10}.{ver % 10}";

    public static int[] ParseStringToIntArray(string? str) => [.. (str ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(Number)];

    public static int[] LoadConfigArray(ConfigOperator config, string key) => ParseStringToIntArray(config.GetStringValue(key));

    /// <exception cref="InvalidDataException">Not even the built-in files are of use: no stage could be played.</exception>
    private static BoardSettings LoadBoardSettings()
    {
        try
        {
            return ReadBoardSettings(ConfigFiles.Find);
        }
        catch (Exception fault)
        {
            Log.Error("Configuration of the board", ("fault", fault.Message));
            return ReadBoardSettings(ConfigFiles.FindBuiltIn);
        }
    }

    private static BoardSettings ReadBoardSettings(Func<string, string?> find) => BoardSettings.Read(
        KeyValueText.Parse(find("GameConfig") ?? ""),
        KeyValueText.Parse(find("BoardTimes") ?? ""),
        find("BigGrids") ?? "") with
    {
        OpenPlaneBomb = GameEnviroment.Instance.OpenPlaneBomb,
        EnableMoveWhenDroping = GameEnviroment.Instance.EnableMoveWhenDroping,
    };

    private void TakeGameConfig(ConfigValues values)
    {
        TotalStageCount = values.Int("TotalStageCount");
        GameSpeed = values.Positive("GameSpeed");
        MapAreaEndStageArray = values.Ints("MapAreaEndStage");
        MapStartPosZ = values.Int("MapStartPosZ");
        Map2FogColor = [.. values.Ints("Map2FogColor").Select(part => part / 255f)];
        OpenMapStory = values.Int("OpenMapStory");
        PetSpinNeedPoint = values.Int("PetSpinNeedPoint");
        ChallengeLeve.Clear();
        for (int i = 0; i < 5; i++)
        {
            ChallengeLeve.Add(values.Ints($"ChallengeProgress{i}"));
        }

        ChallengeReputation = values.Ints("ChallengeRewardPoints");
        ChallengeGold499 = values.Ints("ChallengeRewardGolds1to499");
        ChallengeGold999 = values.Ints("ChallengeRewardGolds500to999");
        ChallengeGold9999 = values.Ints("ChallengeRewardGolds1000to9999");
        ChallengeGold99999 = values.Ints("ChallengeRewardGolds10000");
        ChallengeReward = values.Ints("ChallengeReward");
        ChallengeFirstReward = values.Ints("ChallengeFirstReward");
        RiddleBoxOpenTime = values.Ints("RiddleBoxOpenTime");
        ShowFullScreenADInterval = values.Int("ShowFullScreenADInterval");
        KeepFromGameConfig(values);
        CustomConfig.Init(values);
    }

    private void TakeBuildConfig(ConfigValues values)
    {
        ChallengeModeStepReduce = values.Int("ChallengeModeStepReduce");
        OpenChallengeStageNum = values.Int("OpenChallengeStageNum");
        OpenMissionStageNum = values.Int("OpenMissionStageNum");
        OpenDailyRewardsStageNum = values.Int("OpenDailyRewardsStageNum");
        OpenActivityStageNum = values.Int("OpenActivityStageNum");
        TweakStep = values.Int("TweakStep");
        NoTweakStepLevels = values.IfThere("NoTweakStepLevels", ParseStringToIntArray) ?? [];
        MapAreaEndPoszArray = values.Floats("MapAreaEndPosZ");
        TranslateMap = new WordChanges(values.Optional("Translate"));
        CNTranslateMap = new WordChanges(values.Optional("CNTranslate"));
        KeepFromBuildConfig(values);
        CustomConfig.InitBuildConfig(values);
    }
}
