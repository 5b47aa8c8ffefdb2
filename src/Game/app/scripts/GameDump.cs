using System.Text.Json.Nodes;
using Engine.Scenes;
using Engine.Scripts;
using Engine.Ui;
using Game.Config;
using Game.Shop;

namespace Game.App;

/// <summary>What a script can read of the game.</summary>
internal static class GameDump
{
    public static void AddTo(Dump dump, Scene scene)
    {
        dump.Add("tick", () => scene.Clock.Tick);
        dump.Add("state", () => Only<BaseApplication>.Instance?.CurGameState is null ? "Loading" : BaseApplication.BaseSingleton.CurStateEnum.ToString());
        dump.Add("flow", () => GlobalVars.CurAppFlow.ToString());
        dump.Add("windows", () => Windows(scene));
        dump.Add("profile", Profile);
        Features.ForEach(feature => feature.AddTo(dump));
    }

    private static JsonObject Windows(Scene scene)
    {
        var all = new JsonObject();
        if (Only<UIWindowManager>.Instance is not { } manager)
        {
            return all;
        }

        var reachable = new List<Node>();
        scene.Touches.CollectReachable(reachable);
        foreach (UIWindow window in manager.Windows.Where(window => window.Visible))
        {
            all[window.prefabName] = new JsonObject
            {
                ["state"] = window.uiWindowState.ToString(),
                ["buttons"] = new JsonArray([.. reachable.Where(button => UIToolkits.FindWindow(button) == window.UIObject).Select(button => (JsonNode)button.Name)]),
                ["texts"] = Texts(window),
            };
        }

        return all;
    }

    private static JsonArray Texts(UIWindow window)
    {
        List<Label> labels = window.UIObject.AllBelow<Label>();
        return new JsonArray([.. labels.Where(label => label.Running && label.Text.Length > 0).Select(label => (JsonNode)label.Text)]);
    }

    private static JsonObject Profile()
    {
        LocalUser user = LocalUser.Current;
        return new JsonObject
        {
            ["name"] = user.DisplayName,
            ["stage"] = user.StageAvailableCount,
            ["finished"] = user.FinishedStageCount,
            ["stars"] = user.TotalStar,
            ["coins"] = user.Coins,
            ["hearts"] = HeartManager.HeartCount,
            ["petPoints"] = user.PetPoint,
        };
    }
}
