namespace Game.IngameUi;

/// <summary>The parts of the HUD that are shown and hidden on their own.</summary>
[Flags]
public enum HudItem
{
    None = 0,
    Coins = 1,
    Hearts = 2,

    /// <summary>The button beside a counter that leads to the store.</summary>
    AddBtn = 4,
    PetPoints = 8,
    ButtonMenu = 16,
    MapBtn = 32,
    MainMenu = 64,
    TopMenu = 128,
}
