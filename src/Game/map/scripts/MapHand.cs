using System.Collections;
using Engine.Scenes;
using Engine.Scripts;
using Engine.Touch;
using Foundation;
using Game.App;
using Game.IngameUi;
using Game.Play;

namespace Game.Map;

/// <summary>Knows what a finger presses next to come from the title or the map into a stage. It follows lessons and declines all offers.</summary>
public static class MapHand
{
    private const double Patience = 30;

    /// <summary>The stage is on its way, or a window says why not.</summary>
    public static bool HasEntered => Windows.Front?.prefabName is "UINoMoreHearts" or "UIMessageBox"
        || (GlobalVars.IsInStage && StageTry.Current is { End.IsDecided: false });

    /// <summary>None while there is only waiting.</summary>
    /// <param name="stage">In view on the map; 0 for the newest.</param>
    public static Node? NextButton(int stage)
    {
        if (GlobalVars.IsLoading || Only<UIWindowManager>.Instance is not { } windows)
        {
            return null;
        }

        if ((UIFTUENew.Running?.Awaited ?? windows.GetUIWindowIfExist<UIFTUE>()?.Awaited) is { } taught)
        {
            return taught;
        }

        if ((Windows.Front ?? windows.GetUIWindow(nameof(UILogin))) is { uiWindowState: UIWindowStateEnum.Show } window)
        {
            return window.UIObject.Find(window.prefabName switch
            {
                nameof(UILogin) or "UIStageInfo" => "PlayBtn",
                nameof(UIComic) => "BtSkip",
                nameof(UIStory) => "Dialog",
                "UIUnlockItem" => "OKBtn",
                _ => GlobalVars.CurAppFlow == TAppFlow.Map ? "CloseBtn" : "",
            });
        }

        stage = stage > 0 ? stage : Journey.Newest;
        return MapController.Instance is { TakesInput: true } map && !MapPopManager.HasMapPopWindow() && map.Area.Holds(stage) ? map.Area.PointOf(stage) : null;
    }

    internal static IEnumerator Enter(InputCommands hand, int stage)
    {
        for (int left = Ticks.FromSeconds(Patience); !HasEntered; left--)
        {
            if (left == 0)
            {
                throw new ScriptException($"no way into the stage from {Windows.Front?.prefabName ?? $"{GlobalVars.CurAppFlow}"}");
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
