using Game.App;
using Game.Board;
using Game.Play;

namespace Game.IngameUi;

/// <summary>Teaches the moves of a stage. It knows no lesson yet.</summary>
public sealed class UIFTUE : UIWindow
{
    /// <summary>False when there is no such lesson.</summary>
    public bool LoadFtueDataFile(string fileName) => false;

    /// <summary>A lesson is loaded, and not over.</summary>
    public bool HasFtue() => false;

    /// <summary>Whether there is something to teach after so many steps; the board is held then.</summary>
    public bool ShowFTUE(int step) => false;

    public bool CheckMoveFrom(Position cell) => false;

    public bool CheckMoveTo(Position cell) => false;

    public void HideHighLight()
    {
    }

    public void EndFTUEStep() => StageTry.Current?.Lesson.Release();

    public void FinishFtue() => EndFTUEStep();

    public void ResetFTUEStep()
    {
    }
}
