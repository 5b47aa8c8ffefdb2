using Game.BoardView;
using Game.Config;
using Game.Events;
using Game.IngameUi;
using Game.Map;
using Game.Modes;

namespace Game.App;

/// <summary>
/// The title, the map and what opens from it. Says for each window which counters stay visible over it and
/// how much of the map does, and what the back key means.
/// </summary>
public sealed class LoginStateDefaultImpl : LoginState
{
    /// <summary>The first look at the title or the map should be complete.</summary>
    private const int FramesBehindLoadingPanel = 4;

    private static readonly Dictionary<string, HudItem> HudOfWindow = new()
    {
        ["UIGetItem"] = HudItem.Coins | HudItem.Hearts,
        ["UINoMoreHearts"] = HudItem.Coins | HudItem.Hearts,
        ["UINoticeAlert"] = HudItem.Coins | HudItem.Hearts,
        ["UIPetList"] = HudItem.Coins | HudItem.PetPoints,
        ["UIDevilRewards"] = HudItem.Coins | HudItem.PetPoints,
        ["UIChallengeReward"] = HudItem.Coins | HudItem.PetPoints,
        ["UIWeekRankList"] = HudItem.PetPoints,
        ["UIPiggyBreak"] = HudItem.Coins,
        ["UISubscribeReward"] = HudItem.Hearts,
        ["UIChasingReward"] = HudItem.Coins | HudItem.Hearts | HudItem.MainMenu,
        ["UICollectionReward"] = HudItem.Hearts | HudItem.MainMenu,
        ["UIChristmasReward"] = HudItem.Coins | HudItem.Hearts | HudItem.MainMenu,
        ["UILeftOver"] = HudItem.Coins | HudItem.Hearts | HudItem.MainMenu,
        ["UIBuyPetPosition"] = HudItem.Coins | HudItem.PetPoints,
        ["UIArchivement"] = HudItem.Coins | HudItem.PetPoints,
        ["UIMission"] = HudItem.Coins | HudItem.PetPoints,
        ["UIDailyRewards"] = HudItem.Coins | HudItem.PetPoints,
        ["UIStore"] = HudItem.Coins,
        ["UISocialLoginConnect"] = HudItem.Coins,
        ["UIBaggage"] = HudItem.Hearts,
        ["UIActivityDraw"] = HudItem.Coins,
        ["UIDevelopControl"] = HudItem.Coins | HudItem.PetPoints,
        ["UINewItem"] = HudItem.Coins | HudItem.PetPoints,
    };

    /// <summary>The same over the riddles.</summary>
    private static readonly Dictionary<string, HudItem> HudOverRiddles = new()
    {
        ["UINoMoreHearts"] = HudItem.Coins | HudItem.Hearts,
        ["UIRiddleReduceTime"] = HudItem.Coins,
        ["UIUnlockItem"] = HudItem.Coins | HudItem.PetPoints,
    };

    /// <summary>Behind all others the map is blurred and darkened.</summary>
    private static readonly Dictionary<string, (bool Blur, bool Mask)> BlurOfWindow = new()
    {
        ["UIComment"] = (false, true),
        ["UIFacebookConnect"] = (true, false),
        ["UIBlockerSelector"] = (false, true),
        ["UIRiddleRetry"] = (true, false),
        ["UIUnlockItem"] = (false, false),
        ["UIActivityDraw"] = (true, false),
        ["UIComic"] = (false, false),
    };

    private int _updateCount;
    private bool _bFocus;

    /// <summary>A festival's map stands in the place of the level map.</summary>
    private static bool IsAtFestival => FestivalManager.Instance is { isFestivalMode: true };

    /// <summary>What stands in the map's place, if anything does.</summary>
    private static UIWindow? Screen => UIWindowManager.Singleton.Topmost(static window => window.BackKey == BackKey.Screen);

    public override void Update()
    {
        if (GlobalVars.CurAppFlow == TAppFlow.Map && !IsAtFestival)
        {
            MapController.Instance.Update();
        }

        if (_updateCount < FramesBehindLoadingPanel && ++_updateCount == FramesBehindLoadingPanel)
        {
            RemoveLoadingPanel();
        }
    }

    public override void PopUpWindow(UIWindow? pWindow)
    {
        if (pWindow is null || pWindow == GetPopUpWindow())
        {
            return;
        }

        WindowTutorials.BeforeOpening(pWindow);
        MapPopManager.Drop(pWindow);
        base.PopUpWindow(pWindow);
        string name = pWindow.GetType().Name;
        Only<HudManager>.Instance?.SetShowItem(HudOfWindow.GetValueOrDefault(name));
        _bFocus |= name == "UIStageInfo";
        if (name != "UINewItem")
        {
            (bool blur, bool mask) = BlurOfWindow.GetValueOrDefault(name, (true, true));
            CameraEffectManager.Singleton.BlurGameArea(blur, _bFocus, mask);
        }

        if (GlobalVars.CurAppFlow == TAppFlow.RiddleScreen)
        {
            HudManager.Instance.SetShowItem(HudOverRiddles.GetValueOrDefault(name));
        }
    }

    public override bool ClosePopUpWindow(bool bClose, bool bCloseAfterHide)
    {
        if (GetPopUpWindow() is { } closing)
        {
            WindowTutorials.BeforeClosing(closing, toUIRoot: true);
            CameraEffectManager.Singleton.BlurGameArea(false, false, false);
            RefreshHud();
            string name = closing.GetType().Name;
            _bFocus &= name != "UIStageInfo";
            if (name is "UIBlockerSelector" or "UIComment")
            {
                CameraEffectManager.Singleton.EndBlurRapid();
                GlobalVars.Sounds?.PlaySound("BoardOut");
            }
        }

        return base.ClosePopUpWindow(bClose, bCloseAfterHide: false);
    }

    public override void PopChallengeListUI() => ChallengeEntry.Open();

    public override void OnBackKey()
    {
        if (IsBackKeyIgnored() || CloseMainMenu())
        {
            return;
        }

        if ((HolderOfBackKey ?? GetPopUpWindow()) is { } window)
        {
            window.OnBackKey();
            return;
        }

        // Who wanted to be rid of an emptied box, which has just gone, doesn't want to leave what lay behind it.
        if (Only<HudManager>.Instance is { IsCatching: true })
        {
            return;
        }

        if (Screen is { } screen)
        {
            screen.OnBackKey();
        }
        else
        {
            Windows.Open<UIQuitConfirm>();
            GlobalVars.ReportOtherFirstClick("ClickBack");
        }
    }

    protected override void DoInitState()
    {
        FtueManager.Instance.LoadStageFtue(FtueType.Map);
        GlobalVars.InvokeStarterStep(StarterStep.ShowLogin);
        if (GlobalVars.CurAppFlow == TAppFlow.Map)
        {
            Initor.CheckMapInit();
            MapController.Instance.Show();
        }

        if (LocalUser.Current.StageAvailableCount > 1)
        {
            ArchivementManager.Instance?.RefreshArchivement();
        }

        RefreshHud();
        CameraEffectManager.Singleton.EndBlurRapid();
        CapsConfig.Instance.GameSpeed = 1;
        _bFocus = false;
    }

    protected override void DoDeInitState() => RemoveLoadingPanel();

    protected override void RemoveLoadingPanel() => Match3Application.Singleton.RemoveLoadingPanel();

    private static bool IsBackKeyIgnored() =>
        GlobalVars.IsLoading
        || GlobalVars.LockBackButton
        || !Match3Application.Singleton.LoadingFinished
        || (GlobalVars.CurAppFlow is TAppFlow.Map or TAppFlow.RiddleScreen && GlobalVars.InMapFTUE);

    private static bool CloseMainMenu()
    {
        if (Only<HudManager>.Instance is not { IsMainMuneShowingExtend: true } hud)
        {
            return false;
        }

        hud.OnMainBtn();
        return true;
    }

    /// <summary>The counters of the present screen, while no pop-up covers it.</summary>
    private void RefreshHud()
    {
        if (Only<HudManager>.Instance is not { } hud)
        {
            return;
        }

        switch (GlobalVars.CurAppFlow)
        {
            case TAppFlow.Map when SubWindowCount > 0:
                break;
            case TAppFlow.Map when IsAtFestival:
                hud.HideAllItem(false);
                break;
            case TAppFlow.Map:
                hud.ShowMapItems();
                break;
            case TAppFlow.ChallengeScreen or TAppFlow.LoginScreen or TAppFlow.RiddleScreen or TAppFlow.TreeScreen:
                hud.HideAllItem(false);
                break;
            default:
                hud.JustShowMainMenu();
                break;
        }
    }
}
