using Engine.Scenes;

namespace Game.IngameUi;

/// <summary>What the player owns, over map and stage. It can't be seen yet, but knows what it would show.</summary>
public partial class HudManager
{
    private const HudItem OnMap = HudItem.Coins | HudItem.Hearts | HudItem.AddBtn | HudItem.PetPoints | HudItem.ButtonMenu | HudItem.MainMenu | HudItem.TopMenu;

    public HudManager() => Only<HudManager>.Set(this);

    /// <summary>None before the title is left for the first time.</summary>
    public static HudManager? Instance => Only<HudManager>.Instance;

    public HudItem ShownItems { get; private set; }

    /// <summary>It shows one heart more than the player has, until the lost one has been seen to go.</summary>
    public bool ShowsFakeHeart { get; private set; }

    public void ShowFakeHeart(bool val) => ShowsFakeHeart = val;

    /// <summary>One of its objects by name; none while it has none.</summary>
    public Node? GetHudTransform(string name) => null;

    /// <summary>Shows these parts and hides all others.</summary>
    public void SetShowItem(HudItem items) => ShownItems = items;

    public void HideAllItem(bool immediately) => SetShowItem(HudItem.None);

    public void ShowMapItems() => SetShowItem(OnMap);

    public void JustShowMainMenu() => SetShowItem(HudItem.MainMenu);
}
