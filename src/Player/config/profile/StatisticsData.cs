using System.Text.Json;
using Game.App;
using Game.Board;
using Game.Modes;
using Game.Shop;

namespace Game.Config;

/// <summary>
/// Everything countable that a player has ever done. Saved as one JSON text, whose members are the
/// properties in their order.
/// </summary>
public sealed class StatisticsData
{
    private const int PieceKinds = (int)TBlockColor.MaxCount - 1;
    private const int ChallengeStages = 6;
    private const int CoinPacks = 15;
    private const int BoxesOfRiddle = 4;

    internal static readonly Saved<string> Text = new("GameStatistics", "");

    private bool _damaged;

    public int MaxCombo { get; set; }

    public int MaxOneStepEatIce { get; set; }

    public int MaxOneStepEatBottle { get; set; }

    public int MaxOneStepEatCage { get; set; }

    public int MaxOneStepEatColorBomb { get; set; }

    public int MaxOneStepEatCream { get; set; }

    public int MaxOneStepEatTimeBomb { get; set; }

    public int MaxUseHammerInGame { get; set; }

    public int MaxUse5MoreStepInGame { get; set; }

    /// <summary>Stages won with the last step.</summary>
    public int LeftZeroStepInGame { get; set; }

    public bool HasPayment { get; set; }

    public int TotalCostGold { get; set; }

    public int TotalMoveSteps { get; set; }

    public int TotalUseHeart { get; set; }

    public int TotalusePetPoint { get; set; }

    public int ContinuousLoginCount { get; set; }

    public int PetTotalLevel { get; set; }

    public int TotalSentiment { get; set; }

    public int SendHeartCount { get; set; }

    public int GetHeartCount { get; set; }

    public int DeleteFriendCount { get; set; }

    public int UnLockBlockHelpCount { get; set; }

    public int PlayCount { get; set; }

    /// <summary>Help asked for each box of each riddle.</summary>
    public List<int> UnLockBoxHelpCount { get; set; } = [];

    public int FriendCount { get; set; }

    /// <summary>Coins paid to open each box of each riddle.</summary>
    public List<int> OpenBoxUseGold { get; set; } = [];

    public List<int> ChallengeStageFinished { get; set; } = [];

    /// <summary>Pieces eaten by kind, the first kind at 0.</summary>
    public List<int> TotalEatSomeBlocks { get; set; } = [];

    /// <summary>Coins out of each coin pack.</summary>
    public List<int> PayGolds { get; set; } = [];

    /// <summary>By stage, the first at 0; the riddles alike.</summary>
    public List<StageStatistics> Stages { get; set; } = [];

    public List<StageStatistics> RiddleStages { get; set; } = [];

    public float MaxPurchase { get; set; }

    public List<int> UsedItems { get; set; } = [];

    public int UseAddStepItemAfterFail3Times { get; set; }

    public int UseGoldAfterFail3Times { get; set; }

    public int Failed3TimesWithItemCount { get; set; }

    public int Failed3TimesWithGoldCount { get; set; }

    public int DontUseHeartItemWhenNoHeart { get; set; }

    public int DontUseGoldWhenNoHeart { get; set; }

    public int NoHeartWithItemCount { get; set; }

    public int NoHeartWithCoinsCount { get; set; }

    /// <summary>Stages that were finished when the record began.</summary>
    public int FinishedStage { get; set; }

    /// <summary>What can't be read of a damaged text counts as nothing; the rest stays.</summary>
    public static StatisticsData Parse(string text)
    {
        if (text.Length == 0)
        {
            return new StatisticsData();
        }

        StatisticsData data = SavedRecord.Read<StatisticsData>(text, out bool whole);
        data._damaged = !whole;
        return data;
    }

    /// <summary>Makes all lists long enough for what exists now.</summary>
    public void Init()
    {
        int riddles = RiddleManager.Instance?.GetRiddleTotoalCount() ?? 0;
        Extend(TotalEatSomeBlocks, PieceKinds);
        Extend(UsedItems, (int)PurchasedItem.Item_InfiniteHeart);
        Extend(ChallengeStageFinished, ChallengeStages);
        Extend(PayGolds, CoinPacks);
        Extend(Stages, LocalUser.Current.StageAvailableCount);
        Extend(RiddleStages, riddles);
        Extend(OpenBoxUseGold, riddles * BoxesOfRiddle);
        Extend(UnLockBoxHelpCount, riddles * BoxesOfRiddle);
        if (FinishedStage == 0)
        {
            FinishedStage = LocalUser.Current.FinishedStageCount;
        }

        Save();
    }

    /// <summary>The record of the stage in play. Without one it is a record that nobody keeps.</summary>
    public StageStatistics GetStageStatistics()
    {
        (List<StageStatistics> stages, int count, int number) = GlobalVars.CurAppFlow == TAppFlow.GameMode_Riddle && RiddleManager.Instance is { } riddles
            ? (RiddleStages, riddles.GetRiddleTotoalCount(), riddles.CurStageNum)
            : (Stages, LocalUser.Current.StageAvailableCount, GlobalVars.CurStageNum);
        Extend(stages, count);
        return number >= 1 && number <= stages.Count ? stages[number - 1] : new StageStatistics();
    }

    public void FinishedChallengeStage(int stage) => ChallengeStageFinished[stage]++;

    public void AddEatBlock(TBlockColor color, int count) => TotalEatSomeBlocks[(int)color - 1] += count;

    public void PayGetGolds(int index, int gold)
    {
        if (gold > 0)
        {
            Extend(PayGolds, index + 1);
            PayGolds[index] += gold;
        }
    }

    /// <summary>Cheap when nothing has changed, so it can be called every few seconds.</summary>
    public void Save()
    {
        if (_damaged)
        {
            Text.KeepAside();
            _damaged = false;
        }

        Text.Value = JsonSerializer.Serialize(this);
    }

    private static void Extend<T>(List<T> list, int count)
        where T : new()
    {
        while (list.Count < count)
        {
            list.Add(new T());
        }
    }
}
