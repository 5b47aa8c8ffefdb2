namespace Game.IngameUi;

/// <summary>The HUD of this edition.</summary>
public sealed class TamsyHudManager : HudManager;
