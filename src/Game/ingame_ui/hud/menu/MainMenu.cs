using System.Numerics;
using Engine.Ui;
using Game.App;
using Game.Board;
using Game.BoardView;
using Game.Config;
using Game.Editor;
using Game.Events;
using Game.Map;
using Game.Play;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>The button in the corner and what opens from it: the pause of a stage, and the way to bag and settings on the map.</summary>
internal sealed class MainMenu
{
    /// <summary>From the next stage on the open menu shows an advertisement.</summary>
    private const int LastStageWithoutAd = 40;

    /// <summary>What would stick out behind the open menu.</summary>
    private static readonly string[] PlacesOfBoards = ["LeftMenu", "RightMenu", "BottomMenu", "WinningPlace"];

    private static readonly string[] ItemsOfStage = ["OutBtn", "HelpBtn", "MusicBtn", "SoundBtn"];

    private readonly UIHud _hud;
    private readonly HudSlide _mask;
    private readonly Widget _maskPicture;
    private readonly Widget _bag;
    private readonly (Panel Panel, HudSlide Slide)[] _boards;
    private readonly Button _mainButton;
    private readonly SoundSwitches _switches;

    public MainMenu(UIHud hud)
    {
        _hud = hud;
        _mask = hud.Get<HudSlide>("BlockerBtn");
        _mask.HideAtOnce();
        hud.Get<HudSlide>("FlyBag").HideAtOnce();
        _maskPicture = _mask.Node.Get<Widget>()!;
        _bag = hud.Get<Widget>("FlyBag");
        _boards = Array.ConvertAll(PlacesOfBoards, place => (hud.Get<Panel>(place), hud.Child(place).GetAbove<HudSlide>()!));
        _mainButton = hud.Get<Button>("MainBtn");
        _switches = new SoundSwitches(hud);
        Items = new MenuItems(hud);
        Badge = new AchievementBadge(hud);
        hud.OnClick("MainBtn", Toggle);
        hud.OnClick("BlockerBtn", Toggle);
        hud.OnClick("OutBtn", Quit);
        hud.OnClick("HelpBtn", () => Leave(static () => Windows.Open<UIHowToPlay>()));
        hud.OnClick("BagBtn", () => Leave(static () => Windows.Open<UIBaggage>()));
        hud.OnClick("SettingBtn", () => Leave(static () => Windows.Open<UISetting>()));
        hud.OnClick("ArchivementBtn", () => Leave(static () => Account.Then(static () => Windows.Open<UIArchivement>())));
    }

    public bool IsOpen { get; private set; }

    public string Icon => _mainButton.Target!.Picture;

    public bool IsMoving => _mask.IsMoving || Items.IsMoving;

    public MenuItems Items { get; }

    public AchievementBadge Badge { get; }

    private static string[] ItemsOfMap =>
        ArchivementManager.Instance is null ? ["OutBtn", "SettingBtn", "BagBtn"] : ["OutBtn", "SettingBtn", "ArchivementBtn", "BagBtn"];

    /// <summary>Nothing else leads the player just now.</summary>
    private static bool MayOpen =>
        !GlobalVars.IsLoading
        && !IsLessonDue
        && !Windows.IsVisible<UIFTUENew>()
        && (GlobalVars.IsInStage
            ? StageTry.Current is { Game.Flow: TGameFlow.EGameState_Playing, Lesson.IsRunning: false }
            : !MapController.Instance.IsMoving());

    /// <summary>One that is due on the map doesn't keep anybody from pausing a stage.</summary>
    private static bool IsLessonDue =>
        GlobalVars.CurAppFlow != TAppFlow.GameMode_Challenge
        && FtueManager.Instance.HasFtue()
        && LocalUser.Current.StageFTUEFinished < GlobalVars.CurStageNum
        && (GlobalVars.CurAppFlow != TAppFlow.GameMode_Normal || FtueManager.Instance.CurrentIs(FtueType.Game));

    /// <summary>The button can stay in sight all the way from a stage to the map.</summary>
    public void Update()
    {
        _mainButton.Target!.Picture = GlobalVars.IsInStage ? "settings-Pause" : "settings-Main";
        FadeBoards();
    }

    /// <summary>An open menu always closes.</summary>
    public void Toggle()
    {
        if (IsOpen)
        {
            GlobalVars.Sounds?.PlaySound("BoardOut");
            HideMainMenu();
        }
        else if (_mainButton.Enabled && MayOpen)
        {
            GlobalVars.Sounds?.PlaySound("BoardIn");
            ShowMainMenu();
        }
    }

    /// <summary>The quit button, and the back key in a stage.</summary>
    public void Quit()
    {
        if (Windows.IsVisible<UIStageEditor>())
        {
            Windows.Get<UIStageEditor>().OnCloseClicked();
        }

        HideMainMenu();
        EndLessons();
        if (!GlobalVars.IsInStage)
        {
            Windows.Open<UIQuitConfirm>();
        }
        else if (!GlobalVars.IsLoading && !GlobalVars.LockBackButton && !Windows.IsVisible<UIStageTarget>())
        {
            GameState.Instance.PopUpQuitGameUI(true);
        }
    }

    public void OnGroupChanged(bool shown)
    {
        if (shown)
        {
            RefreshIcons();
        }
        else if (IsOpen)
        {
            HideMainMenu();
        }
    }

    /// <summary>It unfolds as on the map, but takes no finger until <see cref="TakeBack"/>.</summary>
    /// <returns>Where the bag's button will be.</returns>
    public Vector3 LendToShow()
    {
        HideMainMenu();
        _hud.Node.Active = true;
        _mainButton.Enabled = false;
        Items.Unfold(ItemsOfMap[..^1], usable: false);
        return MenuItems.PlaceOf(ItemsOfMap.Length - 1);
    }

    public void TakeBack() => _mainButton.Enabled = true;

    private static void EndLessons()
    {
        UIFTUENew.Running?.EndFTUE();
        if (LessonWindow.Current is UIFTUE { Waits: not LessonWait.None } lesson)
        {
            lesson.EndFTUEStep();
        }
    }

    /// <summary>They go as the mask comes, or the bag. Those that are leaving for a window don't light up once more.</summary>
    private void FadeBoards()
    {
        float alpha = 1 - Math.Max(_maskPicture.Alpha, _bag.Alpha);
        bool fadesOrReturns = false;
        foreach ((Panel panel, HudSlide slide) in _boards)
        {
            if (slide.IsIn)
            {
                fadesOrReturns |= (panel.Alpha < 1) != (alpha < 1);
                panel.Alpha = alpha;
            }
        }

        if (fadesOrReturns)
        {
            _hud.RefreshColliders();
        }
    }

    private void ShowMainMenu()
    {
        Show(true);
        RefreshIcons();
        _hud.Child("PauseSign").Active = GlobalVars.IsInStage;
        CameraEffectManager.Singleton.BlurGameArea(true, false, true);
        Only<GameLogic>.Instance?.PauseGame();
    }

    private void HideMainMenu()
    {
        if (!IsOpen)
        {
            return;
        }

        Show(false);
        if (Windows.Front is null)
        {
            // Otherwise blur and pause are the window's by now, and end with it.
            CameraEffectManager.Singleton.BlurGameArea(false, false, false);
            Only<GameLogic>.Instance?.ResumeGame(needShowUI: false);
        }
    }

    /// <summary>Whatever comes of the action, no open menu is left behind it.</summary>
    private void Leave(Action action)
    {
        action();
        HideMainMenu();
    }

    private void Show(bool open)
    {
        IsOpen = open;
        _mask.Show(open);
        Items.Unfold(!open ? [] : GlobalVars.IsInStage ? ItemsOfStage : GlobalVars.CurAppFlow == TAppFlow.Map ? ItemsOfMap : [], usable: true);
        Badge.Follow();
        if (LocalUser.Current.StageAvailableCount > LastStageWithoutAd && GlobalVars.Ads is { } ads)
        {
            (open ? (Action)ads.ShowNativeAD : ads.HideNativeAD)();
        }
    }

    private void RefreshIcons()
    {
        _switches.Refresh();
        Badge.Refresh();
    }
}
