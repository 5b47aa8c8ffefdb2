using Engine.Scripts;
using Game.App;

namespace Game.IngameUi;

/// <summary>The counters over map and stage. They are made when the title is left.</summary>
internal sealed class HudFeature : Feature
{
    public override void AddTo(Dump dump) => dump.Add("hud", () => (HudManager.Instance?.ShownItems ?? HudItem.None).ToString());
}
