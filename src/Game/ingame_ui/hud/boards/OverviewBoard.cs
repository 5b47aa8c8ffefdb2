namespace Game.IngameUi;

/// <summary>The way to the overview of the areas.</summary>
internal sealed class OverviewBoard(UIHud hud) : HudBoard(hud, "MapBoard", "MapBtn", "UIBlockerSelector")
{
    protected override bool CheckOpen() => true;
}
