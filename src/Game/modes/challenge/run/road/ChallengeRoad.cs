using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.BoardView;
using Game.Social;

namespace Game.Modes;

/// <summary>The five stones of a run on their mountain: coins beside those to come, flags on those that are won, and the player's head.</summary>
public sealed class ChallengeRoad : Component
{
    private const double FlagLands = 0.3;
    private const double StepInterval = 0.09;
    private const double HeadGlides = 0.5;
    private const float GlidePace = (float)(5 * Ticks.Seconds);

    [NotCopied]
    private readonly DelayedActions _steps = new();

    [NotCopied]
    private Node? _moveTo;

    private int _time;

    public Node Head { get; set; } = null!;

    /// <summary>The flag and road of a won stage are due, or on their way.</summary>
    public bool IsPlayRoadAim { get; private set; }

    public int Flags => Enumerable.Range(0, ChallengeManager.Stages).Count(index => Marker(index).Find("Flag")!.Active);

    public override TickPhase Phase => TickPhase.Behaviour;

    /// <summary>Shows the road as it was while that stage was played.</summary>
    public void Refresh(RunResult result, string head)
    {
        _steps.Clear();
        IsPlayRoadAim = result.IsWon;
        _moveTo = null;
        foreach ((int index, StagePrize prize) in result.Prizes.Index())
        {
            ShowPrize(index, prize);
            Plant(index, index < result.Stage - 1);
            foreach (Node step in StepsAfter(index))
            {
                step.Active = index < result.Stage - 1;
            }
        }

        Head.Position = Marker(result.Stage - 1).Position;
        Head.GetBelow<SocialHeadTexture>()!.TryDisplayHead(head);
    }

    /// <returns>The coins as they lay.</returns>
    public Sprite TakeGold(int index)
    {
        Node marker = Marker(index);
        Node prize = marker.Find(marker.Find("FirstPass")!.Active ? "FirstPass" : "Pass")!;
        prize.Active = false;
        return prize.Find<Sprite>("Img")!;
    }

    /// <summary>Drops the flag of a stage, lights the way to the next, and sends the head along it.</summary>
    /// <returns>The seconds until the way is lit.</returns>
    public double DisplayFlagAndRoad(int levelIndex)
    {
        Plant(levelIndex, true);
        Marker(levelIndex).Find<ClipPlayer>("Flag")!.Play("Drop");
        After(FlagLands, () => Scene.Services.Sounds?.PlaySound("FlagPlanted"));
        double time = FlagLands;
        foreach (Node step in StepsAfter(levelIndex))
        {
            time += StepInterval;
            After(time, () =>
            {
                step.Active = true;
                step.Get<ClipPlayer>()!.Play("PopIn");
            });
        }

        After(Math.Max(FlagLands, time - HeadGlides), () => _moveTo = Node.Find($"Stage{levelIndex + 2}"));
        After(time, () => IsPlayRoadAim = false);
        return time;
    }

    protected override void OnTick()
    {
        _steps.Run(_time++);
        if (_moveTo is not null)
        {
            Head.Position = Vector3.Lerp(Head.Position, _moveTo.Position, GlidePace);
        }
    }

    private void ShowPrize(int index, StagePrize prize)
    {
        Node marker = Marker(index);
        marker.Find("Pass")!.Active = prize is { IsDue: true, IsFirstPass: false };
        marker.Find("FirstPass")!.Active = prize is { IsDue: true, IsFirstPass: true };
        marker.Find<Label>("Pass/Num")!.Text = marker.Find<Label>("FirstPass/Num")!.Text = $"{prize.Coins}";
        marker.Find<Sprite>("Pass/Img")!.Picture = $"Coin{index + 1}";
    }

    private void Plant(int index, bool won)
    {
        Marker(index).Find("Flag")!.Active = won;
        Marker(index).Get<Sprite>()!.Picture = won ? "RunStoneWon" : "RunStoneAhead";
        Marker(index).Find<Label>("Number")!.EffectColor = won ? new(138, 61, 18) : new(15, 54, 128);
    }

    private Node Marker(int index) => Node.Find($"Stage{index + 1}")!;

    private IReadOnlyList<Node> StepsAfter(int index) => Node.Find($"Road{index + 1}")?.Children ?? [];

    private void After(double seconds, Action step) => _steps.Add(_time + Ticks.FromSeconds(seconds), step);
}
