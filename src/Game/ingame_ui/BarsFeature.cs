using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Play;

namespace Game.IngameUi;

/// <summary>What scripts can read of the two bars of a stage: what they show, which may lag behind the board.</summary>
internal sealed class BarsFeature : Feature
{
    public override string? Moving => StageTry.Current is null ? null : Head.IsBusy ? "the head bar" : Bottom.IsBusy ? "an item" : null;

    private static HeadBar Head => HeadBar.Current;

    private static UIGameBottom Bottom => Windows.Get<UIGameBottom>();

    public override void AddTo(Dump dump)
    {
        dump.Add("head", () => StageTry.Current is null ? "none" : DescribeHead());
        dump.Add("bottom", () => StageTry.Current is null ? "none" : DescribeBottom());
    }

    private static JsonObject DescribeHead() => new()
    {
        ["shown"] = Head.Visible,
        ["steps"] = Head.Steps.Shown,
        ["hurries"] = Head.Steps.Hurries,
        ["goals"] = new JsonArray([.. Head.Goals.Counters.Where(counter => counter.HasGoal).Select(counter => (JsonNode)counter.Text)]),
        ["score"] = Head.Roll.Written,
        ["stars"] = (Head as UIGameHead)?.Score.LitStars ?? 0,
        ["stepOffer"] = Head.UIObject.Find("+1StepBtn") is { ActiveInTree: true },
        ["coinOffer"] = Head.UIObject.Find("VideoADBtn") is { ActiveInTree: true },
    };

    private static JsonObject DescribeBottom()
    {
        var bar = new JsonObject { ["aiming"] = Bottom.IsItemShown, ["says"] = Bottom.Saying is { Length: > 0 } key ? key : "none" };
        foreach (ItemButton button in Bottom.Buttons)
        {
            bar[$"{button.Item}"["ItemInGame_".Length..]] = !button.Node.Active ? "locked" : new JsonObject
            {
                ["count"] = button.Count,
                ["badge"] = button.Badge.Length > 0 ? button.Badge : "none",
                ["glows"] = button.Glows,
            };
        }

        return bar;
    }
}
