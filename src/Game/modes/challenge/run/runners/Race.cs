using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.BoardView;
using Game.Social;

namespace Game.Modes;

/// <summary>The player's dog overtakes those whom a won stage has passed, or stumbles short of the flag of a lost one.</summary>
public sealed class Race : Component
{
    private const float OutsidePos = -450;
    private const float FailedPos = -100;
    private const float FinishPos = 450;
    private const float Speed = 150;
    private const float FullSpeed = 2;
    private const float FlagStart = 470;

    /// <summary>From here on a runner who has passed nobody gets the flag.</summary>
    private const float HomeStretch = 150;

    private const float OutOfSight = -550;
    private const float SlowEnoughForFlag = 1.3f;
    private const float Step = (float)Ticks.Seconds;

    /// <summary>The others wear these, so that the player's dog is known in a crowd.</summary>
    private static readonly Rgba[] Coats = [new(150, 175, 235), new(225, 150, 105), new(150, 140, 165), new(215, 165, 225), new(175, 200, 175)];

    [NotCopied]
    private readonly List<RunningRoles> _competitors = [];

    [NotCopied]
    private readonly List<LayerMovement> _layers = [];

    private int _stage;
    private int _fromPos;
    private int _toPos;
    private float _target = OutsidePos;
    private float _stateTime;

    /// <summary>Since the first runner fell behind; none until then.</summary>
    private float? _passingTime;

    public Node Dog { get; set; } = null!;

    public Node Flag { get; set; } = null!;

    public Tween Cover { get; set; } = null!;

    public RunState State { get; private set; }

    /// <summary>0 is still, and 2 is full speed.</summary>
    public float SceneMoveSpeed { get; private set; }

    /// <summary>The rank over the player's dog.</summary>
    public int ShownPos { get; private set; }

    public override TickPhase Phase => TickPhase.Behaviour;

    /// <summary>Sets the scene for a stage that has ended. A lost one is run at once; a won one waits for <see cref="Pass"/>.</summary>
    public void Begin(RunResult result)
    {
        _competitors.ForEach(runner => runner.trans.Destroy());
        _competitors.Clear();
        _stage = result.Stage;
        _passingTime = null;
        SceneMoveSpeed = 0;
        Flag.Active = false;
        Dog.LocalPositionX(OutsidePos);
        Dog.Find("NoLabel")!.Active = Dog.Find("SocialHead")!.Active = result.IsWon;
        Cover.StopAtStart();
        ChangeRunState(result.IsWon ? RunState.Outside : RunState.FailedRunning);
    }

    public void AddCompetitor(string head, MyRandom chance)
    {
        Node runner = Dog.Copy(Node.Find("Lane")!);
        runner.Position = new(FinishPos + chance.Next(0, 400), 0, 0);
        runner.Find("NoLabel")!.Active = false;
        runner.Find<Sprite>("Run")!.Color = Coats[_competitors.Count % Coats.Length];
        runner.Find<FramedSprite>("Run")!.FrameRate = 10 + chance.Next(0f, 2f);
        runner.Find<SocialHeadTexture>("SocialHead")!.DisplayHeadOfRecord(head);
        _competitors.Add(new RunningRoles(runner, -chance.Next(160, 201)));
    }

    public void Pass(int from, int to, string head)
    {
        _fromPos = from;
        _toPos = to;
        ShowPos(from);
        Dog.Find<SocialHeadTexture>("SocialHead")!.TryDisplayHead(head);
        ChangeRunState(RunState.Passing);
    }

    protected override void OnCreate() => Node.CollectBelow(_layers);

    protected override void OnTick()
    {
        _stateTime += Step;
        Dog.LocalPositionX(Math.Min(_target, Dog.Position.X + (Speed * Step)));
        SceneMoveSpeed = State is RunState.Passing or RunState.FailedRunning
            ? Math.Min(FullSpeed, FullSpeed * _stateTime)
            : Math.Max(0, SceneMoveSpeed - Step);
        foreach (LayerMovement layer in _layers)
        {
            layer.SceneMoveSpeed = SceneMoveSpeed;
        }

        switch (State)
        {
            case RunState.FailedRunning when Dog.Position.X >= FailedPos:
                ChangeRunState(RunState.Failed);
                break;
            case RunState.Failed when SceneMoveSpeed == 0:
                ChangeRunState(RunState.End);
                break;
            case RunState.Failed when SceneMoveSpeed < SlowEnoughForFlag:
                ShowFlag();
                break;
            case RunState.Passing:
                Overtake();
                break;
        }
    }

    private void ChangeRunState(RunState state)
    {
        State = state;
        _stateTime = 0;
        if (state == RunState.End)
        {
            Cover.PlayBackward();
            return;
        }

        Dog.Find("Run")!.Active = state != RunState.Failed;
        Dog.Find("Failed")!.Active = state == RunState.Failed;
        Dog.Find<FramedSprite>("Failed")!.ResetToBeginningPos();
        _target = state switch
        {
            RunState.Outside => OutsidePos,
            RunState.Passing => FinishPos,
            _ => FailedPos,
        };
        if (state != RunState.Outside)
        {
            Cover.PlayForward();
        }
    }

    /// <summary>The rank counts down as they fall behind, but never past those who are still ahead.</summary>
    private void Overtake()
    {
        int ahead = 0;
        int inSight = 0;
        foreach ((Node runner, float speed) in _competitors)
        {
            runner.LocalPositionX(runner.Position.X + (speed * Step));
            ahead += runner.Position.X >= Dog.Position.X ? 1 : 0;
            inSight += runner.Position.X >= OutOfSight ? 1 : 0;
        }

        if (ahead < _competitors.Count)
        {
            _passingTime = _passingTime + Step ?? 0;
            ShowPos(Math.Min(_fromPos, ahead == 0 ? _toPos : Math.Max(_fromPos + (int)(_passingTime.Value * (_toPos - _fromPos - ahead)), _toPos + ahead)));
        }
        else if (Dog.Position.X > HomeStretch)
        {
            ShowFlag();
        }

        if (inSight == 0 && Dog.Position.X >= FinishPos)
        {
            ChangeRunState(RunState.End);
        }
    }

    private void ShowPos(int rank)
    {
        if (rank != ShownPos)
        {
            ShownPos = rank;
            Dog.Find<Label>("NoLabel")!.SetKey("ChallengeRankNo", rank);
        }
    }

    private void ShowFlag()
    {
        if (!Flag.Active)
        {
            Flag.Active = true;
            Flag.LocalPositionX(FlagStart);
            Flag.Find<Label>("StageNumLabel")!.Text = $"{_stage}";
        }
    }
}
