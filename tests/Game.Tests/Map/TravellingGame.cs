using Engine.Device;
using Engine.Scenes;
using Engine.Touch;
using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Map;
using Game.Modes;
using Game.Play;
using Game.Shop;
using Game.Tests.Result;

namespace Game.Tests.Map;

/// <summary>A game on the map, whose wins are made up.</summary>
public abstract class TravellingGame : BookedGame
{
    protected static MapController Map => MapController.Instance;

    /// <summary>The windows that the map has opened by itself, in their order.</summary>
    protected List<string> Shown { get; } = [];

    /// <summary>Starts on a quiet map, as a player with three stars on all stages before this one who needs no guided lesson.</summary>
    protected void StartOnMap(int newest)
    {
        DB.Open(Folder);
        DB.SetInt("StageAvailableCount", newest);
        DB.SetInt("FinishedStageCount", newest - 1);
        DB.SetInt($"FtueType_{(int)FtueType.Map}", 1000);
        DB.SetIntArray("StageStars", [.. Enumerable.Repeat(3, newest - 1)]);
        Resume();
        Settle();
    }

    /// <summary>Starts with the save that there is, and leaves the title.</summary>
    protected void Resume()
    {
        Start();
        PlayUntil("UILogin");
        for (int stage = 1; stage <= CapsConfig.TotalStageCount; stage++)
        {
            ScriptedStages.Replace(stage, "trials/one-move", null);
        }

        MapPopManager.ClearMapPopWindow();
        Click("UILogin", "PlayBtn");
        PlayUntil(() => Only<MapController>.Instance is not null);
    }

    /// <summary>Leaves the map, books a win, and comes back.</summary>
    protected static void Win(int stage)
    {
        GlobalVars.CurAppFlow = TAppFlow.GameMode_Normal;
        GlobalVars.EnterGame();
        Book(stage);
        GlobalVars.EnterToMapStep1();
    }

    /// <summary>Lets the map do all that it has to. Gates are opened, rewards taken, stories read, and all else is closed.</summary>
    protected void Settle(Func<bool>? until = null) => PlayUntil(() =>
    {
        if (until?.Invoke() == true)
        {
            return true;
        }

        if (Windows.Front is { uiWindowState: UIWindowStateEnum.Show } window)
        {
            Answer(window);
        }
        else if (UIChallengeList.Shown is { } lobby && !GlobalVars.IsLoading)
        {
            lobby.OnBackKey();
        }
        else if (WindowManager.IsVisible("UIFTUE"))
        {
            Windows.Get<UIFTUE>().FinishFtue();
        }

        return until is null && !GlobalVars.IsLoading && Map.TakesInput && !MapPopManager.HasMapPopWindow() && Map.Scroll.IsThere;
    });

    /// <summary>Taps it if a finger could, and tells whether.</summary>
    protected bool Tap(Node node)
    {
        Reach reach = Scene.Touches.ReachOf(node);
        if (reach.Possible)
        {
            Finger(InputKind.Press, reach.Point);
            Finger(InputKind.Release, reach.Point);
        }

        return reach.Possible;
    }

    /// <summary>Without the tickets, which come with the goat and with each day.</summary>
    protected static int Goods() => Enum.GetValues<PurchasedItem>()
        .Where(item => item is not (PurchasedItem.None or PurchasedItem.Item_Challenge))
        .Sum(item => Owned(item));

    private void Answer(UIWindow window)
    {
        string name = window.prefabName is "UIStageInfo" ? $"UIStageInfo {GlobalVars.CurStageNum}" : window.prefabName;
        if (Shown.LastOrDefault() != name)
        {
            Shown.Add(name);
        }

        if (window.prefabName switch { "UIStory" => "Dialog", "UIUnlockItem" => "OKBtn", "UIBlockComplete" => "ConfirmBtn", _ => null } is { } button)
        {
            Tap(window.GetChild(button));
        }
        else
        {
            Windows.CloseFront();
        }
    }
}
