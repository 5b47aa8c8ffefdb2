using System.Globalization;
using Game.App;
using Game.Social;

namespace Game.Config;

/// <summary>
/// The player's profile. Who changes a value also saves it under its key; <see cref="LocalData"/> reads
/// them all at the start.
/// </summary>
public sealed partial class LocalUser
{
    private const string DefaultName = "User";
    private const int DaysOfVip = 30;

    public static LocalUser Current { get; private set; } = new();

    /// <summary>Everything has been read from the save, so it can also be written.</summary>
    public bool Loaded { get; internal set; }

    /// <summary>The highest stage that is open.</summary>
    public int StageAvailableCount { get; set; } = 1;

    public int FinishedStageCount { get; set; }

    /// <summary>1 while the player's head must still walk to the next stage.</summary>
    public int NeedMoveHeadToNextStage { get; set; }

    /// <summary>The stage chosen or in play.</summary>
    public int CurStageNum { get; set; }

    /// <summary>Best stars by stage, the first stage at 0; the scores alike.</summary>
    public int[] StageStars { get; set; } = [];

    public int[] StageScores { get; set; } = [];

    public int[] RiddleStars { get; set; } = [];

    public int[] RiddleScores { get; set; } = [];

    public int TotalStar { get; set; }

    public int TotalStep { get; set; }

    /// <summary>None until the saved ones have been read.</summary>
    public StatisticsData? GameStatistics { get; set; }

    public int Coins { get; set; }

    /// <summary>The counts of all items as one text, kept by the item manager.</summary>
    public string FreeItems { get; set; } = "";

    public int PetPoint { get; set; }

    /// <summary>The texts in which pets and achievements travel to the cloud; their managers keep them.</summary>
    public string Pets { get; set; } = "";

    public string PetsInChallenge { get; set; } = "";

    public string ArchivementData { get; set; } = "";

    /// <summary>Purchases of each pack in the store.</summary>
    public int[] HasBuyGiftBags { get; set; } = [];

    /// <summary>Purchases of each offer from the server.</summary>
    public int[] HasBuyNewGiftBags { get; set; } = [];

    /// <summary>1 when advertisements were bought away.</summary>
    public int RemoveADS { get; set; }

    public int LukyDrawWithGoldCount { get; set; }

    public int CurMission { get; set; }

    public int CurMissionProgress { get; set; }

    /// <summary>1 for each challenge stage that was ever passed.</summary>
    public int[] HasPassedChallenge { get; set; } = [];

    public int ChallengeTakePetCount { get; set; } = 1;

    /// <summary>Earned in the challenge.</summary>
    public int Reputation { get; set; }

    public int LastOpenChallengeUIDay { get; set; } = -1;

    public int LastClickChallengeStartDay { get; set; } = -1;

    public int[] RiddleProgress { get; set; } = [];

    public int[] RiddleRewardProgress { get; set; } = [];

    public int[] RiddleIsOpening { get; set; } = [];

    public int[] RiddleOpenCountDown { get; set; } = [];

    public int[] RiddleAskFriendCount { get; set; } = [];

    public string RiddleAskedHelpFriends { get; set; } = "";

    public int[] ActivityLevelRewardGet { get; set; } = [];

    public int ActivityLevelStartTime { get; set; }

    public int ActivityPhoneFareProgress { get; set; }

    public int StageFTUEFinished { get; set; }

    /// <summary>A number from 1 to 6 for a built-in head, or the address of a picture.</summary>
    public string LocalHead { get; set; } = "1";

    public string DisplayName { get; set; } = "Anonymous User";

    /// <summary>Likes received.</summary>
    public int Sentiment { get; set; }

    /// <summary>Likes that can still be given today.</summary>
    public int SentimentChance { get; set; } = 3;

    /// <summary>Days in a row on which the game was started.</summary>
    public int ContinuousLoginCount { get; set; }

    /// <summary>Day of the year of the last start, on the player's own calendar.</summary>
    public int LastLoginDay { get; set; }

    /// <summary>Starts today after the first.</summary>
    public int LoginCountToday { get; set; }

    public int LastLoginToServerDay { get; set; }

    public int LoginToServerCountToday { get; set; }

    public int LoginGotRewardCount { get; set; }

    /// <summary>Ticks of the last video of each kind.</summary>
    public long LastWatchChallengeVideoTick { get; set; }

    public long LastWatchGiftTick { get; set; }

    public long LastWatchFreeCoinsVideoTick { get; set; }

    public long LastWatchHeartVideoTick { get; set; }

    /// <summary>First day of the current month of VIP as yymmdd; 0 without.</summary>
    public int VipStartDay { get; set; }

    public int VipRewardedDay { get; set; }

    public int VipGetRewardDay { get; set; } = -1;

    /// <summary>How many daily rewards were taken; seven make a round.</summary>
    public int DailyRewardedDay { get; set; }

    /// <summary>The day of the last one as yymmdd.</summary>
    public int DailyGetRewardDay { get; set; } = -1;

    /// <summary>Counters of the test of offers, in use only while it runs.</summary>
    public int IAPTest_UseCoinsIn1_15 { get; set; }

    public int IAPTest_UseCoinsIn16_30 { get; set; }

    public int IAPTest_UseCoinsIn31_40 { get; set; }

    public int IAPTest_FailedCount1_15 { get; set; }

    public int IAPTest_FailedCount16_30 { get; set; }

    public int IAPTest_StepChange { get; set; }

    public bool IAPTest_HideAd { get; set; }

    public static void Reset() => Current = new LocalUser();

    public void SumStars() => TotalStar = StageStars.Sum() + RiddleStars.Sum();

    /// <summary>
    /// Takes the statistics out of their saved text. Touches nothing else, so that it can run beside the
    /// main thread.
    /// </summary>
    public void InitStatisticsData(string statistics)
    {
        StatisticsData data = StatisticsData.Parse(statistics);
        if (data.FinishedStage == 0)
        {
            data.FinishedStage = FinishedStageCount;
        }

        GameStatistics = data;
    }

    /// <summary>True once a day for each flag. The day is the one on the player's own calendar.</summary>
    public bool CheckEveryDayFlag(string flag)
    {
        string[] used = DB.GetStringArray("EveryDayFlag");
        if (LastLoginDay != SteadyClock.Today.DayOfYear || used.Contains(flag))
        {
            return false;
        }

        DB.SetStringArray("EveryDayFlag", [.. used, flag]);
        return true;
    }

    public void StartVIP() => SetVip(SteadyClock.Now.ToDayNumber());

    public void EndVIP() => SetVip(0);

    /// <summary>Begins the current month anew, at its last anniversary.</summary>
    public void RestartVIP()
    {
        if (!TryGetDay(VipStartDay, out DateTime day))
        {
            return;
        }

        while (day < SteadyClock.Now)
        {
            day = day.AddMonths(1);
        }

        VipStartDay = day.AddMonths(-1).ToDayNumber();
        DB.SetInt("VipStartDay", VipStartDay);
    }

    /// <summary>Days of the current month; -1 without VIP, -2 when the month is over.</summary>
    public int GetVipDays()
    {
        if (!TryGetDay(VipStartDay, out DateTime start))
        {
            return -1;
        }

        int days = (SteadyClock.Now - start).Days;
        return days > DaysOfVip ? -2 : days;
    }

    /// <summary>Whether today's reward is still there, and which one it is. A missed day begins a new round.</summary>
    public bool CanGetDailyReward(out int rewardIndex)
    {
        int yesterday = SteadyClock.Today.AddDays(-1).ToDayNumber();
        rewardIndex = DailyRewardedDay;
        if (DailyGetRewardDay > yesterday)
        {
            return false;
        }

        rewardIndex += DailyGetRewardDay == yesterday ? 1 : 7 - DailyRewardedDay % 7;
        return true;
    }

    /// <summary>A name with this word can't be chosen: the account replaces it.</summary>
    public static bool IsDefault(string name) => name.Contains(DefaultName);

    public bool IsDefaultName() => DisplayName.Length == 0 || IsDefault(DisplayName);

    public bool NeedChangeName() => SocialLoginManager.State != SocialLoginState.Success && IsDefaultName();

    public string GetDisplayName()
    {
        if (DisplayName == DefaultName + "0" && DB.HasKey("UserShortId"))
        {
            DisplayName = DefaultName + DB.GetString("UserShortId");
        }
        else if (DisplayName.Length == 0)
        {
            DisplayName = DefaultName + "0";
        }

        return DisplayName;
    }

    public bool CanSentiment(string otherUserAccount) => SentimentChance > 0 && !LikedToday().Contains(otherUserAccount);

    /// <summary>Spends a like. False when there was none left or the other one had been liked already.</summary>
    public bool SaveSentimentRecord(string otherUserAccount)
    {
        if (SentimentChance <= 0)
        {
            return false;
        }

        SentimentChance--;
        DB.SetInt("SentimentChance", SentimentChance);
        string[] liked = LikedToday();
        return !liked.Contains(otherUserAccount) && DB.SetStringArray("HasSetSentiment", [.. liked, otherUserAccount], ',');
    }

    private static string[] LikedToday() =>
        DB.GetString("HasSetSentiment").Split(',', StringSplitOptions.RemoveEmptyEntries);

    private static bool TryGetDay(int number, out DateTime day) => DateTime.TryParseExact(
        (20_000_000 + number).ToString(CultureInfo.InvariantCulture), "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out day);

    private void SetVip(int startDay)
    {
        VipStartDay = startDay;
        VipRewardedDay = 0;
        VipGetRewardDay = -1;
        DB.SetInt("VipStartDay", VipStartDay);
        DB.SetInt("VipRewardedDay", VipRewardedDay);
        DB.SetInt("VipGetRewardDay", VipGetRewardDay);
    }
}
