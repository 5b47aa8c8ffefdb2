using System.Globalization;
using Game.App;
using Game.Cloud;
using Game.Map;
using Game.Social;
using static Game.Cloud.CloudSyncMode;

namespace Game.Config;

/// <summary>The player's profile. Most of it lies in the save alone, under the names of these properties.</summary>
public sealed partial class LocalUser
{
    /// <summary>Riddles, their stages and the days of an activity for which there is a place.</summary>
    internal const int Riddles = 30, StagesOfRiddle = 3, ActivityDays = 7;

    private const string DefaultName = "User";
    private const string NamelessName = DefaultName + "0";
    private const int DaysOfVip = 30;

    public static LocalUser Current { get; private set; } = new();

    /// <summary>Everything has been read from the save, so it can also be written.</summary>
    public bool Loaded { get; internal set; }

    [CloudSyncFlag("displayName", UseClient, DownloadMode = UseServer), LeavesWithAccount]
    public string DisplayName { get => DB.Saved(DefaultName); set => DB.Save(value); }

    /// <summary>The account's number, as it stands behind the name of who has chosen none.</summary>
    public string UserShortId => DB.Saved("");

    /// <summary>A number from 1 to 6 for a built-in head, or the address of a picture.</summary>
    [CloudSyncFlag("HeadUrl", Customer), LeavesWithAccount]
    public string LocalHead { get => DB.Saved("1"); set => DB.Save(value); }

    /// <summary>The highest stage that is open. A newer version may have saved one that this one hasn't got.</summary>
    [CloudSyncFlag("AvailabeStage"), LeavesWithAccount]
    public int StageAvailableCount { get => Math.Min(DB.Saved(1), CapsConfig.TotalStageCount); set => DB.Save(value); }

    [CloudSyncFlag("FinishedStageCount"), LeavesWithAccount]
    public int FinishedStageCount { get => Math.Min(DB.Saved(0), CapsConfig.TotalStageCount); set => DB.Save(value); }

    /// <summary>1 while the player's head must still walk to the next stage. By its larger value, a walk would be owed again at every login.</summary>
    [CloudSyncFlag("NeedMoveHeadToNextStage", UseClient, GoesWith = "FinishedStageCount"), LeavesWithAccount]
    public int NeedMoveHeadToNextStage { get => DB.Saved(0); set => DB.Save(value); }

    /// <summary>The head must still walk up to a closed gate, which a restart needn't show again.</summary>
    public bool NeedMoveHeadToGate { get; set; }

    /// <summary>What has happened on the map and the player has yet to see.</summary>
    [LeavesWithAccount]
    public MapNews UnseenNews { get => DB.Saved(MapNews.None); set => DB.Save(value); }

    /// <summary>The stage chosen or in play.</summary>
    public int CurStageNum { get; set; }

    /// <summary>Best stars by stage, the first stage at 0; the scores alike.</summary>
    [CloudSyncFlag("Stars"), LeavesWithAccount]
    public SavedNumbers StageStars { get; } = new("StageStars", static () => CapsConfig.TotalStageCount);

    [CloudSyncFlag("Scores"), LeavesWithAccount]
    public SavedNumbers StageScores { get; } = new("StageScores", static () => CapsConfig.TotalStageCount);

    [CloudSyncFlag("RiddleStars"), LeavesWithAccount]
    public SavedNumbers RiddleStars { get; } = new("RiddleStars", StagesOfRiddle * Riddles);

    [CloudSyncFlag("RiddleScores")]
    public SavedNumbers RiddleScores { get; } = new("RiddleScores", StagesOfRiddle * Riddles);

    [CloudSyncFlag("TotalStar", Customer)]
    public int TotalStar => StageStars.Sum() + RiddleStars.Sum();

    public int TotalStep { get => DB.Saved(0); set => DB.Save(value); }

    /// <summary>None until the saved ones have been read.</summary>
    [LeavesWithAccount]
    public StatisticsData? GameStatistics { get; set; }

    /// <summary>Nobody can owe coins: a count below 0 is damage, and must not swallow what is bought next.</summary>
    [CloudSyncFlag("Gold", UseClient)]
    public int Coins { get => Math.Max(DB.Saved(0), 0); set => DB.Save(value); }

    /// <summary>The counts of all items as one text, kept by the item manager.</summary>
    [CloudSyncFlag("Items", UseClient)]
    public string FreeItems { get => DB.Saved(""); set => DB.Save(value); }

    [CloudSyncFlag("ChallengeFriendPoint", UseClient)]
    public int PetPoint { get => DB.Saved(0); set => DB.Save(value); }

    /// <summary>The texts in which pets and achievements travel to the cloud; their managers keep them.</summary>
    [CloudSyncFlag("Pets", Customer), LeavesWithAccount]
    public string Pets { get => DB.Saved(""); set => DB.Save(value); }

    [CloudSyncFlag("PetInChallenge", Customer), LeavesWithAccount]
    public string PetsInChallenge { get => DB.Saved(""); set => DB.Save(value); }

    [CloudSyncFlag("Archivements", Customer, IsClaim = true), LeavesWithAccount]
    public string ArchivementData { get => DB.Saved(""); set => DB.Save(value); }

    /// <summary>Purchases of each pack in the store.</summary>
    [CloudSyncFlag("HasBuyGiftBags")]
    public SavedNumbers HasBuyGiftBags { get; } = new("HasBuyGiftBags", CapsConfig.GiftBagMaxNum);

    /// <summary>Purchases of each offer from the server.</summary>
    [CloudSyncFlag("HasBuyNewGiftBags")]
    public SavedNumbers HasBuyNewGiftBags { get; } = new("HasBuyNewGiftBags", CapsConfig.GiftBagMaxNum);

    /// <summary>1 when advertisements were bought away.</summary>
    [CloudSyncFlag("RemoveAD")]
    public int RemoveADS { get => DB.Saved(0, "RemoveAD"); set => DB.Save(value, "RemoveAD"); }

    [CloudSyncFlag("LukyDrawWithGoldCount")]
    public int LukyDrawWithGoldCount { get => DB.Saved(0); set => DB.Save(value); }

    [CloudSyncFlag("CurrentMissionID", IsClaim = true), LeavesWithAccount]
    public int CurMission { get => DB.Saved(0); set => DB.Save(value); }

    [CloudSyncFlag("CurMissionProgress", GoesWith = "CurrentMissionID", IsClaim = true), LeavesWithAccount]
    public int CurMissionProgress { get => DB.Saved(0); set => DB.Save(value); }

    /// <summary>The one that was last worked on in the place of <see cref="CurMission"/>, while that couldn't be done.</summary>
    [LeavesWithAccount]
    public int MissionAhead { get => DB.Saved(0); set => DB.Save(value); }

    [LeavesWithAccount]
    public int MissionAheadProgress { get => DB.Saved(0); set => DB.Save(value); }

    /// <summary>1 for each challenge stage that was ever passed.</summary>
    [CloudSyncFlag("HasPassedChallenge", IsClaim = true)]
    public SavedNumbers HasPassedChallenge { get; } = new("HasPassedChallenge", 5);

    [LeavesWithAccount]
    public bool HasOpenChallenge { get => DB.Saved(false); set => DB.Save(value); }

    [CloudSyncFlag("ChallengeTakePetCount"), LeavesWithAccount]
    public int ChallengeTakePetCount { get => DB.Saved(1); set => DB.Save(value); }

    /// <summary>Earned in the challenge.</summary>
    [CloudSyncFlag("ChallengeReputation")]
    public int Reputation { get => DB.Saved(0); set => DB.Save(value); }

    public int LastOpenChallengeUIDay { get => DB.Saved(-1); set => DB.Save(value); }

    public int LastClickChallengeStartDay { get => DB.Saved(-1); set => DB.Save(value); }

    [CloudSyncFlag("RiddleProgress")]
    public SavedNumbers RiddleProgress { get; } = new("RiddleProgress", Riddles);

    [CloudSyncFlag("RiddleRewardProgress", IsClaim = true)]
    public SavedNumbers RiddleRewardProgress { get; } = new("RiddleRewardProgress", Riddles);

    public SavedNumbers RiddleIsOpening { get; } = new("RiddleIsOpening", Riddles);

    public SavedNumbers RiddleOpenCountDown { get; } = new("RiddleOpenCountDown", Riddles);

    public SavedNumbers RiddleAskFriendCount { get; } = new("RiddleAskFriendCount", Riddles);

    public string RiddleAskedHelpFriends { get => DB.Saved(""); set => DB.Save(value); }

    [CloudSyncFlag("ActivityLevelRewardGet", IsClaim = true)]
    public SavedNumbers ActivityLevelRewardGet { get; } = new("ActivityLevelRewardGet", ActivityDays);

    [CloudSyncFlag("ActivityLevelStartTime")]
    public int ActivityLevelStartTime { get => DB.Saved(0); set => DB.Save(value); }

    [CloudSyncFlag("ActivityPhoneFareProgress")]
    public int ActivityPhoneFareProgress { get => DB.Saved(0); set => DB.Save(value); }

    [LeavesWithAccount]
    public int StageFTUEFinished { get => DB.Saved(0); set => DB.Save(value); }

    /// <summary>Likes received.</summary>
    [CloudSyncFlag("Sentiment", Customer)]
    public int Sentiment { get => DB.Saved(0); set => DB.Save(value); }

    /// <summary>Likes that can still be given today.</summary>
    public int SentimentChance { get => DB.Saved(3); set => DB.Save(value); }

    /// <summary>The accounts that have had one today, with commas between them.</summary>
    public string HasSetSentiment { get => DB.Saved(""); set => DB.Save(value); }

    /// <summary>What was done today that is done once a day, a line each.</summary>
    public string EveryDayFlag { get => DB.Saved(""); set => DB.Save(value); }

    /// <summary>Days in a row on which the game was open.</summary>
    public int ContinuousLoginCount { get => DB.Saved(0); set => DB.Save(value); }

    /// <summary>Day of the year on which the player was last here, on the player's own calendar.</summary>
    [LeavesWithAccount]
    public int LastLoginDay { get => DB.Saved(0); set => DB.Save(value); }

    /// <summary>Starts today after the first.</summary>
    public int LoginCountToday { get => DB.Saved(0); set => DB.Save(value); }

    public int LastLoginToServerDay { get => DB.Saved(0); set => DB.Save(value); }

    public int LoginToServerCountToday { get => DB.Saved(0); set => DB.Save(value); }

    [CloudSyncFlag("LoginGotRewardCount"), LeavesWithAccount]
    public int LoginGotRewardCount { get => DB.Saved(0); set => DB.Save(value); }

    /// <summary>Ticks of the last video of each kind.</summary>
    public long LastWatchChallengeVideoTick { get => DB.Saved(0L, "LastWatchChallengeVideoTickL"); set => DB.Save(value, "LastWatchChallengeVideoTickL"); }

    public long LastWatchGiftTick { get => DB.Saved(0L, "LastWatchGiftTickL"); set => DB.Save(value, "LastWatchGiftTickL"); }

    public long LastWatchFreeCoinsVideoTick { get => DB.Saved(0L, "LastWatchFreeCoinsVideoTickL"); set => DB.Save(value, "LastWatchFreeCoinsVideoTickL"); }

    public long LastWatchHeartVideoTick { get => DB.Saved(0L, "LastWatchHeartVideoTickL"); set => DB.Save(value, "LastWatchHeartVideoTickL"); }

    /// <summary>First day of the current month of VIP as yymmdd; 0 without.</summary>
    [CloudSyncFlag("VipStartDay")]
    public int VipStartDay { get => DB.Saved(0); set => DB.Save(value); }

    [CloudSyncFlag("VipRewardedDay")]
    public int VipRewardedDay { get => DB.Saved(0); set => DB.Save(value); }

    [CloudSyncFlag("VipGetRewardDay")]
    public int VipGetRewardDay { get => DB.Saved(0); set => DB.Save(value); }

    /// <summary>How many daily rewards were taken; seven make a round.</summary>
    [CloudSyncFlag("DailyRewardedDay", IsClaim = true)]
    public int DailyRewardedDay { get => DB.Saved(0); set => DB.Save(value); }

    /// <summary>The day of the last one as yymmdd.</summary>
    [CloudSyncFlag("DailyGetRewardDay", IsClaim = true)]
    public int DailyGetRewardDay { get => DB.Saved(0); set => DB.Save(value); }

    /// <summary>The day of the last one that was had once more, for a video.</summary>
    [CloudSyncFlag("VideoDailyDay", IsClaim = true)]
    public int VideoDailyDay { get => DB.Saved(0); set => DB.Save(value); }

    /// <summary>Counters of the test of offers, in use only while it runs.</summary>
    public int IAPTest_UseCoinsIn1_15 { get => DB.Saved(0); set => DB.Save(value); }

    public int IAPTest_UseCoinsIn16_30 { get => DB.Saved(0); set => DB.Save(value); }

    public int IAPTest_UseCoinsIn31_40 { get => DB.Saved(0); set => DB.Save(value); }

    public int IAPTest_FailedCount1_15 { get => DB.Saved(0); set => DB.Save(value); }

    public int IAPTest_FailedCount16_30 { get => DB.Saved(0); set => DB.Save(value); }

    public int IAPTest_StepChange { get => DB.Saved(0); set => DB.Save(value); }

    public bool IAPTest_HideAd { get => DB.Saved(false); set => DB.Save(value); }

    public static void Reset() => Current = new LocalUser();

    /// <summary>
    /// Takes the statistics out of their saved text. Touches nothing else, so that it can run beside the
    /// main thread.
    /// </summary>
    public void InitStatisticsData(string statistics) => GameStatistics = StatisticsData.Parse(statistics);

    /// <summary>True once a day for each flag. The day is the one on the player's own calendar.</summary>
    public bool CheckEveryDayFlag(string flag)
    {
        string[] used = EveryDayFlag.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        if (LastLoginDay != SteadyClock.Today.DayOfYear || used.Contains(flag))
        {
            return false;
        }

        EveryDayFlag = string.Join('\n', [.. used, flag]);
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

    public string GetDisplayName() => DisplayName switch
    {
        "" => NamelessName,
        NamelessName when UserShortId.Length > 0 => DefaultName + UserShortId,
        string name => name,
    };

    public bool CanSentiment(string otherUserAccount) => SentimentChance > 0 && !LikedToday().Contains(otherUserAccount);

    /// <summary>Spends a like. False when there was none left or the other one had been liked already.</summary>
    public bool SaveSentimentRecord(string otherUserAccount)
    {
        if (SentimentChance <= 0)
        {
            return false;
        }

        SentimentChance--;
        string[] liked = LikedToday();
        if (liked.Contains(otherUserAccount))
        {
            return false;
        }

        HasSetSentiment = string.Join(',', [.. liked, otherUserAccount]);
        return true;
    }

    private static bool TryGetDay(int number, out DateTime day) => DateTime.TryParseExact(
        (20_000_000 + number).ToString(CultureInfo.InvariantCulture), "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out day);

    private string[] LikedToday() => HasSetSentiment.Split(',', StringSplitOptions.RemoveEmptyEntries);

    private void SetVip(int startDay)
    {
        VipStartDay = startDay;
        VipRewardedDay = 0;
        VipGetRewardDay = -1;
    }
}
