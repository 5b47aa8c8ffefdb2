using System.Text.Json.Nodes;
using Engine.Scripts;
using Foundation;
using Game.App;
using Game.Config;

namespace Game.Map;

/// <summary>The comic, the stories of the areas and the scenes around stages.</summary>
internal sealed class StoryFeature : Feature
{
    public override string? Moving => Shown<UIStory>() is { Board.IsTyping: true } ? "the story" : null;

    public override void AddTo(Dump dump) => dump.Add("story", () => new JsonObject
    {
        ["line"] = Shown<UIStory>()?.Board.Speech.Line ?? "",
    });

    public override void Check(ConfigCheck check)
    {
        for (int area = 1; area <= MapAreas.Count; area++)
        {
            check.That(CapsConfig.AreaTips.Exists(line => line.BlockStage == area), $"AreaTip: area {area} has no story");
        }

        foreach (StoryData line in CapsConfig.AreaTips)
        {
            check.Picture("AreaTip", line.Img);
            check.Picture("AreaTip", StoryBoard.ClueOf(line.BlockStage));
            check.Text("AreaTip", line.Content);
        }
    }

    private static T? Shown<T>()
        where T : UIWindow => Only<UIWindowManager>.Instance?.GetUIWindowIfExist<T>() is { Visible: true } window ? window : null;
}
