using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Board;
using Game.Config;
using Game.Play;
using Game.Shop;

namespace Game.Map;

/// <summary>The windows of the map: their queue, the reward boards, the gates and the way into a stage.</summary>
internal sealed class PopUpsFeature : Feature
{
    /// <summary>The arrivals that announce a riddle are every fifth from the first to the last.</summary>
    private const int FirstRiddleNotice = 25;
    private const int LastRiddleNotice = 170;
    private const int RiddleDistance = 5;

    public override string? Moving => Windows.Existing<UIStageInfo>() is { IsRevealing: true } ? "the goals and stars of a stage" : null;

    public override void AddTo(Dump dump)
    {
        dump.Add("mapQueue", () => Names(MapPopManager.Waiting.Select(window => window.prefabName)));
        dump.Add("lastRewardBoard", () => RewardBoard.LastPaid);
        dump.Add("rated", () => GlobalVars.HasComment == 1);
        dump.Add("gateVideos", () => new JsonObject(CapsConfig.Blockers.Select(gate => KeyValuePair.Create($"{gate.Stage}", (JsonNode?)new Gate(gate).Videos.Value))));
        dump.Add("boosters", () => new JsonObject
        {
            ["chosen"] = Names(GlobalVars.StartStageItem.Select(item => $"{item}")),
            ["free"] = $"{GlobalVars.FreeStartStageItem}",
            ["onBoard"] = string.Join(',', StageTry.Current?.Game.PreGameUses.Where(use => use.Result == PreGameResult.Applied).Select(use => use.Source) ?? []),
        });
    }

    public override void Check(ConfigCheck check)
    {
        const string File = LevelRewards.File;
        foreach (LevelRewards board in LevelRewards.LoadLevelReward().Values)
        {
            check.Stage(File, board.Stage);
            check.Picture(File, board.spriteName);
            check.Text(File, board.describe);
            check.That(!board.IsOfGate || CapsConfig.IsNextToBlocker(board.Stage), $"{File}: there is no gate for {board.Key}");
            if (board.rewards is { } rewards)
            {
                check.That(!board.IsOfGate, $"{File}: {board.Key} stands at a gate, and can't pay");
                check.That(!HasNotice(board.Stage), $"{File}: a reward at {board.Key} would swallow the notice of a riddle or of the challenge");
                rewards.Items.FindAll(entry => entry.Type == GameRewardType.Item).ForEach(entry => check.Item(File, (int)entry.ItemId));
            }
        }
    }

    public override void Forget() => MapPopManager.Forget();

    private static JsonArray Names(IEnumerable<string> names) => [.. names.Select(name => (JsonNode)name)];

    private static bool HasNotice(int stage) =>
        stage == CapsConfig.Instance.OpenChallengeStageNum || (stage is >= FirstRiddleNotice and <= LastRiddleNotice && stage % RiddleDistance == 0);
}
