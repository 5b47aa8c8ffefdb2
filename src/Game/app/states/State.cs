using Foundation;
using Game.Config;
using Game.IngameUi;
using Game.Map;
using Game.Shop;

namespace Game.App;

/// <summary>
/// One half of the game: the screens outside of a stage, or a stage. It has one window in front, the
/// pop-up, and remembers the windows which that one covers: closing it brings back the last of them.
/// </summary>
public abstract class State
{
    /// <summary>From this stage on some windows show a banner.</summary>
    private const int LastStageWithoutBanner = 40;

    private static readonly HashSet<string> WindowsWithBanner =
    [
        "UIMission", "UIDailyRewards", "UIUserInfo", "UIQuitGame", "UIQuitConfirm", "UISocial", "UIBaggage", "UISetting",
        "UIArchivement", "UIHowToPlay",
    ];

    private readonly List<UIWindow> _popUpWindowStack = [];
    private bool _bannderShowed;

    /// <summary>How many windows the pop-up covers.</summary>
    public int SubWindowCount => _popUpWindowStack.Count;

    private UIWindow? PopUp
    {
        get;
        set
        {
            field = value;
            GlobalVars.IsPopUpOpen = Windows.Front is not null;
        }
    }

    /// <summary>The window that has the back key to itself, or keeps it from all.</summary>
    protected static UIWindow? HolderOfBackKey => UIWindowManager.Singleton.Topmost(static window => window.BackKey is BackKey.Own or BackKey.Dead);

    public void InitState() => DoInitState();

    /// <summary>The game goes on elsewhere: nothing of this state's windows stays.</summary>
    public void DeInitState()
    {
        UIWindow? popUp = PopUp;
        PopUp = null;
        _popUpWindowStack.Clear();
        HideBanner();
        popUp?.HideWindow(false);
        DoDeInitState();
    }

    public UIWindow? GetPopUpWindow() => PopUp;

    /// <summary>Once, when the state is made.</summary>
    public virtual void OnCreate()
    {
    }

    public virtual void Update()
    {
    }

    public virtual void FixedStepUpdate()
    {
    }

    public virtual void OnBackKey()
    {
    }

    /// <summary>The window's close button was pressed. False when nothing would be lost, or the player was asked already.</summary>
    public virtual bool AsksBeforeClosing() => false;

    /// <summary>Shows a window in place of the present pop-up, which doesn't come back.</summary>
    public virtual void PopUpWindow(UIWindow? pWindow)
    {
        if (pWindow is null || pWindow == PopUp)
        {
            return;
        }

        UIWindow? replaced = PopUp;
        _popUpWindowStack.Remove(pWindow);
        PopUp = pWindow;
        replaced?.StepBack();
        if (PopUp == pWindow)
        {
            // Going away, the old one may have opened yet another window over this one.
            pWindow.ShowWindow();
            Only<HudManager>.Instance?.GiveWay();
            RefreshBanner(pWindow);
        }
    }

    /// <summary>Shows a window over the present pop-up, which comes back when it is closed.</summary>
    public void PopUpSubWindow(UIWindow pWindow)
    {
        if (PopUp is { } covered && covered != pWindow && !_popUpWindowStack.Contains(covered))
        {
            _popUpWindowStack.Add(covered);
        }

        PopUpWindow(pWindow);
    }

    /// <summary>Closes the pop-up. False when there was none.</summary>
    /// <param name="bClose">Tells the window that it was closed.</param>
    /// <param name="bCloseAfterHide">Waits until it is gone before the covered one comes back.</param>
    public virtual bool ClosePopUpWindow(bool bClose, bool bCloseAfterHide)
    {
        if (PopUp is not { } closing)
        {
            return false;
        }

        PopUp = null;
        if (_popUpWindowStack.Count == 0)
        {
            HideBanner();
        }

        if (bCloseAfterHide)
        {
            closing.HideWindow(() => FinishClosing(closing, bClose));
        }
        else
        {
            closing.StepBack();
            FinishClosing(closing, bClose);
        }

        return true;
    }

    /// <summary>Closes this window and no other: the pop-up, one that it covers, or one beside them.</summary>
    public void Close(UIWindow window)
    {
        if (window == PopUp)
        {
            ClosePopUpWindow(true, true);
            return;
        }

        _popUpWindowStack.Remove(window);
        window.HideWindow(true);
    }

    /// <summary>Whether a window is the pop-up or comes back after it.</summary>
    public bool Holds(UIWindow window) => window == PopUp || _popUpWindowStack.Contains(window);

    /// <summary>The game goes on past the pop-up and all that it covers. None of them is told that it was closed.</summary>
    public void DropPopUpWindows()
    {
        _popUpWindowStack.Clear();
        ClosePopUpWindow(false, false);
    }

    public void CloseAllPopUpWindow()
    {
        if (PopUp is not { } closing)
        {
            return;
        }

        PopUp = null;
        _popUpWindowStack.Clear();
        HideBanner();
        closing.HideWindow(closing.OnCloseWindow);
    }

    /// <summary>Lets the player choose how to start the current stage.</summary>
    public void PopUpStageInfo() => UIStageInfo.PopUp();

    /// <inheritdoc cref="UIStore.PopUp"/>
    public void PopUpStoreUI(UIStore.StoreTab tabindex, bool popsub, string source = Order.InStore) => UIStore.PopUp(tabindex, popsub, source);

    protected virtual void DoInitState()
    {
    }

    protected virtual void DoDeInitState()
    {
    }

    private void FinishClosing(UIWindow closed, bool bClose)
    {
        if (bClose)
        {
            Guard.Run($"closing {closed.prefabName}", closed.OnCloseWindow);
        }

        if (PopUp is null && _popUpWindowStack.Count > 0)
        {
            PopUpWindow(_popUpWindowStack[^1]);
        }
    }

    private void RefreshBanner(UIWindow window)
    {
        if (GlobalVars.Ads is not { HasBuyRemoveAds: false } ads || LocalUser.Current.StageAvailableCount <= LastStageWithoutBanner)
        {
            return;
        }

        if (WindowsWithBanner.Contains(window.GetType().Name))
        {
            _bannderShowed = true;
            ads.ShowBanner();
        }
        else
        {
            HideBanner();
        }
    }

    private void HideBanner()
    {
        if (_bannderShowed)
        {
            _bannderShowed = false;
            GlobalVars.Ads?.HideBanner();
        }
    }
}
