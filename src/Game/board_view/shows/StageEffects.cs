/*
 * Fills the free list of FlyEffectManager with particle effects ahead of their use.
 * PreloadCommonest needs no stage, while Preload asks Needed for a count per effect, taken from
 * the data and the blocks of the stage. The blocks must be on the board by then, as incense is
 * counted from them.
 */
using Game.Board;
using Game.Config;

namespace Game.BoardView;

/// <summary>Makes the effects that a stage needs by the dozen while it loads, so that its first big chain doesn't stutter.</summary>
public static class StageEffects
{
    private const int Splashes = 5;
    private const int Bursts = 60;

    /// <summary>What every stage needs most of, before it is known which one comes.</summary>
    public static void PreloadCommonest() => FlyEffectManager.Singleton.AddParticleToFreeList(CapsConfig.EatEffect, Bursts);

    public static void Preload(GameArea area)
    {
        foreach ((string effect, int count) in Needed(area))
        {
            // Counts come to zero for what the stage lacks, and also by integer division: two
            // stones give 2 / 3 = 0, five give 1.
            if (count > 0)
            {
                FlyEffectManager.Singleton.AddParticleToFreeList(effect, count);
            }
        }
    }

    private static (string Effect, int Count)[] Needed(GameArea area)
    {
        ReadOnlyStage stage = area.PlayingStageData;
        int jelly = stage.JellyCount > 0 ? Splashes : 0;
        int honey = stage.MinBeeCount > 0 || stage.CollectColors.Contains(TBlockColor.Bee) ? 1 : 0;
        int incense = 0;
        foreach (Position cell in area.Range)
        {
            // An empty cell gives null, which doesn't match the pattern and adds nothing.
            incense += area.GetBlock(cell) is { special: TSpecialBlock.WenXiang } ? 1 : 0;
        }

        return
        [
            (CapsConfig.AddSpecialEffect, 5), (CapsConfig.ResortOutEffect, 1), (CapsConfig.EatEffect, Bursts), (CapsConfig.BombEatEffect, 10),
            (CapsConfig.LineDir0BombEffect, 1), (CapsConfig.LineDir1BombEffect, 1), (CapsConfig.LineXBombEffect, 1), (CapsConfig.BombEffect, 1),
            ("EatColorFlyEffect", 10),
            ("JellyEffect", jelly), ("JellyDropEffect", jelly), ("JellySplashEffect", jelly),
            ("ChocolateEffect", stage.Count(GridFlag.Chocolate) / 2),
            ("StoneEffect", stage.Count(GridFlag.AnyStone) / 3),
            (CapsConfig.WenXingEatEffect, incense / 2),
            (CustomConfig.BeeEatEffect, honey), ("MilkDropEffect", honey), (GameBlock.BeeDrops, honey),
        ];
    }
}
