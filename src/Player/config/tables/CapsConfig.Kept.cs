using static Game.Config.TableField;

namespace Game.Config;

/// <summary>Values that the two files may hold although no rule of the game reads them, and the way back into the file.</summary>
public sealed partial class CapsConfig
{
    public float EatAniTime { get; private set; }

    public int OpenGiftBagState { get; private set; }

    public int ChallengePetOpenLevel { get; private set; }

    public int NewPlayerGiftReduceGetHeartTime { get; private set; }

    public int AddExtraSteps { get; private set; }

    public string UpdateGameUrl { get; private set; } = "";

    /// <summary>A number for each stage.</summary>
    public static int[] StageTypeArray { get; set; } = [];

    public static int[] ChallengeStageRewards { get; private set; } = [];

    /// <summary>Writes the count of stages, their types and the speeds back into "GameConfig", where the game is being made.</summary>
    public void Save()
    {
        var file = new ConfigOperator("GameConfig");
        file.Read(ConfigFiles.FindBuiltIn("GameConfig") ?? "", clearExist: true);
        file.Write("TotalStageCount", TotalStageCount);
        file.Write("DropAccelarate", BoardSettings.DropAcc);
        file.Write("DropSpeed", BoardSettings.DropSpeed);
        file.Write("SlideSpeed", BoardSettings.SlideSpeed);
        file.Write("EatTime", TimeSpan.FromMilliseconds(BoardSettings.EatTime).TotalSeconds);
        file.Write("EatAniTime", EatAniTime);
        file.Write("MoveTime", TimeSpan.FromMilliseconds(BoardSettings.MoveTime).TotalSeconds);
        file.Write("StageTypeArray", string.Join('|', StageTypeArray.Concat(new int[Math.Max(TotalStageCount - StageTypeArray.Length, 0)])));

        // A paused stage has the speed 0, with which no game could start.
        if (GameSpeed > 0)
        {
            file.Write("GameSpeed", GameSpeed);
        }

        file.Save();
    }

    private void KeepFromGameConfig(ConfigValues values)
    {
        EatAniTime = values.IfThere("EatAniTime", Real);
        OpenGiftBagState = values.IfThere("GiftBagOpenStage", Number);
        ChallengePetOpenLevel = values.IfThere("ChallengePetOpenLevel", Number);
        NewPlayerGiftReduceGetHeartTime = values.IfThere("NewPlayerGiftReduceGetHeartTime", Number);
        StageTypeArray = values.IfThere("StageTypeArray", text => ParseStringToIntArray(text.Replace('|', ','))) ?? [];
        ChallengeStageRewards = values.IfThere("ChallengeStageRewards", ParseStringToIntArray) ?? [];
    }

    private void KeepFromBuildConfig(ConfigValues values)
    {
        AddExtraSteps = values.IfThere("AddExtraSteps", Number);
        UpdateGameUrl = values.Optional("UpdateGameUrl");
    }
}
