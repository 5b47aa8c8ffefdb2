using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Rewards;

namespace Game.IngameUi;

/// <summary>The window that stands below a result: the festival's progress, the beginner's gift box or the ranks of friends.</summary>
internal static class ResultStrip
{
    public const string Ranks = "UIRankBottom";

    /// <summary>None where there is none, or its feature isn't there.</summary>
    public static UIWindow? For(StageOutcome outcome) => Windows.Find(NameFor(outcome));

    private static string? NameFor(StageOutcome outcome) => outcome switch
    {
        { Festival: FestivalType.Halloween } => "UIHalloweenProgress",

        // Ranks and gift box would be those of the last stage on the map.
        { Festival: not null } or { IsRiddle: true } => null,
        _ when UIGiftGuide.IsUnfinished => nameof(UIGiftGuide),
        { Stage: <= GiftBox.LastStage } when GameEnviroment.Instance.OpenGiftGuide && GiftBox.IsForPlayer => nameof(UIGiftGuide),
        _ => CloudStore.IsOnline ? Ranks : null,
    };
}
