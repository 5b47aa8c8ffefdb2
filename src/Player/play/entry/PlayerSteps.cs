using Foundation;
using Game.App;
using Game.Board;
using Game.Config;
using Game.Shop;

namespace Game.Play;

/// <summary>
/// How many steps this player gets on top of a stage's own, or loses. The stage itself stays as it is, so
/// that nothing of one player is ever saved with it.
/// </summary>
public static class PlayerSteps
{
    private const int ManyFails = 6;
    private const int FailsForAStep = 4;
    private const int FirstTweakedStage = 101;

    /// <summary>For <see cref="PlayerValues.StepChange"/>.</summary>
    public static int GetChange(StageData stage)
    {
        int change = GlobalVars.CurAppFlow == TAppFlow.GameMode_Normal ? Math.Max(Sum(stage), Floor(stage.StepLimit)) : 0;
        int levelNum = StageFile.LevelNumOf(stage);
        Log.Info($"Level {levelNum}Change Step{change}");

        // Only who has bought something is given more or less.
        int steps = stage.StepLimit + (PaymentManager.PurchaseCount >= 1 ? change : 0);
        int cut = GlobalVars.CurAppFlow == TAppFlow.GameMode_Challenge ? CapsConfig.Instance.ChallengeModeStepReduce : 0;
        return Tweak(steps, levelNum) - cut - stage.StepLimit;
    }

    private static int Floor(int stepLimit) => stepLimit switch
    {
        < 20 => -2,
        < 30 => -3,
        _ => -5,
    };

    private static int Sum(StageData stage)
    {
        int change = 0;
        int ofLevel = StageLoader.FindLevel(stage.LoadedStageNum)?.stepChange ?? 0;
        if (ofLevel != 0)
        {
            change += Report("LevelConfig", ofLevel);
        }
        else if (LocalUser.Current.GetHardLevel() is HardLevel.Hard or HardLevel.Master)
        {
            change += Report("Hard", -2);
        }

        switch (LocalUser.Current.GetPayLevel())
        {
            case PayLevel.Payer:
                Log.Info("Payer Reduce Step 4");
                change += Report("Payer", -4);
                break;
            case PayLevel.PayTrender:
                change += Report("PayTrender", -2);
                break;
        }

        if (LocalUser.Current.GameStatistics?.GetStageStatistics() is { FaileCount: >= ManyFails, WinCount: 0 } played)
        {
            change += played.FaileCount / FailsForAStep;
        }

        bool inTest = GameEnviroment.Instance.ABTestIncreaseIAP && LocalUser.Current.IAPTest_HideAd;
        return change + (inTest ? LocalUser.Current.IAPTest_StepChange : 0);
    }

    private static int Report(string reason, int change)
    {
        Analytics.DesignEvent($"StepChangeReason:{reason}", change);
        return change;
    }

    /// <summary>One edition gives a share of the steps in its later stages.</summary>
    private static int Tweak(int steps, int stage)
    {
        int percent = CapsConfig.Instance.TweakStep;
        bool tweaked = GameEnviroment.Instance.CurSkin == SkinName.Quiverleaf
            && percent is not (0 or 100)
            && stage >= FirstTweakedStage
            && !CapsConfig.Instance.NoTweakStepLevels.Contains(stage);
        return tweaked ? steps * percent / 100 : steps;
    }
}
