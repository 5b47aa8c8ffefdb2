using Engine.Scenes;
using Game.App;
using Game.Board;
using Game.BoardView;
using Game.Config;
using Game.IngameUi;

namespace Game.Play;

/// <summary>
/// The front of a stage in play, for all the rest of the game. It keeps the board's scene from stage to stage;
/// all else belongs to the present <see cref="StageTry"/>. Between two tries it does nothing, and says no.
/// </summary>
public sealed class GameLogic
{
    private const double MusicDelay = 1;

    private readonly GameBlockArea _view;
    private bool _isRehearsed;

    public GameLogic()
    {
        Only<GameLogic>.Set(this);
        Node middle = UIWindowManager.Singleton.GameAnchorObject(UIWindowManager.Anchor.Center);
        _view = ResourceManager.Singleton.Create(GameBlockArea.Template, middle)!.Get<GameBlockArea>()!;
        _view.Node.Active = false;
    }

    /// <summary>It is made when a stage is first entered.</summary>
    public static GameLogic Singleton => Only<GameLogic>.Needed;

    public StageTry? Try { get; private set; }

    /// <summary>What is left of the stage: layers and steps, and the goals counted up from 0.</summary>
    public ReadOnlyStage? PlayingStageData => Try?.Game.Area.PlayingStageData;

    public GameRuntimeStatistics? RuntimeStatistics => Try?.Statistics;

    /// <summary>The board has been lifted, and not lowered again.</summary>
    public bool HasPlayGameEndTween { get; private set; }

    /// <summary>Sets up a try of <see cref="GlobalVars.CurStageData"/>, in place of the one before.</summary>
    /// <param name="seed">Below 1 it is left to the stage, or to chance.</param>
    public void Init(int seed)
    {
        StageData stage = GlobalVars.CurStageData ?? throw new InvalidOperationException("No stage is loaded");
        SetUp(stage, seed, isReplay: false).After(MusicDelay, PlayMusic);
    }

    /// <summary>For the editor: plays a stage at once, without an opening, a lesson, or anything that the player brings.</summary>
    public void Replay(StageData stage, int seed) => SetUp(stage, seed, isReplay: true);

    /// <summary>Before the first try, gets its board ready unseen.</summary>
    public void Rehearse()
    {
        if (!_isRehearsed && Try is null)
        {
            _isRehearsed = true;
            Rehearsal.Show(_view, CapsConfig.Instance.BoardSettings);
        }
    }

    public void PlayStartEffect() => Try?.Start.PlayStartEffect();

    public void FixedStepUpdate() => Try?.Tick();

    /// <summary>Ends the try wherever it stands, and books nothing.</summary>
    public void ClearGame()
    {
        Try?.Clear();
        Try = null;
        HasPlayGameEndTween = false;
        _view.Node.Active = false;
    }

    public void PauseGame()
    {
        if (Try is not null)
        {
            CapsConfig.Instance.GameSpeed = 0;
        }
    }

    /// <param name="needShowUI">The bars come back too, as far as the phase has any.</param>
    public void ResumeGame(bool needShowUI)
    {
        if (needShowUI)
        {
            ShowUI();
        }

        CapsConfig.Instance.GameSpeed = 1;
    }

    public void ShowUI() => Try?.Bars.ShowUI();

    /// <summary>Also closes the pop-up.</summary>
    public void HideUI(bool hideHead) => Try?.Bars.HideUI(hideHead);

    /// <summary>Brings the banner of the goals back. Nothing in the game asks for it.</summary>
    public void PlayBonusPhaseEffect()
    {
        if (Try is not null)
        {
            UIStageTarget.In(UIStageTarget.TargetMode.StageTarget).ShowWindow();
        }
    }

    /// <summary>Lifts the board to make room below it, or lowers it again. Nothing in the game asks for it.</summary>
    public void PlayGameEndTween(bool forward)
    {
        if (Try is not null)
        {
            HasPlayGameEndTween = forward;
            BoardSlide.Lift(_view.Node, up: forward);
        }
    }

    public bool IsMoveAble() => Try is { IsMoveAble: true };

    public bool IsStageFinish() => Try is { IsStageFinish: true };

    public TGameFlow GetGameFlow() => Try?.Game.Flow ?? TGameFlow.EGameState_UnStart;

    public TGameFailReason GetFailReason() => Try?.Game.FailReason ?? TGameFailReason.None;

    public int GetProgress() => Try?.Game.Score ?? 0;

    public int GetStagePlayTime() => Try?.Start.SecondsPlayed ?? 0;

    /// <summary>Skips what is left of the bonus phase.</summary>
    public void QuickEnd() => Try?.Game.QuickEnd();

    public static void PlayMusic() =>
        GlobalVars.Sounds?.PlayMusic(GlobalVars.CurAppFlow == TAppFlow.GameMode_Challenge ? "ChallengeGame" : "GameMusicJelly");

    /// <summary>Chance is that of the whole run, so that a script meets the same boards each time.</summary>
    private static int ChooseSeed(StageData stage, int wanted) =>
        ScriptedStages.TakeSeed() ?? (wanted > 0 ? wanted : stage.Seed != 0 ? stage.Seed : GlobalVars.Seed.Next(1, int.MaxValue));

    private StageTry SetUp(StageData stage, int seed, bool isReplay)
    {
        ClearGame();
        _view.Node.Active = true;
        CapsConfig.Instance.GameSpeed = 1;
        Try = new StageTry(stage, ChooseSeed(stage, seed), _view, isReplay);
        Try.Begin();
        return Try;
    }
}
