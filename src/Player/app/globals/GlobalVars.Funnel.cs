using Foundation;
using Game.Config;

namespace Game.App;

/// <summary>Reports how a new player finds into the game, and puts each into a test group.</summary>
public static partial class GlobalVars
{
    /// <summary>Steps that a player with restored progress has certainly behind them.</summary>
    private const StarterStep LastStepOfBeginners = StarterStep.Stage2Clicked;

    /// <summary>The last that was reported. Restored progress takes the present one further.</summary>
    private static readonly Saved<StarterStep> SavedStep = new("StarterStep", default);

    /// <summary>Takes only the step that follows the present one.</summary>
    public static void InvokeStarterStep(StarterStep step)
    {
        if (step == StarterStep.GameInited)
        {
            BeginFunnel();
        }
        else if (step == CurStarterStep + 1)
        {
            Analytics.CompleteMission(NameOf(CurStarterStep));
            CurStarterStep = step;
            SavedStep.Value = step;
            ReportStep();
        }
    }

    /// <summary>The player's progress has been restored from elsewhere: they are no beginner.</summary>
    public static void FinishAllStarterStep()
    {
        if (CurStarterStep <= LastStepOfBeginners)
        {
            InvokeStarterStep(CurStarterStep + 1);
            CurStarterStep = StarterStep.ShowChallengeNotice;
        }
    }

    /// <summary>A new player has pressed something other than Play.</summary>
    public static void ReportOtherFirstClick(string click)
    {
        if (CurStarterStep == StarterStep.ShowLogin)
        {
            string name = $"Starter_{(int)StarterStep.ClickPlayBtn:D3}_{click}";
            Analytics.BeginMission(name);
            Analytics.DesignEvent(name);
        }
    }

    private static void BeginFunnel()
    {
        if (SavedStep.Exists)
        {
            CurStarterStep = SavedStep.Value;
            return;
        }

        CurStarterStep = StarterStep.GameInited;
        if (!DB.HasKey(nameof(ABTest)))
        {
            UserCode = Seed.Next(0, 100);
            ABTest = Seed.Next(0, ABTestGroupCount);
        }

        Log.Info("ABTest", ("group", ABTest));
        if (GameEnviroment.Instance.EnableDesignAnalytics)
        {
            Analytics.SharedEvent($"Starter:ABTest{ABTest}");
        }

        Analytics.PassMission($"Starter_ABTest_{ABTest}");
        ReportStep();
    }

    private static void ReportStep()
    {
        string name = NameOf(CurStarterStep);
        Analytics.BeginMission(name);
        if (CurStarterStep == StarterStep.StartChallenge)
        {
            Analytics.CompleteMission(name);
        }

        Analytics.DesignEvent($"Starter:{name}");
        Analytics.CustomEvent(CurStarterStep == StarterStep.GameInited ? name : $"Starter:{name}");
    }

    private static string NameOf(StarterStep step) => $"Starter_{(int)step:D3}_{step}";
}
