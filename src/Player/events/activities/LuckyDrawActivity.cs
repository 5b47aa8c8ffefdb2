using Foundation;
using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Events;

/// <summary>The odds of the wheel's sectors, and the activity that gives a free draw a day and gifts for many draws.</summary>
public sealed class LuckyDrawActivity
{
    private const string Reason = "ActLuckyDraw";
    private const int None = -1;

    private static readonly Saved<int> FreeDraws = new("ActivityLuckyDrawChance", 0);
    private static readonly Saved<DateTime> LastFreeDraw = new("ActivityLuckyDrawDate", default);
    private static readonly Saved<int> PaidDraws = new("ActivityLuckyDrawPayedTimes", 0);
    private static readonly Saved<int> Draws = new("ActivityLuckyDrawTimes", 0);

    // Where the scripted sequence has come to.
    private static readonly Saved<int> Row = new("ActivityLukyDrawRandIndex", None);
    private static readonly Saved<int> Place = new("ActivityLukyDrawRandSecIndex", None);

    private readonly ActivityTables _tables;
    private readonly ActivityCalendar _calendar;
    private readonly SavedNumbers _giftsTaken;

    public LuckyDrawActivity(ActivityTables tables, ActivityCalendar calendar)
    {
        _tables = tables;
        _calendar = calendar;
        _giftsTaken = new SavedNumbers("ActivityLuckyDrawGiftState", tables.Gifts.Count);
        CheckLuckyDrawActivityDate();
    }

    public static int LuckyDrawFreeChance { get => FreeDraws.Value; private set => FreeDraws.Value = value; }

    public static int LuckyDrawTimes => Draws.Value;

    public static int LukyDrawPayedTimes => PaidDraws.Value;

    public IReadOnlyList<ActivityLuckyDrawRand> LuckyDrawRandSec => _tables.Sequences;

    /// <summary>Uses a free draw up.</summary>
    public static bool LuckyDraw()
    {
        if (LuckyDrawFreeChance <= 0)
        {
            return false;
        }

        LuckyDrawFreeChance--;
        Analytics.ItemUse("DrawActivity", 1);
        AddLuckyDrawTimes();
        return true;
    }

    public static void AddLuckyDrawTimes() => Draws.Value++;

    public static void AddRewardItem(GameRewards rewards)
    {
        GameRewards goods = ActivityRewards.Unpack(rewards);
        if (Ledger.Grant(goods, Reason))
        {
            goods.Items.FindAll(entry => entry.Type == GameRewardType.Gold).ForEach(coins => Analytics.CurrencyReward(coins.Value, Reason));
        }
    }

    /// <summary>While the activity runs, each day brings a free draw.</summary>
    public void CheckLuckyDrawActivityDate()
    {
        if (_calendar.IsTimeActivityAvailable(ActivityType.LUCKY_DRAW) && LastFreeDraw.Value != SteadyClock.Today)
        {
            LuckyDrawFreeChance++;
            PaidDraws.Value = 0;
            LastFreeDraw.Value = SteadyClock.Today;
        }
    }

    public IReadOnlyList<ActivityLuckyDrawReward> GetLuckyDrawRewardData() => _tables.Sectors;

    public int LuckyDrawRandTamsy(MyRandom random) => Pick(random, sector => sector.weight);

    /// <summary>By the odds of those who have paid.</summary>
    public int LuckyDrawRandTamsyGold(MyRandom random) => Pick(random, sector => sector.goldWeight);

    /// <summary>The next sector of a scripted sequence; when one has ended, chance chooses another.</summary>
    public int LuckyDrawRand(MyRandom random)
    {
        if (LuckyDrawRandSec.Count == 0)
        {
            return LuckyDrawRandTamsy(random);
        }

        int row = Row.Value;
        int place = Place.Value;
        if (LuckyDrawRandSec.ElementAtOrDefault(row) is not { } begun || place < 0 || place >= begun.sec.Length)
        {
            row = random.Next(0, LuckyDrawRandSec.Count);
            place = 0;
        }

        int[] numbers = LuckyDrawRandSec[row].sec;
        Row.Value = place + 1 < numbers.Length ? row : None;
        Place.Value = place + 1;
        return numbers[place] - 1;
    }

    public bool GetLuckyDrawReward(int index)
    {
        switch (_tables.Sectors.ElementAtOrDefault(index))
        {
            case null:
                return false;
            case { rewards: { } rewards }:
                AddRewardItem(rewards);
                return true;
            default:
                LuckyDrawFreeChance++;
                return true;
        }
    }

    public IReadOnlyList<ActivityLuckyDrawGift> GetLuckyDrawGiftData() => _tables.Gifts;

    /// <summary>The draws that the last gift needs.</summary>
    public int GetLuckyDrawTotalProgress() => _tables.Gifts.LastOrDefault()?.time ?? 0;

    public bool IsLukyDrawGiftGet(int index) => _giftsTaken.ElementAtOrDefault(index) == 1;

    public bool CanGetLuckyDrawGift(int index) => LuckyDrawTimes >= _tables.Gifts.ElementAtOrDefault(index)?.time && !IsLukyDrawGiftGet(index);

    /// <returns>What was paid; none when there is nothing to claim.</returns>
    public GameRewards? GetLuckyDrawGift(int index)
    {
        if (!CanGetLuckyDrawGift(index))
        {
            return null;
        }

        _giftsTaken[index] = 1;
        return ActivityRewards.Pay(_tables.Gifts[index].rewards, "LuckyDraw");
    }

    private int Pick(MyRandom random, Func<ActivityLuckyDrawReward, int> weightOf)
    {
        int sum = _tables.Sectors.Sum(weightOf);
        int left = sum > 0 ? random.Next(0, sum) : 0;
        return Math.Max(_tables.Sectors.FindIndex(sector => (left -= weightOf(sector)) < 0), 0);
    }
}
