using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;

namespace Game.Rewards;

/// <summary>The beginner's presents.</summary>
internal sealed class GiftBoxFeature : Feature
{
    public override string? Moving => Windows.Existing<UIGiftGuide>() is { IsMoving: true } ? "the gift box" : null;

    public override void AddTo(Dump dump) => dump.Add("giftBox", () => new JsonObject
    {
        ["stage"] = GiftBox.Stage,
        ["due"] = GiftBox.IsDue,
        ["newStage"] = GiftBox.HasNewStage,
    });
}
