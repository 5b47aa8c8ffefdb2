using System.Collections;
using Engine.Scenes;
using Engine.Scripts;
using Engine.Touch;
using Foundation;
using Game.App;
using Game.Events;
using Game.IngameUi;
using Game.Modes;
using Game.Play;
using Game.Rewards;
using Game.Shop;
using Game.Social;

namespace Game.Map;

/// <summary>Knows what a finger presses next to come from the title or the map into a stage. It follows lessons and declines all offers.</summary>
public static class MapHand
{
    /// <summary>The way ends on the map.</summary>
    public const int NoStage = -1;

    private const double Patience = 30;

    /// <summary>The stage is on its way, or a window says why not.</summary>
    public static bool HasEntered => Windows.Front is UINoMoreHearts or UIMessageBox
        || (GlobalVars.IsInStage && StageTry.Current is { End.IsDecided: false });

    /// <summary>Nothing covers the map, and nothing waits to.</summary>
    public static bool IsOnFreeMap => Only<MapController>.Instance is { TakesInput: true, Scroll.IsThere: true } && !MapPopManager.HasMapPopWindow();

    /// <summary>None while there is only waiting.</summary>
    /// <param name="stage">In view on the map; 0 for the newest; or <see cref="NoStage"/>.</param>
    public static Node? NextButton(int stage)
    {
        if (GlobalVars.IsLoading || Only<UIWindowManager>.Instance is not { } windows)
        {
            return null;
        }

        if (LessonWindow.Current?.Awaited is { } taught)
        {
            return taught;
        }

        if (Windows.Shown<UIPrivacyPolicy>() is { } terms)
        {
            return terms.GetChild("ButtonAccept");
        }

        if (Windows.Shown<UIGiftGuide>()?.Awaited is { } gift)
        {
            return gift;
        }

        if (Windows.Shown<UITimeStage>()?.Awaited is { } box)
        {
            return box;
        }

        bool isAtRiddle = GlobalVars.CurAppFlow == TAppFlow.RiddleScreen;
        if ((Windows.Front ?? windows.GetUIWindow(isAtRiddle ? nameof(UIRiddle) : nameof(UILogin))) is { uiWindowState: UIWindowStateEnum.Show } window)
        {
            return window is UIGift offer ? offer.CloseBtn.Node : window.UIObject.Find(WayOn(window, stage, isAtRiddle));
        }

        if (UIChallengeList.Shown is { } lobby)
        {
            return lobby.GetChild("CancelBtn");
        }

        if (stage == NoStage)
        {
            return null;
        }

        stage = stage > 0 ? stage : Journey.Newest;
        return Only<MapController>.Instance is { TakesInput: true } map && !MapPopManager.HasMapPopWindow() && map.Area.Holds(stage) ? map.Area.PointOf(stage) : null;
    }

    internal static IEnumerator Enter(InputCommands hand, int stage) => PressOn(hand, stage, () => HasEntered, "into the stage");

    internal static IEnumerator EnterMap(InputCommands hand) => PressOn(hand, NoStage, () => IsOnFreeMap, "to the map");

    /// <summary>The name of the button that takes a gift, declines an offer or leads into the stage.</summary>
    private static string WayOn(UIWindow window, int stage, bool isAtRiddle) => window switch
    {
        UILogin => "PlayBtn",
        UIStageInfo when stage != NoStage && !isAtRiddle => "PlayBtn",
        UIComic => "BtSkip",
        UIStory => "Dialog",
        UIUnlockItem or UINewItem or UIUnlockRiddle or UISocialLoginConnect => "OKBtn",
        UIDailyRewards when SignIn.IsDue => "OKBtn",
        UIChallengeReward => "ConfirmBtn",
        UIDevilRewards gift => gift.WayOut,
        UINoticeAlert => "MidBtn",
        UIPiggyClear => "SureBtn",
        UIBlockComplete => "ConfirmBtn",
        UIChasingReward or UICollectionReward => ((EventRewardWindow)window).WayOut,
        UIUnlockPet or UIPetList or UIUserInfo or UIMission or UIActivityDraw => "CancelBtn",
        UIPiggyPush or UIWinningStreak or UIChasingInfo or UICollectionInfo or UIHalloweenPush or UIChristmasPush => "ButtonClose",
        _ => GlobalVars.CurAppFlow == TAppFlow.Map || isAtRiddle ? "CloseBtn" : "",
    };

    private static IEnumerator PressOn(InputCommands hand, int stage, Func<bool> isThere, string goal)
    {
        for (int left = Ticks.FromSeconds(Patience); !isThere(); left--)
        {
            if (left == 0)
            {
                throw new ScriptException($"no way {goal} from {Windows.Front?.prefabName ?? $"{GlobalVars.CurAppFlow}"}");
            }

            Reach reach = Windows.State is not null && NextButton(stage) is { } button ? button.Scene.Touches.ReachOf(button) : default;
            for (IEnumerator? tap = reach.Possible ? hand.Tap(reach.Point) : null; tap?.MoveNext() == true;)
            {
                yield return null;
            }

            yield return null;
        }
    }
}
