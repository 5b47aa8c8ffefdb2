using Game.Board;

namespace Tools.Stages;

/// <summary>Goals as a player tells them apart: one colour is like another, and so are the nuts and the big blocks.</summary>
internal static class Goals
{
    public static IEnumerable<TBlockColor> Of(StageData stage) => stage.CollectColors.Where((_, slot) => stage.CollectCount[slot] > 0);

    public static HashSet<TBlockColor> KindsOf(StageData stage) =>
    [
        .. Of(stage).Select(goal => goal switch
        {
            TBlockColor.Nut2 => TBlockColor.Nut1,
            TBlockColor.BigGrid2 => TBlockColor.BigGrid1,
            _ => GameUitil.IsPlainColor(goal) ? TBlockColor.Purple : goal,
        }),
    ];

    public static bool AreAlike(StageData one, StageData other) => KindsOf(one).SetEquals(KindsOf(other));
}
