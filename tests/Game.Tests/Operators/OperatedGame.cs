using System.Text.Json.Nodes;
using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Tests.Operators;

/// <summary>A player who logs in, and operators who write their files before that.</summary>
public abstract class OperatedGame : HeadlessGame
{
    protected const int Client = 8500000;

    protected static CloudStore Store => CloudStore.Instance!;

    protected IEnumerable<string> Dropped => Logged(Foundation.LogLevel.Warning).Where(line => line.Contains("[Cloud] dropped"));

    protected void Arrive(int stage = 12, string player = "")
    {
        SwitchTo(player);
        DB.SetString("AutoGenDevicesId", "one-device");
        DB.SetInt("StageAvailableCount", stage);
        DB.SetInt("FinishedStageCount", stage - 1);
        DB.SetInt("StageFTUEFinished", stage);
        DB.SetInt("FtueType_1", stage);
        LogIn();
    }

    /// <summary>Starts the game, and stays at the title until all has come.</summary>
    protected void LogIn()
    {
        Start();
        PlayUntil("UILogin");
        PlayUntilLogin();
        PlayUntil(() => Features.Moving is null);
    }

    protected void GoToMap()
    {
        LeaveTitle();
        Play(1);
    }

    /// <summary>Writes a list whose entries hold what they name, and else what is usual.</summary>
    protected void Publish(string file, string usual, params string[] entries) => PutCloudFile(file, new JsonArray([.. entries.Select(entry =>
    {
        JsonObject whole = JsonNode.Parse($"{{{usual}}}")!.AsObject();
        foreach ((string key, JsonNode? value) in JsonNode.Parse($"{{{entry}}}".Replace('\'', '"'))!.AsObject())
        {
            whole[key] = value?.DeepClone();
        }

        return whole;
    })]).ToJsonString());
}
