namespace Game.IngameUi;

/// <summary>The HUD of this edition.</summary>
public sealed class TamsyHudManager : HudManager
{
    public bool ShowsBuffBoard { get; private set; }

    public void ShowBuffBoard() => ShowsBuffBoard = true;
}
