using Engine.Scenes;
using Game.Board;

namespace Game.Editor;

/// <summary>Fills the editor's template as its window would, for the gallery.</summary>
public sealed class EditorSample : Component
{
    protected override void OnCreate()
    {
        var controls = new EditorControls(Node);
        _ = new Palette(controls);
        new ValueFields(controls, new GoalFields(controls), new RuleBoards(controls)).Show(StageRework.Blank("Level1"));
    }
}
