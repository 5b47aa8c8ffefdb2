using Engine.Scenes;
using Game.App;

namespace Game.Social;

/// <summary>For the gallery: lets each tab of a window show its view.</summary>
internal static class SampleTabs
{
    public static void Wire(Node window, int first, params string[] views)
    {
        SlidingTabs tabs = window.GetBelow<SlidingTabs>()!;
        tabs.OnSelect = open => Array.ForEach(views, view => window.Find(view)!.Active = view == views[open]);
        tabs.Select(first, atOnce: true);
        tabs.OnSelect(first);
    }
}
