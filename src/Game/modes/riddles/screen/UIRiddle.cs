using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Map;
using Game.Shop;
using static Game.Modes.RiddleManager;

namespace Game.Modes;

/// <summary>
/// The screen of one riddle, in the map's place: its three stages and its box. It follows the riddle by itself,
/// so nothing that changes one has to tell it.
/// </summary>
public sealed class UIRiddle : UIWindow
{
    private static readonly Saved<bool> HasGuided = new("UIRiddleFirstPassStage", false);

    private Node Heading => field ??= GetChild();

    private RiddleScene _scene = null!;
    private UIRiddleBottom _uiBottom = null!;

    /// <summary>The stage whose first win is still to be celebrated.</summary>
    private (int Riddle, int SubLevel)? _passedLevel;

    /// <summary>The hand is to show the player's first box, until that is set going.</summary>
    private bool _guidesToBox;

    public override BackKey BackKey => BackKey.Screen;

    public bool IsPassing => Visible && _scene.IsPassing;

    private static RiddleManager Riddles => RiddleManager.Instance!;

    public override UIWindowManager.Anchor GetDefaultAnchor() => UIWindowManager.Anchor.Top;

    public override void OnCreate()
    {
        _scene = new RiddleScene(UIObject);
        _uiBottom = Windows.Get<UIRiddleBottom>();
        for (int number = 1; number <= LEVEL_NUM; number++)
        {
            int subLevel = number;
            AddButtonClick($"Stage{number}Btn", () => OnStageBtn(subLevel));
            AddButtonClick($"Passed{number}", () => OnStageBtn(subLevel));
        }

        AddButtonClick("OpenBoxBtn", OnOpenBox);
        AddButtonClick("GetRewardBtn", OnGetReward);
        AddButtonClick("ReduceTimeBtn", () => Windows.OpenOver<UIRiddleReduceTime>());
        AddButtonClick("CloseBtn", Close);
    }

    /// <summary>On a taller screen the head stays at the top, and the island in the middle.</summary>
    public override void OnScreenChanged()
    {
        float scale = FitToHeight(this);
        GetChild("Middle").LocalPositionY(-UIObject.Scene.Services.Screen.Size.Y / scale / 2);
    }

    public override void OnShow()
    {
        if (RiddleManager.Instance is null)
        {
            Log.Error("RiddleManager.Singleton == null");
            HideWindow(false);
            return;
        }

        bool overMap = GlobalVars.CurAppFlow == TAppFlow.Map;
        GlobalVars.CurAppFlow = TAppFlow.RiddleScreen;

        // The map is seen until the sky has covered it.
        GlobalVars.cameraMap?.Active = overMap;
        GlobalVars.Sounds?.PlayMusic("MapMusic");
        MapController.Instance.OpenFog(false, false);
        HudManager.Instance.HideAllItem(false);
        _uiBottom.ShowWindow();

        // A manager is replaced with the account, so it is asked each time.
        Riddles.OnPassCurrentLevel = subLevel => _passedLevel = (Riddles.CurStageNum, subLevel);
        _scene.Begin(Riddles.Current.Status, _passedLevel is (int riddle, int passed) && riddle == Riddles.CurStageNum ? passed : null);
        _passedLevel = null;
        Refresh();
    }

    public override void OnShowEffectPlayOver()
    {
        base.OnShowEffectPlayOver();
        GlobalVars.cameraMap?.Active = GlobalVars.CurAppFlow == TAppFlow.Map;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (GlobalVars.CurAppFlow != TAppFlow.RiddleScreen || RiddleManager.Instance?.Current is not { } riddle)
        {
            return;
        }

        if (riddle.Status != _scene.Shown)
        {
            Refresh();
        }

        bool isCovered = Windows.Front is not null;
        _scene.ShowTime(riddle.SecondsLeft, riddle.TotalSeconds);
        _scene.RefreshButtonState(isAllowed: !isCovered && !Windows.IsVisible<UIFTUE>(), _guidesToBox);
        _uiBottom.ShowDark(isCovered);

        // The HUD's counters come down where it stands.
        Heading.Active = !isCovered;
    }

    /// <summary>It also goes for a stage, which has set its own flow by then.</summary>
    public override void OnHide()
    {
        _guidesToBox = false;
        _uiBottom.HideWindow(true);
        if (GlobalVars.CurAppFlow == TAppFlow.RiddleScreen)
        {
            GlobalVars.EnterToMapStep1();
            HudManager.Instance.ShowMapItems();
        }
    }

    public void Refresh()
    {
        RiddleStatus status = Riddles.Current.Status;
        _scene.Show(status);
        _uiBottom.Refresh(status);
        _guidesToBox = status.State == LevelState.CAN_OPEN && (_guidesToBox || !HasGuided.Value);
        if (_guidesToBox)
        {
            HasGuided.Value = true;
        }
    }

    /// <summary>Makes a window of the riddle's screen small enough for a low screen.</summary>
    /// <returns>Its scale.</returns>
    internal static float FitToHeight(UIWindow window)
    {
        float scale = ScaleOn(window.UIObject.Scene.Services.Screen);
        window.UIObject.Scale = new Vector3(scale);
        return scale;
    }

    internal static float ScaleOn(DesignScreen screen) => Math.Min(screen.Size.Y / DesignScreen.DrawnHeight, 1);

    private static void OnStageBtn(int subLevel)
    {
        Riddles.EnterSubLevel(subLevel);
        if (HeartManager.CanEnterStage())
        {
            Windows.State!.PopUpStageInfo();
        }
        else
        {
            UINoMoreHearts.PopUp();
        }
    }

    private static void OnGetReward()
    {
        GlobalVars.Sounds?.PlaySound("RiddleBoxOpened");
        Windows.OpenOver<UIUnlockItem>(box => box.SetRewards(Riddles.GetNextBoxRewards()));
    }

    private void OnOpenBox()
    {
        if (Riddles.OpenCurrentBox())
        {
            GlobalVars.Sounds?.PlaySound("RiddleBoxStarted");
            Refresh();
        }
    }
}
