using Foundation;
using Game.App;
using Game.Board;
using Game.Config;
using Game.IngameUi;

namespace Game.Play;

/// <summary>The opening of a try: the board slides in behind the banner of its goals, and play begins after a while or at a touch.</summary>
public sealed class StartSequence(StageTry stage)
{
    private const float SlideTime = 0.7f;
    private const double BannerTime = 2.2;

    private readonly Reveals _reveals = new(stage);

    /// <summary>Ticks until play begins; none before the opening.</summary>
    private int? _ticksLeft;
    private float _startTime;

    public bool HasStarted => stage.Game.Flow != TGameFlow.EGameState_UnStart;

    public int SecondsPlayed => HasStarted ? (int)(BaseApplication.BaseSingleton.GetPlayTime() - _startTime) : 0;

    internal void Prepare()
    {
        BoardSlide.PutOutside(stage.View.Node);
        _reveals.Conceal();
    }

    internal void PlayStartEffect()
    {
        if (HasStarted)
        {
            return;
        }

        stage.Bars.HideUI(hideHead: true);
        BoardSlide.In(stage.View.Node, SlideTime);
        _ticksLeft = Ticks.FromSeconds(BannerTime);
        UIStageTarget.In(UIStageTarget.TargetMode.StageTarget).ShowWindow();
        GlobalVars.Sounds?.PlaySound("GoalsIn");
    }

    internal void Tick()
    {
        if (--_ticksLeft < 0)
        {
            StartGame();
        }
    }

    /// <summary>The player has seen enough of the banner.</summary>
    internal void Hurry()
    {
        if (_ticksLeft is not null && !StageTry.IsPaused)
        {
            StartGame();
        }
    }

    private void StartGame()
    {
        _ticksLeft = null;
        _startTime = BaseApplication.BaseSingleton.GetPlayTime();
        LocalUser.Current.GameStatistics?.PlayCount += 1;
        UIMask.Lift();
        if (GlobalVars.CurAppFlow == TAppFlow.GameMode_Normal && stage.Number is 1 or 2)
        {
            GlobalVars.InvokeStarterStep(stage.Number == 1 ? StarterStep.Stage1Started : StarterStep.Stage2Started);
        }

        GlobalVars.Sounds?.PlaySound("GoalsOut");
        stage.Game.Start();
        Windows.Get<UIStageTarget>().HideWindow(stage.WhileAlive(_reveals.PlayStartBlockAnim));
        stage.Bars.ShowUI();
        Windows.Get<UIGameBottom>().AlertTimeOutItem();
        stage.Lesson.CheckFTUE();
    }
}
