using Game.Board;

namespace BoardBot;

/// <summary>How far a game has come after a step.</summary>
/// <param name="Done">The mean share of the goals.</param>
/// <param name="Missing">Things of all goals together.</param>
/// <param name="Reshuffles">So far.</param>
public readonly record struct Standing(double Done, int Missing, int Reshuffles)
{
    public static Standing Of(GameArea area, int reshuffles = 0)
    {
        (double shares, int goals, int missing) = (0, 0, 0);
        for (int slot = 0; slot < StageData.GoalSlots; slot++)
        {
            if (area.Stage.CollectCount[slot] is > 0 and int wanted)
            {
                int collected = area.PlayingStageData.CollectCount[slot];
                shares += collected / (double)wanted;
                missing += wanted - collected;
                goals++;
            }
        }

        return new Standing(goals == 0 ? 1 : shares / goals, missing, reshuffles);
    }
}
