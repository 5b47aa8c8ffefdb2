using Game.App;
using Game.Map;

namespace Game.IngameUi;

/// <summary>The way to the overview of the areas.</summary>
internal sealed class OverviewBoard(UIHud hud) : HudBoard(hud, "MapBoard", "MapBtn")
{
    public override void OnClick() => Windows.Open<UIBlockerSelector>();

    protected override bool CheckOpen() => true;
}
