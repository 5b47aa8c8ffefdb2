namespace Game.IngameUi;

/// <summary>The groups of the HUD, which come and go on their own.</summary>
[Flags]
public enum HudItem
{
    None = 0,
    Coins = 1,
    Hearts = 2,

    /// <summary>The buttons on those two counters that lead to more.</summary>
    AddBtn = 4,
    PetPoints = 8,

    /// <summary>The boards at both sides, and the stars.</summary>
    ButtonMenu = 16,

    /// <summary>The way to the overview of the areas, and the boards beside it.</summary>
    MapBtn = 32,
    MainMenu = 64,
}
