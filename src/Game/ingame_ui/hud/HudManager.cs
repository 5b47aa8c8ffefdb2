using System.Numerics;
using Engine.Scenes;
using Engine.Ui;

namespace Game.IngameUi;

/// <summary>
/// The front of the HUD for all the rest of the game: counters, boards and the main menu over map and stage.
/// Others ask for groups and for flights; they touch none of its objects.
/// </summary>
public abstract partial class HudManager
{
    private const HudItem OnMap = HudItem.Coins | HudItem.Hearts | HudItem.AddBtn | HudItem.ButtonMenu | HudItem.MapBtn | HudItem.MainMenu;

    private readonly HudCounters _counters;

    private protected HudManager()
    {
        Hud = new UIHud();
        Groups = new HudGroups(Hud);
        Menu = new MainMenu(Hud);
        Boards = new HudBoards();
        _counters = new HudCounters(Hud);
        _counterFlights = new CounterFlights(_counters, _streams);
        _bagShow = new BagShow(Hud, Menu, _counterFlights, _streams);
        Groups.Changed += OnGroupsChanged;
        Only<HudManager>.Set(this);
    }

    /// <summary>It is made when the title is first left.</summary>
    public static HudManager Instance => Only<HudManager>.Needed;

    /// <summary>The groups that were asked for last.</summary>
    public HudItem ShownItems => Groups.Wanted == HudItem.AddBtn ? HudItem.None : Groups.Wanted;

    /// <summary>The main menu is open.</summary>
    public bool IsMainMuneShowingExtend => Menu.IsOpen;

    /// <summary>It shows one heart more than the player has, until the lost one has been seen to go.</summary>
    public bool ShowsFakeHeart => _counters.Hearts.ShowsOneMore;

    public Sprite Heart => _counters[HudFlyEffect.Heart].Icon;

    internal UIHud Hud { get; }

    internal HudGroups Groups { get; }

    internal MainMenu Menu { get; }

    internal HudBoards Boards { get; }

    /// <summary>Something that the player has got is still on its way to where it is counted. It always arrives.</summary>
    public bool IsCatching => _counters.Catching != HudItem.None || _bagShow.IsRunning;

    internal bool IsBusy => Groups.IsMoving || Menu.IsMoving || _bagShow.IsRunning;

    /// <summary>Asks for these groups and no others.</summary>
    public void SetShowItem(HudItem items) => Groups.Want(items);

    public void ShowMapItems() => SetShowItem(OnMap);

    public void JustShowMainMenu() => SetShowItem(HudItem.MainMenu);

    public void HideAllItem(bool immediately) => Groups.HideAll(immediately);

    /// <summary>Fingers pass through the HUD until <see cref="OpenCollider"/>.</summary>
    public void HideCollider() => Hud.IsLocked = true;

    public void OpenCollider() => Hud.IsLocked = false;

    public void ShowFakeHeart(bool val) => _counters.Hearts.ShowsOneMore = val;

    /// <summary>Shows the totals at once, without rolling.</summary>
    public void ImmediateUpdateCoinPetPoint() => _counters.Jump();

    public void SetScale(float scale) => Hud.Child("MainMenu").Scale = new Vector3(scale);

    public Node? GetHudTransform(string componentName) => Hud.Node.Find(componentName);

    /// <summary>Opens or closes the main menu, if this is a moment for it.</summary>
    public void OnMainBtn() => Menu.Toggle();

    public void OnQuitClicked() => Menu.Quit();

    public void OnChallengeBtnClick() => Boards.Get<ChallengeBoard>().OnClick();

    public void OnClickMyInfo() => Boards.Get<UserBoard>().OnClick();

    /// <summary>Looks anew at the stars and at every feature. One that knows that only it has changed calls its own refresh.</summary>
    public void RefreshLeftOrRightMenu()
    {
        Boards.Refresh();
        _counters.Stars.RefreshTotalStar();
        RefreshAchievementCount();
    }

    public void RefreshAchievementCount() => Menu.Badge.Refresh();

    public void RefreshMissionBtn() => Boards.Refresh<MissionBoard>();

    public void RefreshDailyRewardBtn() => Boards.Refresh<DailyRewardBoard>();

    public void RefreshChallengeBtn() => Boards.Refresh<ChallengeBoard>();

    public void RefreshSocialBtn() => Boards.Refresh<SocialBoard>();

    /// <summary>Once a tick.</summary>
    public void Update()
    {
        _streams.Update();
        Groups.Update(_counters.Catching | (_bagShow.IsOut ? HudItem.MainMenu : HudItem.None));
        _counters.Update(Groups.Shown);
        Menu.Update();
        if (Groups.Shows(HudItem.ButtonMenu))
        {
            Boards.Update();
        }
    }

    private protected virtual void OnGroupsChanged(HudItem changed)
    {
        if ((changed & Groups.Shown & (HudItem.ButtonMenu | HudItem.MapBtn)) != 0)
        {
            RefreshLeftOrRightMenu();
        }

        if ((changed & HudItem.MainMenu) != 0)
        {
            Menu.OnGroupChanged(Groups.Shows(HudItem.MainMenu));
        }
    }
}
