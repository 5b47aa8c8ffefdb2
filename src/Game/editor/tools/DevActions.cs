using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Map;
using Game.Play;
using Game.Rewards;
using Game.Shop;

namespace Game.Editor;

/// <summary>What the board of the title and the panel of the map do to the player.</summary>
internal static class DevActions
{
    public const string Reason = "Debug";

    private const int MostStars = 3;

    private static LocalUser User => LocalUser.Current;

    public static void AddCoins(int count)
    {
        Ledger.Grant(RewardValue.Coins(count), Reason);
        GlobalVars.Sounds?.PlaySound("Purchase");
    }

    public static void AddPetPoints(int count) => Ledger.Grant(RewardValue.PetPoints(count), Reason);

    public static void ChangeMission(DevField field)
    {
        if (field.ReadNumber(static id => MissionManager.Instance?.HasMission(id) == true) is { } mission)
        {
            MissionManager.Instance!.ChangeMission(mission);
        }
    }

    /// <summary>This stage is the newest, at most the last one. Stars and scores stay as they are.</summary>
    public static void JumpToStage(int stage)
    {
        MoveBehind(Math.Min(stage, CapsConfig.TotalStageCount) - 1);
        PetManager.Instance?.UnlockNormalPet();
        CloudLoginManager.Instance?.UploadUserData();
        Only<MapController>.Instance?.ChangeMapArea(MapAreas.IndexOf(Journey.Newest), bforce: true);
    }

    /// <summary>All stages before this one are won with so many stars, and none from it on.</summary>
    public static void SetProgress(int stage, int stars)
    {
        MoveBehind(stage - 1);
        User.RateFinishedStages(Math.Min(stars, MostStars));
        if (GiftBox.IsForPlayer)
        {
            GiftBox.Restart();
        }

        // The account would keep the greater progress.
        CloudLoginManager.Instance?.CurrentUser.ClearCustomerData(clearFull: false);
        CloudLoginManager.Instance?.UploadUserData();
        ArchivementManager.Instance?.RefreshArchivement();
        ShowOnMap(Journey.Newest);
    }

    /// <param name="number">From 1; one that isn't there stands for the nearest.</param>
    public static void JumpToArea(int number) => ShowOnMap(MapAreas.FirstStageOf(Math.Clamp(number, 1, MapAreas.Count) - 1));

    public static void JoinTestGroup(int group)
    {
        GlobalVars.ABTest = group;
        GlobalVars.StageMode = group == 0 ? EditStageLoadMode.Normal : EditStageLoadMode.TestB;
        GlobalVars.CurStageData = StageLoader.LoadCurrentStage() ?? GlobalVars.CurStageData;
    }

    /// <summary>The walk, story and lesson that were due belong to the place that is left.</summary>
    private static void MoveBehind(int finished)
    {
        User.JumpBehind(finished);
        User.StageFTUEFinished = User.FinishedStageCount;
        GlobalVars.CurStageNum = Journey.Newest;
        Journey.IsWalkDue = Journey.IsStoryDue = false;
        FtueManager.Instance.LoadStageFtue(FtueType.Map);
    }

    private static void ShowOnMap(int stage)
    {
        Only<MapController>.Instance?.ChangeMapArea(MapAreas.IndexOf(stage), bforce: true);
        Only<MapController>.Instance?.MoveToStage(stage, null);
    }
}
