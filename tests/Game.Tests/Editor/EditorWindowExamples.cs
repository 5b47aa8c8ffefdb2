/*
 * Supplies three states of the stage editor for the collection of window examples; each opens the
 * editor first, since the blockers and the rules are reached from there.
 */
using Game.Editor;
using Game.Tests.AllWindows;

namespace Game.Tests.Editor;

public sealed class EditorWindowExamples : IWindowExamples
{
    public IEnumerable<WindowExample> Examples =>
    [
        WindowExample.Of<UIStageEditor>("tools", _ => UIStageEditor.Open()),
        WindowExample.Of<UIStageEditor>("blockers", editor =>
        {
            UIStageEditor.Open();
            editor.GetChildComponent<Engine.Ui.Button>("EditPowerdown").OnClick!();
        }),
        WindowExample.Of<UIStageEditor>("rules", editor =>
        {
            UIStageEditor.Open();
            editor.OpenAdvanceBoard();
        }),
    ];
}
