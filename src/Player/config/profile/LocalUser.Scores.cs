using Foundation;
using Game.App;

namespace Game.Config;

/// <summary>
/// Two scores that follow how the player behaves: one tells how well they play, the other how likely
/// they are to buy. What a reason is worth stands in the tables "HardScores" and "PayScores".
/// </summary>
public sealed partial class LocalUser
{
    /// <summary>Until then single moves count as a sign of skill.</summary>
    private const int LastStageOfBeginners = 12;

    private const float MasterScore = 30;

    /// <summary>From 0 to 100; the higher, the better.</summary>
    public float HardScore { get => DB.Saved(15f); set => DB.Save(value); }

    public SavedNumbers HardScoresCountArray { get; } = new("HardScoresCountArray", 25);

    public float PayScore { get => DB.Saved(15f); set => DB.Save(value); }

    public SavedNumbers PayScoresCountArray { get; } = new("PayScoresCountArray", 25);

    public void ChangeHardScore(HardScores reason)
    {
        if (reason is >= HardScores.WrongCollectColor and <= HardScores.FastAct2 && StageAvailableCount > LastStageOfBeginners)
        {
            return;
        }

        float change = GetChange(CapsConfig.Instance.HardScoresMap, reason, HardScoresCountArray[(int)reason]);
        HardScoresCountArray[(int)reason]++;
        if (change != 0)
        {
            HardScore = Math.Clamp(HardScore + change, 0, 100);
            Analytics.DesignEvent($"HardScore:{reason}", change);
        }
    }

    public HardLevel GetHardLevel()
    {
        if (StageAvailableCount > 100)
        {
            return HardLevel.Normal;
        }

        Dictionary<HardScores, ScoreItem> scores = CapsConfig.Instance.HardScoresMap;
        return HardScore switch
        {
            _ when HardScore < scores[HardScores.EasyScore].val => HardLevel.Easy,
            >= MasterScore => HardLevel.Master,
            _ when HardScore >= scores[HardScores.HardScore].val => HardLevel.Hard,
            _ => HardLevel.Normal,
        };
    }

    /// <summary>A change of 0 takes the one from the table.</summary>
    public void ChangePayScore(PayScores reason, float payScore)
    {
        float change = payScore != 0
            ? payScore
            : GetChange(CapsConfig.Instance.PayScoresMap, reason, PayScoresCountArray[(int)reason]);
        PayScoresCountArray[(int)reason]++;
        if (change != 0)
        {
            PayScore = Math.Max(PayScore + change, 0);
            Analytics.DesignEvent($"PayScore:{reason}", change);
        }
    }

    public PayLevel GetPayLevel()
    {
        Dictionary<PayScores, ScoreItem> scores = CapsConfig.Instance.PayScoresMap;
        return PayScore switch
        {
            _ when PayScore < scores[PayScores.MiserScore].val => PayLevel.Miser,
            _ when PayScore < scores[PayScores.NormalScore].val => PayLevel.Normal,
            _ when PayScore < scores[PayScores.PayTrendScore].val => PayLevel.PayTrender,
            _ => PayLevel.Payer,
        };
    }

    private static float GetChange<T>(Dictionary<T, ScoreItem> scores, T reason, int count)
        where T : struct, Enum
    {
        if (!scores.TryGetValue(reason, out ScoreItem? item))
        {
            Log.Error("A reason has no score", ("reason", reason));
            return 0;
        }

        return count > 0 ? item.valWhenRepeat : item.val;
    }
}
