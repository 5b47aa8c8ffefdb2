using System.Numerics;
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Play;

namespace Game.IngameUi;

/// <summary>
/// Which groups of the HUD can be seen. Callers only ask, often several in one tick; what was asked last
/// slides in the next step.
/// </summary>
internal sealed class HudGroups
{
    private const double SecondsUntilHidden = 1;
    private const int WidthForBarAndCoins = 1040;

    private static readonly (Vector3 Away, Vector3 Place) CoinsInCorner = (new(-106, 60, 0), new(-106, -50, 0));
    private static readonly (Vector3 Away, Vector3 Place) CoinsBelowHeadBar = (new(130, -264, 0), new(-106, -264, 0));

    private readonly UIHud _hud;
    private readonly (HudItem Group, HudSlide Slide)[] _slides;
    private readonly HudSlide _topMenu;
    private double? _hideAllTime;
    private bool _coinsAreBelow;

    public HudGroups(UIHud hud)
    {
        _hud = hud;
        _slides =
        [
            (HudItem.Hearts, hud.Get<HudSlide>("HeartBoard")),
            (HudItem.Coins, hud.Get<HudSlide>("CoinsBoard")),
            (HudItem.PetPoints, hud.Get<HudSlide>("CompaionBoard")),
            (HudItem.ButtonMenu, hud.Get<HudSlide>("LeftMenu")),
            (HudItem.ButtonMenu, hud.Get<HudSlide>("RightMenu")),
            (HudItem.MapBtn, hud.Get<HudSlide>("BottomMenu")),
            (HudItem.MainMenu, hud.Get<HudSlide>("MainMenu")),
            (HudItem.AddBtn, hud.Get<HudSlide>("AddCoinBtn")),
            (HudItem.AddBtn, hud.Get<HudSlide>("AddHeartBtn")),
        ];
        _topMenu = hud.Get<HudSlide>("TopMenu");
        HideAtOnce();
    }

    /// <summary>Told which groups have just begun to come or go.</summary>
    public event Action<HudItem>? Changed;

    public HudItem Wanted { get; private set; }

    /// <summary>Those that are there or on their way in.</summary>
    public HudItem Shown { get; private set; }

    public bool IsMoving => _topMenu.IsMoving || Array.Exists(_slides, static entry => entry.Slide.IsMoving);

    /// <summary>Those that an edition does without.</summary>
    private static HudItem Absent =>
        (GameEnviroment.Instance.useMiniMap ? HudItem.None : HudItem.MapBtn) | (GameEnviroment.Instance.OffLineMode ? HudItem.PetPoints : HudItem.None);

    public bool Shows(HudItem group) => (Shown & group) != 0;

    public void Want(HudItem groups)
    {
        _hud.Node.Active = true;
        _hideAllTime = null;
        Wanted = groups & ~Absent;
    }

    /// <summary>The add buttons leave on their counters, and don't vanish from them.</summary>
    public void HideAll(bool immediately)
    {
        Wanted &= HudItem.AddBtn;
        _hideAllTime = Timer.GetGameTimeSinceStartUp() + SecondsUntilHidden;
        if (immediately)
        {
            UpdateItems(Wanted);
            HideAtOnce();
        }
    }

    /// <param name="catching">Things fly to these, so they are seen whatever was asked.</param>
    public void Update(HudItem catching)
    {
        catching &= ~Absent;
        if (catching != HudItem.None)
        {
            _hud.Node.Active = true;
        }

        UpdateItems(KeepCoinsClear(Wanted | catching));
        if (Timer.GetGameTimeSinceStartUp() > _hideAllTime && catching == HudItem.None && !IsMoving)
        {
            _hideAllTime = null;
            _hud.Node.Active = false;
        }
    }

    /// <summary>Where the coins stand below the bar of a stage, from the middle of the screen's lower edge.</summary>
    internal static Vector3 PlaceBelowHeadBar(DesignScreen screen) => CoinsBelowHeadBar.Place + new Vector3(screen.Width / 2f, screen.Height, 0);

    /// <summary>The bar of a stage fills the top of a phone, and nearly that of a tablet.</summary>
    internal static bool FitBesideHeadBar(DesignScreen screen) => screen.Width >= WidthForBarAndCoins;

    private void UpdateItems(HudItem groups)
    {
        HudItem changed = Shown ^ groups;
        if (changed == HudItem.None)
        {
            return;
        }

        Shown = groups;
        foreach ((HudItem group, HudSlide slide) in _slides)
        {
            slide.Show(Shows(group));
        }

        // Stars and pet points share the room between hearts and coins.
        _topMenu.Show(Shows(HudItem.ButtonMenu) && !Shows(HudItem.PetPoints));
        Changed?.Invoke(changed);
        _hud.RefreshColliders();
    }

    /// <summary>The bar of a stage can be read behind a loss, and other windows cover it. The coins leave one place before they come to the other.</summary>
    private HudItem KeepCoinsClear(HudItem groups)
    {
        bool isBelow = Windows.Front is null or UIGameEnd
            && StageTry.Current is { Head.uiWindowState: UIWindowStateEnum.Show }
            && !FitBesideHeadBar(_hud.Node.Scene.Services.Screen);
        if (isBelow == _coinsAreBelow)
        {
            return groups;
        }

        HudSlide coins = _hud.Get<HudSlide>("CoinsBoard");
        if (coins.IsIn || coins.IsMoving)
        {
            return groups & ~HudItem.Coins;
        }

        _coinsAreBelow = isBelow;
        (Vector3 away, Vector3 place) = isBelow ? CoinsBelowHeadBar : CoinsInCorner;
        coins.SetWay(away, place);
        return groups;
    }

    private void HideAtOnce()
    {
        Array.ForEach(_slides, static entry => entry.Slide.HideAtOnce());
        _topMenu.HideAtOnce();
        _hud.Node.Active = false;
    }
}
