namespace Game.Editor;

/// <summary>The variant of a stage that a developer has chosen. The loader goes by the player's test group, not by this.</summary>
public enum EditStageLoadMode
{
    Normal,
    TestB,
    TestC,
    Easy,
    Hard,
}
