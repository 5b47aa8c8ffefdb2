using Game.Board;

namespace BoardBot;

/// <summary>What one thing of each goal is worth right now: the goal that lags counts most, and so do the last few things.</summary>
internal sealed class Wishes
{
    private const int OfColor = 9;
    private const int OfThing = 15;

    /// <summary>A special has to be made before it can be collected.</summary>
    private const int OfSpecial = 40;
    private const int LastFew = 4;

    private readonly int[] _worth = new int[(int)TBlockColor.MaxCount];

    /// <summary>Three goals count its layers.</summary>
    public int Jelly => this[TBlockColor.Jelly] + this[TBlockColor.Syrup] + this[TBlockColor.Bee];

    /// <summary>More jelly is wanted than lies on the board.</summary>
    public bool LacksJelly { get; private set; }

    /// <summary>The last of the chocolate has to stay, since more is wanted: even a machine rests when it is gone.</summary>
    public bool SparesChocolate { get; private set; }

    /// <summary>Nothing for what no open goal asks for.</summary>
    public int this[TBlockColor kind] => _worth[(int)kind];

    public int this[TSpecialBlock special] => this[SepcialDropConfig.Of(special).goal];

    public void Look(GameArea area)
    {
        Array.Clear(_worth);
        LacksJelly = SparesChocolate = false;
        int mostLag = 1;
        int allMissing = 0;
        for (int slot = 0; slot < StageData.GoalSlots; slot++)
        {
            mostLag = Math.Max(mostLag, Lag(area, slot));
            allMissing += Missing(area, slot);
        }

        for (int slot = 0; slot < StageData.GoalSlots; slot++)
        {
            if (Missing(area, slot) > 0)
            {
                TBlockColor kind = area.Stage.CollectColors[slot];
                int percent = 50 + 60 * Lag(area, slot) / mostLag;
                _worth[(int)kind] = Usual(kind) * percent * (allMissing <= LastFew ? 2 : 1) / 100;
                LacksJelly |= kind is TBlockColor.Jelly or TBlockColor.Syrup or TBlockColor.Bee && Missing(area, slot) > area.PlayingStageData.JellyCount;
                SparesChocolate |= kind == TBlockColor.SelfGrowBlock && Missing(area, slot) > 1 && area.PlayingStageData.Count(GridFlag.Chocolate) == 1;
            }
        }
    }

    private static int Missing(GameArea area, int slot) => area.Stage.CollectCount[slot] - area.PlayingStageData.CollectCount[slot];

    /// <summary>The percent of a goal that are missing.</summary>
    private static int Lag(GameArea area, int slot) => 100 * Missing(area, slot) / Math.Max(1, area.Stage.CollectCount[slot]);

    private static int Usual(TBlockColor kind) => kind switch
    {
        TBlockColor.LineBomb or TBlockColor.Bomb or TBlockColor.XBomb or TBlockColor.ColorBomb => OfSpecial,
        _ => GameUitil.IsPlainColor(kind) ? OfColor : OfThing,
    };
}
