using Game.App;
using Game.Board;
using Game.BoardView;
using Game.Config;
using Game.IngameUi;

namespace Game.Play;

/// <summary>
/// Asks the stage's lesson for its next step whenever the board rests. One that is due holds the board at once, and is
/// shown when nothing else moves: no banner, no goal on its way, no step that is still to be counted.
/// </summary>
public sealed class StageLesson(StageTry stage) : SilentListener
{
    /// <summary>So many steps of the first stage are reported on a new player's way into the game.</summary>
    private const int ReportedSteps = 3;

    /// <summary>The steps of a file for who has failed its lesson count from here.</summary>
    private const int FirstFailedStep = 1000;

    /// <summary>The panel just over the lesson's mask.</summary>
    internal const int RaisedDepth = 85;

    /// <summary>By the cell on which each stood when it was raised, with the depth that it had.</summary>
    private readonly Dictionary<Position, (GameBlock Block, int Depth)> _raised = [];
    private bool _isLoaded;

    /// <summary>The last move for which the guided lesson was asked: a turn may end without using a step.</summary>
    private int _guidedMove = -1;

    /// <summary>A step is shown, or about to be: the board takes its swap and nothing else.</summary>
    public bool Holds => stage.Game.Flow == TGameFlow.EGameState_FTUE;

    /// <summary>A step holds the board, and waits for all else to come to rest.</summary>
    public bool IsAboutToSpeak { get; private set; }

    /// <summary>The steps for who has failed are taught, in place of the usual ones. Nothing in the game asks for them.</summary>
    public bool FailedFTUE { get; set; }

    /// <summary>Steps are still to come. They count on the pieces as they fall, so nothing is swapped in between.</summary>
    internal bool IsRunning => (_isLoaded && Window.HasFtue()) || IsGuided;

    private bool IsGuided =>
        FtueManager.Instance.Due is { ftueType: FtueType.Game } lesson && lesson.triggerStage == stage.Number && HasMovesToGuide(lesson);

    private static UIFTUE Window => Windows.Get<UIFTUE>();

    private int Step => stage.StepsUsed + (FailedFTUE ? FirstFailedStep : 0);

    private bool IsStepDue => stage.Game.Flow == TGameFlow.EGameState_Playing && !stage.IsStageFinish
        && ((_isLoaded && Window.HasStep(Step)) || (IsGuided && stage.StepsUsed > _guidedMove));

    /// <summary>The step is over: the board is the player's again. After the last one the lesson is learnt, whatever comes of the try.</summary>
    public void Release()
    {
        if (Holds)
        {
            stage.Game.HoldForTutorial(false);
            if (_isLoaded && !Window.HasFtue())
            {
                LocalUser.Current.StageFTUEFinished = Math.Max(LocalUser.Current.StageFTUEFinished, stage.Number);
            }
        }
    }

    /// <summary>No further step is shown in this try. The window forgets them too, or the back key would go on waiting for them.</summary>
    public void StopFTUE()
    {
        _isLoaded = false;
        Window.FinishFtue();
    }

    /// <summary>Lifts a cell's floor and layers, its piece, or both over the mask; or lets them down again.</summary>
    public void SetHighLight(bool on, Position cell, bool background, bool block)
    {
        if (background && stage.View.Get<BoardCells>().At(cell) is { } layers)
        {
            Lift(layers, on, onlyExit: false);
        }

        if (block && _raised.Remove(cell, out (GameBlock Block, int Depth) raised))
        {
            raised.Block.PanelDepth = raised.Depth;
        }

        if (block && on && stage.View.Pieces.At(cell) is { PanelDepth: not RaisedDepth } piece)
        {
            _raised[cell] = (piece, piece.PanelDepth);
            piece.PanelDepth = RaisedDepth;
        }
    }

    /// <summary>The same for the exits through which nuts leave.</summary>
    public void HighLightBaskets(bool on)
    {
        foreach (Position cell in stage.Game.Area.Range)
        {
            if (stage.Game.Area.Stage.CheckFlag(cell, GridFlag.FruitExit))
            {
                Lift(stage.View.Get<BoardCells>()[cell], on, onlyExit: true);
            }
        }
    }

    public override void TurnEnded(ScoreState move) => stage.After(0, CheckFTUE);

    /// <summary>Whether this try has a lesson.</summary>
    internal bool Load()
    {
        Window.ResetFTUEStep();

        if (StageLessons.Find(stage.Number, GlobalVars.CurStageData) is { } lesson)
        {
            UIWindowManager.Singleton.MoveWindowToCamera(Window, UIWindow.WindowCamera.GameCamera);
            _isLoaded = Window.LoadFtueDataFile(lesson);
        }

        return _isLoaded;
    }

    internal void CheckFTUE()
    {
        int used = stage.StepsUsed;
        if (stage.Number == 1 && used <= ReportedSteps && stage.Game.Area.Stage.DisableFTUE != 1)
        {
            GlobalVars.InvokeStarterStep(StarterStep.Stage1Started + used);
        }

        ShowStep();
    }

    internal void ShowStep()
    {
        if (IsStepDue)
        {
            IsAboutToSpeak = stage.Game.HoldForTutorial(true);
            HudManager.Instance.HideAllItem(false);
        }
    }

    internal void Tick()
    {
        if (IsAboutToSpeak && stage.IsStill)
        {
            IsAboutToSpeak = false;
            Release();
            Speak();
        }
    }

    /// <summary>Whether a finger may begin or end a swap on this cell.</summary>
    internal bool Allows(Position cell) => Holds
        ? LessonWindow.Current is { } teacher && (teacher.CheckMoveFrom(cell) || teacher.CheckMoveTo(cell))
        : !IsRunning || stage.Game.IsTurnOver;

    internal static void Clear()
    {
        Window.ResetFTUEStep();
        UIFTUENew.Running?.Abort();
    }

    private void Speak()
    {
        if (_isLoaded && Window.ShowFTUE(Step))
        {
            stage.Game.HoldForTutorial(true);
        }
        else if (IsGuided && stage.StepsUsed > _guidedMove)
        {
            _guidedMove = stage.StepsUsed;
            FtueManager.Instance.ShowGameFtue(_guidedMove);
        }

        if (!Holds)
        {
            HudManager.Instance.JustShowMainMenu();
        }
    }

    private bool HasMovesToGuide(FtueProgress lesson) => lesson.ftueItems.Exists(item => item.triggerWindow.Length == 0 && item.moveStep > _guidedMove);

    private static void Lift(GridSprites layers, bool on, bool onlyExit)
    {
        if (on)
        {
            layers.Raise(RaisedDepth, onlyExit);
        }
        else
        {
            layers.Lower();
        }
    }
}
