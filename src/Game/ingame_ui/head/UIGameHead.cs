using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Board;
using Game.BoardView;
using Game.Config;
using Game.Play;

namespace Game.IngameUi;

/// <summary>The bar above the board: steps, goals and score, and two offers of a video. Each of them is a class of its own.</summary>
public sealed class UIGameHead : UIWindow
{
    /// <summary>How a lesson names the goals.</summary>
    private const int GoalsHighLight = 3;

    private const int StageWithHelp = 102;

    private readonly EffectScope _effects = new();
    private StepOffer _stepOffer = null!;
    private CoinOffer _coinOffer = null!;
    private int _lastStep;

    public StepDisplay Steps { get; private set; } = null!;

    public GoalBoard Goals { get; private set; } = null!;

    public ScoreBar Score { get; private set; } = null!;

    /// <summary>The counter of the steps.</summary>
    public Node StepsPlace => Steps.Node;

    /// <summary>All of the bar, to be knocked.</summary>
    public Node TopBoard { get; private set; } = null!;

    /// <summary>It is coming or going.</summary>
    public bool IsSliding => uiWindowState is UIWindowStateEnum.PlayingShowEffect or UIWindowStateEnum.PlayingHideEffect;

    /// <summary>It slides, its score still rolls, or something flies to it.</summary>
    public bool IsBusy => IsSliding || _effects.IsBusy || (Visible && Score.Roll.Current < Score.Roll.Target);

    public override WindowCamera GetDefaultCamera() => WindowCamera.GameCamera;

    public override UIWindowManager.Anchor GetDefaultAnchor() => UIWindowManager.Anchor.Top;

    public override void OnCreate()
    {
        var layout = HeadLayout.Of(GameEnviroment.Instance.CurSkin);
        TopBoard = GetChild("TopBoard");
        Steps = new StepDisplay(UIObject);
        Goals = new GoalBoard(UIObject, layout, _effects);
        Score = new ScoreBar(UIObject, layout, _effects);
        _stepOffer = new StepOffer(this, _effects);
        _coinOffer = new CoinOffer(this);
        Score.StarEarned += _stepOffer.Withdraw;
        Score.StarLanded += _stepOffer.RiseFrom;
        GetChild("StageBg").Active = layout.HasStageBoard;
        AddButtonClick("TargetHelpBtn", static () => Windows.Open<UITargetHelp>());
    }

    public override void OnScreenChanged() => GetChild("Margin").Position = new Vector3(0, -BarMargin.Of(UIObject, most: 14), 0);

    public override void OnShow()
    {
        _coinOffer.Reset();
        OnChangeStep(StageTry.Current?.Steps.Shown ?? 0);
        Score.ShowTrueScore();
        StageName.WriteTo(GetChildComponent<Label>("StageLabel"));
        GetChild("EditorBtn").Active = GlobalVars.DeveloperMode;
        GetChild("TargetHelpBtn").Active = GlobalVars.CurStageNum == StageWithHelp && GlobalVars.CurAppFlow == TAppFlow.GameMode_Normal;
    }

    public override void OnShowEffectPlayOver()
    {
        Goals.Reveal();
        base.OnShowEffectPlayOver();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (StageTry.Current is { } stage)
        {
            Score.Tick(stage.PlaceOf(stage.LastGetProgressPos));
            _coinOffer.RefreshVideoADBtn();
        }
    }

    /// <summary>A try has been set up.</summary>
    public void Reset()
    {
        Clear();
        ReadOnlyStage? stage = StageTry.Current?.Game.Area.Stage;
        Goals.Reset(Goal.AllOf(stage));
        Score.Reset(stage?.StarScore ?? [0, 0, 0]);
        _stepOffer.Reset();
        _lastStep = 0;
    }

    /// <summary>The try has ended: nothing more lands on the bar.</summary>
    public void Clear()
    {
        _effects.Clear();
        SetHighLight(GoalsHighLight, false);
    }

    /// <summary>The icon of a goal.</summary>
    public Node? GoalPlace(int slot) => Goals.Counters[slot] is { HasGoal: true } counter ? counter.Icon : null;

    public Vector3[] GetStarsPosition() => [.. Score.Marks.Select(mark => mark.WorldPosition)];

    public void OnChangeStep(int curStep)
    {
        bool playing = StageTry.Current is
        {
            IsStageFinish: false, Game.Flow: TGameFlow.EGameState_Playing or TGameFlow.EGameState_EffectTime or TGameFlow.EGameState_ResortAnim,
        };
        Steps.Show(curStep, playing);
        if (playing && curStep == StepDisplay.FewSteps && _lastStep == curStep + 1)
        {
            Windows.Get<UIGameBottom>().ShowTip();
        }

        _lastStep = curStep;
    }

    /// <param name="progress">Points that have come on top.</param>
    public void OnChangeProgress(int progress) => Score.Add(progress);

    /// <summary>Something has landed on a goal.</summary>
    public void OnCollected(int slot) => Goals.Collect(slot);

    /// <summary>The goals are met: a step more is of no use now, and few are no worry.</summary>
    public void OnGoalsMet()
    {
        _stepOffer.Withdraw();
        Steps.Hurries = false;
    }

    /// <summary>With 3, lifts the goals over the mask of a lesson.</summary>
    public void SetHighLight(int highLightUI, bool bHighLight)
    {
        if (highLightUI == GoalsHighLight)
        {
            Panel goals = GetChildComponent<Panel>("Background2");
            (goals.Enabled, goals.Depth) = (bHighLight, StageLesson.RaisedDepth);
        }
    }
}
