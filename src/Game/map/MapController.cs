using System.Numerics;
using Engine.Cameras;
using Engine.Scenes;
using Foundation;
using Game.App;
using Game.BoardView;
using Game.Cloud;
using Game.Config;
using Game.IngameUi;
using Game.Modes;
using Game.Shop;

namespace Game.Map;

/// <summary>
/// The level map, as the rest of the game knows it. It lives as long as the game and holds one area at a time;
/// the work is done by its parts.
/// </summary>
public partial class MapController
{
    private readonly MapFog _fog = new();
    private readonly Daybreak _daybreak = new();

    protected MapController()
    {
        Only<MapController>.Set(this);
        Root = ResourceManager.Singleton.Create("StartObjects/Map3D", BaseApplication.BaseSingleton.Scene.Root)!;
        Scroll = new MapScroll(this);
        Head = new PlayerHead(this);
        Walk = new HeadWalk(this);
        Arrival = new Arrival(this);
        Opening = new AreaOpening(this);
        Flash = new GateFlash(this);
        CloudLoginManager.Instance?.OnDownloadHead += RefreshMySocialHead;
        CloudLoginManager.Instance?.OnDownloadDataFromServer += OnDownloadDataFromServer;
    }

    /// <summary>What the head is busy with. While it is, the map takes no finger and shows no window.</summary>
    public enum MoveFlow
    {
        None,
        MoveToStage,
        MoveToBlocker,
        MoveToPortal,
        StartMapFtue,
        FlyBird,
    }

    public enum BlockerState
    {
        UnReached,
        Available,
        Passed,
    }

    /// <summary>It is made when the map is first entered, which for a new player is after a stage.</summary>
    public static MapController Instance => Only<MapController>.Needed;

    public int CurrentMapIndex => Area.Index;

    public MoveFlow HeadMoveFlow { get; internal set; }

    /// <summary>The map is the player's screen.</summary>
    public bool bActive { get; private set; }

    /// <summary>A tap, a drag and the wheel reach it now.</summary>
    public bool TakesInput =>
        GlobalVars.CurAppFlow != TAppFlow.RiddleScreen
        && bActive && !IsBusy && !GlobalVars.IsLoading && !IsCovered && UIFTUENew.Running is null && !CameraEffectManager.Singleton.Blured;

    /// <summary>It does something by itself, or is about to.</summary>
    public bool IsBusy => HeadMoveFlow != MoveFlow.None || Scroll.HasErrand || Journey.OwesAShow;

    /// <summary>
    /// A window is about to open by itself. While the head still walks, there is time to read a notice first; but through
    /// a gate it walks up to where notices stand.
    /// </summary>
    public bool KeepsNewsBack => bActive && (Walk.IsRunning
        ? HeadMoveFlow == MoveFlow.MoveToPortal
        : HeadMoveFlow != MoveFlow.None || Scroll.HasErrand || Area.Chase.IsGrowing || MapPopManager.HasMapPopWindow() || MapUI.OwesAnEnd);

    /// <summary>Under a pop-up or a video nothing goes on, nor while a window that the player has asked for awaits the login: it would open over any other.</summary>
    private static bool IsCovered => Windows.Front is not null || Windows.IsVisible<UIVideo>() || Windows.IsVisible<UIConnectWaitting>();

    public Node Root { get; }

    public LoadedArea Area { get; private set; } = null!;

    public MapScroll Scroll { get; }

    /// <summary>From a point to where the head stands on it.</summary>
    public Vector3 HeadOffset { get; protected init; }

    internal MapUI MapUI { get; } = MapUI.Create();

    /// <summary>The boards of all areas, by stage or gate.</summary>
    internal Dictionary<int, LevelRewards> Rewards { get; } = LevelRewards.LoadLevelReward();

    internal PlayerHead Head { get; }

    internal HeadWalk Walk { get; }

    internal Arrival Arrival { get; }

    internal AreaOpening Opening { get; }

    internal GateFlash Flash { get; }

    public void Init()
    {
        GlobalVars.cameraMap = Root.GetBelow<Camera>()!.Node;
        OnInit();
        ChangeMapArea(MapAreas.IndexOf(Journey.Newest), bforce: true);
    }

    /// <summary>Whether a gate stands behind this stage.</summary>
    public static bool IsBlockerLevel(int buttonStageNum) => CapsConfig.IsNextToBlocker(buttonStageNum);

    public int GetMapAreaIndex(int stage) => MapAreas.IndexOf(stage);

    /// <summary>Within the stage's own area, whichever is loaded.</summary>
    public int GetIndexFromStageNum(int num) => num - MapAreas.FirstStageOf(MapAreas.IndexOf(num));

    public int GetStageNumFromIndex(int index) => Area.FirstStage + index;

    /// <summary>Whether the newest stage begins an area that has a story.</summary>
    public bool IsAreaFirstStage() => MapAreas.OpensWithStory(Journey.Newest);

    /// <param name="bforce">Also if it is loaded already.</param>
    public void ChangeMapArea(int index, bool bforce)
    {
        if (index < 0 || index >= MapAreas.Count)
        {
            Log.Info($"地图超出最大数：{index}");
            return;
        }

        LoadedArea? old = Area;
        if ((index == old?.Index && !bforce) || LoadedArea.Load(this, index) is not { } area)
        {
            return;
        }

        Area = area;
        old?.Unload();
        Walk.Drop();
        _fog.Tint(index);
        area.Refresh();
        Scroll.Enter(index, atEnd: index < old?.Index);

        // Who comes from another area begins at its edge. Otherwise, and before a walk, the view is on the head.
        Head.Place(isSeen: index == (old?.Index ?? index) || Journey.OwesAShow);
        OnChangeMapArea(index);
    }

    /// <summary>A stage has been left.</summary>
    public void Show()
    {
        ShowMapObj();
        ActiveMap();
        OpenFog(true, true);
    }

    public void ActiveMap()
    {
        if (bActive)
        {
            return;
        }

        bActive = true;
        CameraEffectManager.Singleton.EndBlurRapid();
        HudManager.Instance.ShowMapItems();
        if (GlobalVars.VersionUp)
        {
            Journey.OpenAddedStages();
        }

        Area.Refresh();
        Opening.HideAreaStages();
        MapPopManager.OnArrival();
        MapUI.QueueUnseenNews(Rewards.GetValueOrDefault(RewardBoard.LastPaid));
        if (Journey.OwesAShow)
        {
            Walk.GetReady();
        }
        else
        {
            Arrival.ComeBack();
        }
    }

    public void DeActiveMap()
    {
        if (bActive)
        {
            bActive = false;
            Walk.Drop();
            Scroll.Stop();
            SetStageHelp(false);
        }
    }

    public void ShowMapObj() => Root.Active = true;

    public void HideMapObj() => Root.Active = false;

    public void OpenFog(bool open, bool playAnim) => _fog.Open(open, playAnim);

    /// <summary>Scrolls to a stage, through the loading screen if it lies in another area.</summary>
    /// <param name="callback">Runs when the camera is there. Until then the map takes no finger.</param>
    public void MoveToStage(int stageNum, Action? callback) => Scroll.MoveToStage(stageNum, callback);

    /// <summary>Shows the way to a stage, and then opens its window.</summary>
    public void LeadToStage(int stageNum) => MoveToStage(stageNum, () => ClickStage(stageNum));

    public void TryMoveToArrivedStage()
    {
        if (Area.Holds(Journey.Newest))
        {
            MoveToStage(Journey.Newest, null);
        }
    }

    public void CameraMoveTo(Vector3 pos, bool bLerp) => Scroll.MoveTo(pos.Z, atOnce: !bLerp);

    /// <summary>A point was tapped; 0 stands for the newest.</summary>
    public void OnStageClicked(int stageNum)
    {
        int stage = GlobalVars.CurStageNum = stageNum > 0 ? stageNum : Journey.Newest;
        if (OpenStage(stage))
        {
            MoveToStage(stage, null);
        }
    }

    /// <summary>A window leads to a stage, in whichever area.</summary>
    public void ClickStage(int stageNumber)
    {
        ChangeMapArea(MapAreas.IndexOf(stageNumber), false);
        if (OpenStage(stageNumber))
        {
            CameraMoveTo(Area.PointOf(stageNumber).WorldPosition, bLerp: true);
        }
    }

    public void OnRiddleClicked(int riddleNumber) => RiddleMarkers.OnRiddleClicked(riddleNumber);

    public void RefreshMapStages() => Area.Refresh();

    /// <summary>A stage of another area has no point to draw.</summary>
    public void RefreshStage(int stageNum) => Area.Points.RefreshStage(stageNum);

    public void SetStageHelp(bool vis) => Area.Points.SetStageHelp(vis);

    public void RefreshChasingIcon() => Area.Chase.RefreshChasingIcon();

    public void PlayChasingBox() => Area.Chase.PlayChasingBox();

    public void PlayChasingKey() => Area.Chase.PlayChasingKey();

    public void HideAreaStages() => Opening.HideAreaStages();

    public void RefreshMyHead() => Head.Place();

    /// <summary>A login has ended, be it under the player's finger. View and head only move for progress that it has brought.</summary>
    public void OnDownloadDataFromServer()
    {
        bool isMoved = HeadMoveFlow == MoveFlow.None && CloudLoginManager.Instance!.GetNewProgress;
        Journey.IsWalkDue |= isMoved && IsHeadStopInBlocker();
        RefreshMapStages();
        HideAreaStages();
        if (isMoved)
        {
            RefreshMyHead();
        }
        else
        {
            Head.RefreshPicture();
        }
    }

    public void RefreshMySocialHead() => Head.RefreshPicture();

    public void HeadMoveToStage(int stageNum) => Walk.Start(stageNum);

    public bool IsMoving() => Walk.IsRunning;

    /// <summary>A guided lesson that is due begins with the next frame.</summary>
    public void StartMapFtue() => Arrival.StartMapFtue();

    /// <summary>The area's story is told.</summary>
    public void BirdFly() => Opening.BirdFly();

    public bool IsHeadStopInBlocker() => Area.Holds(Journey.Newest) && Journey.IsAtClosedGate;

    public void RefreshBlocker() => Area.Gates.RefreshBlocker();

    public void RefreshPortals() => Area.Portals.RefreshPortals();

    /// <summary>Opens the gate at which the player stands, and books all that comes with it. Without one nothing happens.</summary>
    public void UnlockBlocker() => Flash.UnlockBlocker();

    /// <summary>Once a frame, while the map is the screen.</summary>
    public void Update()
    {
        if (GlobalVars.IsLoading || IsCovered)
        {
            return;
        }

        _daybreak.Update();
        OnUpdate();
        Arrival.PopMapFtue();

        // A lesson that came with an arrival may wait for the window that ends it.
        bool listens = Windows.IsVisible<UIFTUE>() && HeadMoveFlow == MoveFlow.None;
        if (listens || Windows.IsVisible<UIChallengeList>() || Opening.UpdateFlight())
        {
            return;
        }

        Scroll.Update();
        if (Windows.IsVisible<UIFTUENew>() || Flash.UpdateBlocker() || Walk.Update() || Arrival.Update())
        {
            return;
        }

        if (!MapUI.ShowMissedEnd(HeadMoveFlow) && !Opening.ShowMapStory() && !Walk.StartIfDue() && !Scroll.FinishErrand() && !_daybreak.IsNear && !Area.Chase.IsGrowing)
        {
            MapUI.CheckPopUpWindow(HeadMoveFlow);
        }
    }

    /// <summary>While the map moves by itself, the back key and the HUD rest.</summary>
    internal static void Lock(bool locked)
    {
        GlobalVars.LockBackButton = locked;
        if (locked)
        {
            HudManager.Instance.HideCollider();
        }
        else
        {
            HudManager.Instance.OpenCollider();
        }
    }

    /// <summary>Who has no heart, but then gets one, is led into this stage as well.</summary>
    private static bool OpenStage(int stage)
    {
        GlobalVars.Sounds?.PlaySound("Button");
        if (!HeartManager.CanUseHeart())
        {
            UINoMoreHearts.PopUp(stage);
            return false;
        }

        GlobalVars.CurStageNum = stage;
        Windows.State?.PopUpStageInfo();
        return true;
    }
}
