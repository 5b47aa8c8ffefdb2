using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Rewards;

namespace Game.Play;

/// <summary>What a win shows before its result: the piggy bank, or the reward of a hard stage.</summary>
internal static class WinRewards
{
    /// <summary>A full piggy bank keeps quiet for this many wins and one.</summary>
    private const int QuietWins = 3;

    private const string HardReward = "UIDevilRewards";

    /// <summary>Counts the win for the piggy bank, so it is asked once, with the booking.</summary>
    public static string? ChooseWindow(StageOutcome outcome)
    {
        if (outcome.IsWon && PiggyManager.Instance is { } piggy && (piggy.IsPiggyOpen || piggy.GetOpenState(outcome.Stage)))
        {
            if (!piggy.IsPiggyFull() || piggy.FinishLevelTimes > QuietWins)
            {
                return "UIPiggyEffect";
            }

            piggy.FinishLevelTimes++;
            return null;
        }

        return outcome.IsFirstWin && CapsConfig.GetHardStage(outcome.Stage) is not null && UIWindowManager.Singleton.Knows(HardReward) ? HardReward : null;
    }
}
