using Game.Config;
using Game.Events;
using Game.Modes;
using Game.Shop;
using static Game.Cloud.CloudSyncMode;

namespace Game.Cloud;

/// <summary>All of the profile that the account keeps too, in the order in which it is merged. Where no mode stands, the larger value holds.</summary>
internal static class SyncedFields
{
    /// <summary>Purchases are counted by the id of their pack.</summary>
    private const int PackIds = 100;

    private const int ChallengeStages = 5;

    public static IReadOnlyList<CloudSyncFlag> All { get; } =
    [
        new(nameof(LocalUser.Pets), "Pets", Customer) { Rules = (SyncRules.TakePets, SyncRules.GivePets) },
        new(nameof(LocalUser.PetsInChallenge), "PetInChallenge", Customer) { Rules = (null, SyncRules.GivePetsInChallenge) },
        new(nameof(LocalUser.LocalHead), "HeadUrl", Customer) { Rules = (SyncRules.TakeHead, SyncRules.GiveHead) },
        new(nameof(LocalUser.ArchivementData), "Archivements", Customer) { Rules = (SyncRules.TakeAchievements, SyncRules.GiveAchievements) },
        new(nameof(LocalUser.Sentiment), "Sentiment", Customer) { Rules = (SyncRules.TakeLikes, SyncRules.GiveLikes) },
        new(nameof(LocalUser.TotalStar), "TotalStar", Customer) { Rules = (SyncRules.CountStars, SyncRules.GiveStars) },
        new(nameof(LocalUser.StageAvailableCount), "AvailabeStage"),
        new(nameof(LocalUser.FinishedStageCount), "FinishedStageCount"),

        // By its larger value, a walk that was once due would be owed again at every login.
        new(nameof(LocalUser.NeedMoveHeadToNextStage), "NeedMoveHeadToNextStage", UseClient) { GoesWith = "FinishedStageCount" },
        new(nameof(LocalUser.StageStars), "Stars") { Length = Stages },
        new(nameof(LocalUser.StageScores), "Scores") { Length = Stages },
        new(nameof(LocalUser.RiddleScores), "RiddleScores") { Length = RiddleStages },
        new(nameof(LocalUser.RiddleStars), "RiddleStars") { Length = RiddleStages },
        new(nameof(LocalUser.HasBuyGiftBags), "HasBuyGiftBags") { Length = () => PackIds },
        new(nameof(LocalUser.HasBuyNewGiftBags), "HasBuyNewGiftBags") { Length = () => PackIds },
        new(nameof(LocalUser.ChallengeTakePetCount), "ChallengeTakePetCount"),
        new(nameof(LocalUser.Reputation), "ChallengeReputation"),
        new(nameof(LocalUser.PetPoint), "ChallengeFriendPoint", UseClient),
        new(nameof(LocalUser.LoginGotRewardCount), "LoginGotRewardCount"),
        new(nameof(LocalUser.CurMission), "CurrentMissionID"),
        new(nameof(LocalUser.CurMissionProgress), "CurMissionProgress") { GoesWith = "CurrentMissionID" },
        new(nameof(LocalUser.VipStartDay), "VipStartDay"),
        new(nameof(LocalUser.VipRewardedDay), "VipRewardedDay"),
        new(nameof(LocalUser.VipGetRewardDay), "VipGetRewardDay"),
        new(nameof(LocalUser.DailyRewardedDay), "DailyRewardedDay"),
        new(nameof(LocalUser.DailyGetRewardDay), "DailyGetRewardDay"),
        new(nameof(LocalUser.RemoveADS), "RemoveAD") { Preference = "RemoveAD" },
        new(nameof(LocalUser.DisplayName), "displayName", UseClient) { DownloadMode = UseServer },
        new(nameof(LocalUser.Coins), "Gold", UseClient),
        new(nameof(LocalUser.FreeItems), "Items", UseClient),
        new(nameof(LocalUser.HasPassedChallenge), "HasPassedChallenge") { Length = () => ChallengeStages },
        new(nameof(LocalUser.RiddleProgress), "RiddleProgress") { Length = () => RiddleManager.MAX_LEVEL },
        new(nameof(LocalUser.RiddleRewardProgress), "RiddleRewardProgress") { Length = () => RiddleManager.MAX_LEVEL },
        new(nameof(LocalUser.ActivityLevelRewardGet), "ActivityLevelRewardGet") { Length = () => ActivityManager.MAX_LEVEL },
        new(nameof(LocalUser.ActivityLevelStartTime), "ActivityLevelStartTime"),
        new(nameof(LocalUser.ActivityPhoneFareProgress), "ActivityPhoneFareProgress"),
        new(nameof(LocalUser.LukyDrawWithGoldCount), "LukyDrawWithGoldCount"),
    ];

    /// <summary>An upload merges the profile into what the account has there. A head is only a choice.</summary>
    public static bool AreMerged(string cloudKey) => cloudKey != "HeadUrl" && All.Any(field => field.CloudKey == cloudKey);

    private static int Stages() => CapsConfig.TotalStageCount;

    private static int RiddleStages() => RiddleManager.LEVEL_NUM * RiddleManager.MAX_LEVEL;
}
