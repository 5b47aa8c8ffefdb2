using Game.Config;
using Game.Map;
using Game.Rewards;

namespace Game.Tests.MapWindows;

/// <summary>A player on the map, to whom nothing is offered unasked.</summary>
public abstract class GameOnTheMap : HeadlessGame
{
    protected static MapController Map => MapController.Instance;

    protected static string[] Queued => [.. MapPopManager.Waiting.Select(window => window.prefabName)];

    /// <param name="walks">The stage has just been opened, and the head has yet to go there.</param>
    protected void StartOnMap(int stage, bool walks = false, string flags = "", Action? atTitle = null)
    {
        DB.Open(SaveFolder);
        DB.SetInt("StageAvailableCount", stage);
        DB.SetInt("FinishedStageCount", stage - 1);
        DB.SetInt("StageFTUEFinished", stage);
        DB.SetInt("NeedMoveHeadToNextStage", walks ? 1 : 0);
        PutCloudFile("ServerExtend.txt", $"OpenSubscribe,0|{flags}");
        PutCloudFile("Notices.json", "[]");
        Start();
        PlayUntil("UILogin");
        atTitle?.Invoke();
        LeaveTitle();
    }

    /// <summary>As replays can, before the dog has spoken of anything that comes later.</summary>
    protected static void FillPiggy()
    {
        PiggyManager piggy = PiggyManager.Instance!;
        piggy.IsCanOpenPiggy();
        piggy.AddCoinToPiggy(piggy.GetMaxCoin());
        Assert.True(piggy.IsPiggyFull());
    }
}
