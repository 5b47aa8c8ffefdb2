using Game.Cloud;
using Game.Config;
using Game.Modes;
using Game.Rewards;
using static Game.Events.MissionManager;

namespace Game.Events;

/// <summary>What the other features know of a mission.</summary>
internal static class MissionMeasure
{
    private static LocalUser User => LocalUser.Current;

    /// <summary>How far the profile has come; none for the missions that are counted as they happen, and where there are no friends to count.</summary>
    public static int? Of(MissionData mission) => mission.Type switch
    {
        MissionCase.FinishStageWithStar => User.StageStars.ElementAtOrDefault(mission.Value1 - 1),
        MissionCase.FinishStage => User.FinishedStageCount,
        MissionCase.GetStars => User.TotalStar,
        MissionCase.UpgragePet => LevelOfPet(mission),
        MissionCase.UnlockPet => Math.Min(LevelOfPet(mission), 1),
        MissionCase.FriendsCount when CloudLoginManager.Instance?.CurrentUser.Friends.Count is > 0 and int friends => friends,
        MissionCase.RiddleStageClear => User.RiddleProgress.ElementAtOrDefault(mission.Values[0] - 1),
        MissionCase.RiddleBoxOpen => User.RiddleRewardProgress.Count(boxes => boxes >= mission.Value1),
        MissionCase.RiddleSubLevelPass => User.RiddleProgress.Sum(),
        _ => null,
    };

    /// <summary>One whose feature is off would hold up the chain for good.</summary>
    public static bool IsPossible(MissionData mission)
    {
        bool hasContests = GameEnviroment.Instance is { OffLineMode: false, UseChallenge: true };
        bool hasPlayers = hasContests && CloudInitializing.Instance is { IsOffLine: false };
        return mission switch
        {
            { Pet: not null } when !hasContests || PetManager.Instance is null => false,
            { IsOfChallenge: true } => hasPlayers && ChallengeManager.IsOn,
            { Type: MissionCase.FriendsCount } => hasPlayers,
            { IsOfRiddles: true } => GameEnviroment.Instance.EnableRiddleStage && RiddleManager.Instance?.GetRiddleTotoalCount() > 0,
            _ => true,
        };
    }

    private static int LevelOfPet(MissionData mission) => PetManager.Instance?.LevelOf((PetEnum)mission.Pet!) ?? 0;
}
