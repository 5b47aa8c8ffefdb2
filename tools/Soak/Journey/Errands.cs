using Engine.Scenes;
using Game;
using Game.Events;
using Game.IngameUi;
using Game.Map;
using Game.Modes;
using Game.Rewards;
using Game.Shop;

namespace Tools.Soak;

/// <summary>What the traveller does on a free map: the first that is due. When none is, the visit is over.</summary>
internal static class Errands
{
    public static Errand Pet { get; } = OnHud("MyInfoBtn", _ => Prospects.PetToFeed is not null || Prospects.WantsSecretPet) with { TimesAVisit = 12 };

    public static Errand MissionStage { get; } = OnHud("MissionBtn", _ => Prospects.HasMissionBehind && HeartManager.CanUseHeart()) with { TimesAVisit = 8 };

    /// <summary>A run of the challenge, even without a ticket. A lost stage is reason enough to leave the road for it.</summary>
    public static Errand MissionRun { get; } = OnHud("ChallengeBtn", mind => Prospects.HasMissionInChallenge && mind.HasJustLost) with { TimesAVisit = 1 };

    public static Errand NewestStage { get; } = OnMap(NewestPoint, _ => !Journey.IsAtClosedGate && Prospects.HasHeart);

    public static Errand[] InOrder { get; } =
    [
        OnHud("DailyRewardBtn", _ => SignIn.IsDue),
        OnHud("MissionBtn", _ => Prospects.HasMissionDone),
        OnHud("MainBtn", _ => Prospects.HasAchievement),
        OnHud("LuckyDrawBtn", _ => LuckyWheel.Tickets > 0),
        OnHud("PiggyBtn", _ => Prospects.HasFreePiggy),
        OnHud("VideoADBtn", mind => mind.LikesVideos),
        Pet,
        OnMap(area => area.Node.Find("Blocker1")!, _ => Journey.IsAtClosedGate) with { TimesAVisit = 1 },
        MissionRun,
        OnHud("HalloweenBtn", _ => Prospects.FestivalToPlay is not null),
        OnHud("ChristmasBtn", _ => Prospects.FestivalToPlay is not null),
        OnHud("RiddleBtn", _ => Prospects.RiddleToVisit is not null),
        MissionStage,
        NewestStage,
        OnHud("ChallengeBtn", _ => ChallengeManager.Tickets > 0),

        // One last try, which shows what is offered to somebody without hearts.
        OnMap(NewestPoint, _ => !Journey.IsAtClosedGate) with { TimesAVisit = 1 },
    ];

    /// <summary>The HUD's menu is no window, and is opened only for the achievements.</summary>
    public static string? InOpenMenu() =>
        Only<HudManager>.Instance is { IsMainMuneShowingExtend: true } ? Finger.Press(HudButton(Prospects.HasAchievement ? "ArchivementBtn" : "MainBtn")) : null;

    private static Node? HudButton(string name) => HudManager.Instance.GetHudTransform(name);

    private static Node NewestPoint(LoadedArea area) => area.PointOf(Journey.Newest);

    /// <summary>Due only while its board is switched on, though a window may keep the whole HUD away.</summary>
    private static Errand OnHud(string button, Func<Mind, bool> isDue) =>
        new(mind => isDue(mind) && HudButton(button)?.Parent is { Active: true }, () => HudButton(button));

    /// <summary>In the newest area. A mission may have led back into an earlier one.</summary>
    private static Errand OnMap(Func<LoadedArea, Node> place, Func<Mind, bool> isDue)
    {
        return new(isDue, Place) { Approach = () => Place() is { } near ? Finger.ScrollMapTo(near) : Finger.Press(Portal()) ?? Finger.ScrollMapTo(Portal()) };

        Node? Place() => MapController.Instance.Area is var area && area.Holds(Journey.Newest) ? place(area) : null;

        static Node Portal() => MapController.Instance.Area.Node.Find("PortalToNextArea")!;
    }
}
