using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Config;

namespace Game.Editor;

/// <summary>Lets a script read the developer's switches, and those values of the tools that no other feature shows.</summary>
public sealed class DeveloperFeature : Feature
{
    public override void AddTo(Dump dump) => dump.Add("switches", static () => new JsonObject
    {
        ["openDevMode"] = GameEnviroment.Instance.OpenDevModeOnMobile,
        ["developerMode"] = GlobalVars.DeveloperMode,
        ["autoJumpStage"] = GlobalVars.AutoJumpStage,
        ["useFTUE"] = GlobalVars.UseFTUE,
        ["useRewardCode"] = GameEnviroment.Instance.UseRewardCode,
        ["testAD"] = GameEnviroment.Instance.TestAD,
        ["testGroup"] = GlobalVars.ABTest,
        ["adSpace"] = GlobalVars.ShowFullScreenADInterval,
        ["payScore"] = LocalUser.Current.PayScore,
    });
}
