using System.Numerics;
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Play;

namespace Game.IngameUi;

/// <summary>The bar above the board: steps, goals and score, and two offers of a video. Each of them is a class of its own.</summary>
public sealed class UIGameHead : HeadBar
{
    /// <summary>How a lesson names the goals.</summary>
    private const int GoalsHighLight = 3;

    private const int StageWithHelp = 102;

    private StepOffer _stepOffer = null!;
    private CoinOffer _coinOffer = null!;

    public ScoreBar Score { get; private set; } = null!;

    public override ScoreRoll Roll => Score.Roll;

    public override void OnCreate()
    {
        base.OnCreate();
        var layout = HeadLayout.Of(GameEnviroment.Instance.CurSkin);
        Score = new ScoreBar(UIObject, layout, Effects);
        _stepOffer = new StepOffer(this, Effects);
        _coinOffer = new CoinOffer(this);
        Score.StarEarned += _stepOffer.Withdraw;
        Score.StarLanded += _stepOffer.RiseFrom;
        GetChild("StageBg").Active = layout.HasStageBoard;
        AddButtonClick("TargetHelpBtn", static () => Windows.Open<UITargetHelp>());
    }

    public override void OnShow()
    {
        _coinOffer.Reset();
        base.OnShow();
        if (StageTry.Current is { Game.IsWon: true })
        {
            Finish();
        }
        else
        {
            Score.ShowTrueScore();
        }

        StageName.WriteTo(GetChildComponent<Label>("StageLabel"));
        GetChild("TargetHelpBtn").Active = GlobalVars.IsInStageOfTheMap && GlobalVars.CurStageNum == StageWithHelp;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (StageTry.Current is { End.IsDecided: false } stage)
        {
            Score.Tick(stage.PlaceOf(stage.LastGetProgressPos));
            _coinOffer.RefreshVideoADBtn();
        }
    }

    public override void Reset()
    {
        base.Reset();
        Score.Reset(StageTry.Current?.Game.Area.Stage.StarScore ?? [0, 0, 0]);
        _stepOffer.Reset();
    }

    public override void Clear()
    {
        base.Clear();
        SetHighLight(GoalsHighLight, false);
    }

    public Vector3[] GetStarsPosition() => [.. Score.Marks.Select(mark => mark.WorldPosition)];

    public override void OnChangeProgress(int progress) => Score.Add(progress);

    /// <summary>A step more is of no use now.</summary>
    public override void OnGoalsMet()
    {
        base.OnGoalsMet();
        _stepOffer.Withdraw();
    }

    /// <summary>With 3, lifts the goals over the mask of a lesson.</summary>
    public void SetHighLight(int highLightUI, bool bHighLight)
    {
        if (highLightUI == GoalsHighLight)
        {
            Panel goals = GetChildComponent<Panel>("Background2");
            goals.Enabled = bHighLight;
            goals.Depth = StageLesson.RaisedDepth;
        }
    }

    /// <summary>It is back for the piggy bank, which takes its stars from here: what the end has overtaken has arrived.</summary>
    private void Finish()
    {
        Effects.Clear();
        Goals.Finish();
        Score.Finish();
    }
}
