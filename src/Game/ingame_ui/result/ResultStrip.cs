using Game.App;
using Game.Booking;
using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Rewards;
using Game.Social;

namespace Game.IngameUi;

/// <summary>The window that stands below a result: the festival's progress, the beginner's gift box or the ranks of friends.</summary>
internal static class ResultStrip
{
    public static UIWindow? For(StageOutcome outcome) => outcome switch
    {
        { Festival: FestivalType.Halloween } => Windows.Get<UIHalloweenProgress>(),

        // Ranks and gift box would be those of the last stage on the map.
        { Festival: not null } or { IsRiddle: true } => null,
        _ when UIGiftGuide.IsUnfinished => Windows.Get<UIGiftGuide>(),
        { Stage: <= GiftBox.LastStage } when GameEnviroment.Instance.OpenGiftGuide && GiftBox.IsForPlayer && !GiftBox.IsSkipped => Windows.Get<UIGiftGuide>(),
        _ => CloudStore.IsOnline ? Windows.Get<UIRankBottom>() : null,
    };
}
