using Game.Board;

namespace BoardBot;

/// <summary>How far a game has come after a step.</summary>
/// <param name="Done">The mean share of the goals.</param>
/// <param name="Missing">Things of all goals together.</param>
/// <param name="Reshuffles">So far.</param>
/// <param name="Nuts">The cells where they lie, a bit for each <see cref="Position.ToInt()"/>.</param>
/// <param name="Dry">Those with open jelly but no piece, on which nothing can match.</param>
public readonly record struct Standing(double Done, int Missing, int Reshuffles, UInt128 Nuts, UInt128 Dry)
{
    public static Standing Of(GameArea area, int reshuffles = 0)
    {
        double shares = 0;
        int goals = 0;
        int missing = 0;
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

        UInt128 nuts = 0;
        UInt128 dry = 0;
        foreach (Position cell in area.Range)
        {
            UInt128 bit = UInt128.One << cell.ToInt();
            GridFlag flags = area.PlayingStageData.GridData[cell];
            LogicBlock? piece = area.GetBlock(cell);
            nuts |= piece is { special: TSpecialBlock.Nut } ? bit : 0;
            dry |= piece is null && (flags & GridFlag.AnyJelly) != 0 && (flags & CellLayers.NotDropAble) == 0 ? bit : 0;
        }

        return new Standing(goals == 0 ? 1 : shares / goals, missing, reshuffles, nuts, dry);
    }
}
