/*
 * Supplies window states for the collection of window examples. Each entry names a window type and
 * a caption, and its action brings the window into that state.
 */
using Game.App;
using Game.Editor;
using Game.Tests.AllWindows;

namespace Game.Tests.Developer;

/// <summary>The board that the title hides, the panel where it belongs, and what both ask.</summary>
public sealed class DeveloperWindowExamples : IWindowExamples
{
    public IEnumerable<WindowExample> Examples =>
    [
        WindowExample.Of<UILogin>("for players", title => title.ShowWindow()),
        WindowExample.Of<UILogin>("developer's board", title =>
        {
            title.ShowWindow();
            // Switched on directly, so the example needs neither the three taps nor a developer's
            // launcher.
            title.GetChild("DebugBoard").Active = true;
        }),
        WindowExample.Of<UIDevelopControl>("over the map", _ => Windows.Open<UIDevelopControl>()) with { InStage = false },
        WindowExample.Of<UIMessageBox>("wipe failed", _ => UIMessageBox.Show(Localization.Get("DevWipeFailed"), issub: false, null, "UIMessageTitle")),
    ];
}
