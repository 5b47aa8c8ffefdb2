using Engine.Ui;
using Game.App;

namespace Game.IngameUi;

/// <summary>The panels of a lesson's window. The template's depths are those over the board; among the pop-ups they lie higher.</summary>
internal sealed class LessonLayers
{
    private const int RiseOverPopUps = 420;

    private readonly UIWindow _window;
    private readonly List<(Panel Panel, int Depth)> _panels;

    public LessonLayers(UIWindow window)
    {
        List<Panel> panels = window.UIObject.AllBelow<Panel>();
        _window = window;
        _panels = [.. panels.Select(panel => (panel, panel.Depth))];
    }

    public void FitCamera()
    {
        int rise = _window.CurWindowCamera == UIWindow.WindowCamera.UICamera ? RiseOverPopUps : 0;
        _panels.ForEach(layer => layer.Panel.Depth = layer.Depth + rise);
    }
}
