using Game.BoardView;
using Game.Config;
using Game.IngameUi;
using Game.Play;
using Game.Shop;

namespace Game.App;

/// <summary>
/// A stage in play. Until there are stages, a window with "won" and "back" stands in for the board.
/// </summary>
public sealed class GameStateDefaultImpl : GameState
{
    private const int FramesBehindLoadingScreen = 3;

    private static readonly Dictionary<string, HudItem> HudOfWindow = new()
    {
        ["UIGetItem"] = HudItem.Coins,
        ["UIGameEnd"] = HudItem.Coins,
        ["UIStore"] = HudItem.Coins,
        ["UINoMoreHearts"] = HudItem.Hearts,
        ["UIRetry"] = HudItem.Hearts,
        ["UIDevilRewards"] = HudItem.Coins | HudItem.PetPoints,
        ["UINewItem"] = HudItem.Coins | HudItem.PetPoints,
    };

    private static readonly BackRule[] BackRules =
    [
        new("UIMessageBox", Answers: true),
        new("UIGift", Answers: true),
        new("UIGameEnd", Answers: false),
        new("UIFTUE", Answers: false),
        new("UINewItem", Answers: false),
        new("UIFTUENew", Answers: false),
        new("UIStageTarget", Answers: false),
    ];

    private static readonly BackRule[] BackRulesUnderMenu =
    [
        new("UIChallengeStage", Answers: true),
        new("UIDevilRewards", Answers: false),
    ];

    private int _waitLoadingCount;

    public override void Update()
    {
        if (_waitLoadingCount >= 0 && ++_waitLoadingCount == FramesBehindLoadingScreen)
        {
            _waitLoadingCount = -1;
            HudManager.Instance?.JustShowMainMenu();
            Windows.Get<UIStageStandIn>().ShowWindow();
            UILoading.HideLoading();
        }
    }

    public override void PopUpWindow(UIWindow? pWindow)
    {
        if (pWindow is null || pWindow == GetPopUpWindow())
        {
            return;
        }

        WindowTutorials.BeforeOpening(pWindow);
        base.PopUpWindow(pWindow);
        string name = pWindow.GetType().Name;
        bool clear = name is "UIPiggyEffect" or "UIGameEndConfirm";
        CameraEffectManager.Singleton?.BlurGameArea(!clear && name != "UIGameEnd", false, !clear);
        HudManager.Instance?.SetShowItem(HudOfWindow.GetValueOrDefault(name));
    }

    public override bool ClosePopUpWindow(bool bClose, bool bCloseAfterHide)
    {
        if (GetPopUpWindow() is { } closing)
        {
            if (SubWindowCount == 0)
            {
                HudManager.Instance?.JustShowMainMenu();
            }

            CameraEffectManager.Singleton?.BlurGameArea(false, false, false);
            WindowTutorials.BeforeClosing(closing, toUIRoot: false);
        }

        return base.ClosePopUpWindow(bClose, bCloseAfterHide: false);
    }

    public override void PopUpStoreUI(UIStore.StoreTab tabindex, bool popsub) => UIStore.PopUp(tabindex, popsub);

    public override void PopUpQuitGameUI(bool confirm) => GlobalVars.GotoMap();

    public override void BackToMap() => GlobalVars.BackToMap();

    public override void OnBackKey()
    {
        if (GlobalVars.IsLoading || GlobalVars.LockBackButton || GlobalVars.NeedPlayArearTip == 1 || BackRule.Apply(BackRules))
        {
            return;
        }

        if (HudManager.Instance is { } hud && hud.ShownItems.HasFlag(HudItem.MainMenu))
        {
            PopUpQuitGameUI(true);
            return;
        }

        if (GetPopUpWindow()?.prefabName != "UIGetItem")
        {
            UIWindowManager.Singleton.GetUIWindow("UIGetItem")?.HideWindow(true);
        }

        if (!BackRule.Apply(BackRulesUnderMenu))
        {
            ClosePopUpWindow(true, true);
        }
    }

    protected override void DoInitState()
    {
        _waitLoadingCount = 0;
        CameraEffectManager.Singleton?.EndBlurRapid();
        CapsConfig.Instance.GameSpeed = 1;
    }

    protected override void DoDeInitState()
    {
        Windows.Get<UIStageStandIn>().HideWindow(false);
        BaseApplication.BaseSingleton.SaveRunning();
    }
}
