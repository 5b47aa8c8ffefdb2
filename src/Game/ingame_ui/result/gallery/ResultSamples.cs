/*
 * Leafs through a fixed list of made-up stage outcomes and plays each on the result board below
 * this node, with no stage played. OnStart wires the two buttons to Turn, which moves the index
 * kept in _shown, writes the form's name and hands its outcome to the board. Won and Lost build
 * the plain outcomes, and the list varies them using "with".
 */
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Board;
using Game.Booking;
using Game.Events;

namespace Game.IngameUi;

/// <summary>The gallery's page of results: its buttons leaf through all forms that one can take.</summary>
public sealed class ResultSamples : Component
{
    private const int Stage = 12;

    private int _shown;

    /// <summary>
    /// Built anew at each read, so the order must stay fixed for _shown to keep its meaning.
    /// </summary>
    public static IReadOnlyList<(string Name, StageOutcome Outcome)> All =>
    [
        ("three stars", Won(3)),
        ("one star", Won(1) with { Score = 9350, BestBefore = 41200 }),
        ("no star", Won(0) with { Score = 860 }),
        ("hard", Won(2) with { IsHard = true }),
        ("last of the map", Won(3) with { IsLast = true }),
        ("subscriber", Won(3) with { Score = 1248650, IsSubscribed = true }),
        ("riddle", Won(2) with { Flow = TAppFlow.GameMode_Riddle }),
        ("festival", Won(2) with { Festival = FestivalType.Christmas }),
        ("lost", Lost(2, LossHints.Default)),
        ("lost, no heart", Lost(2, LossHints.Default) with { CostsHeart = false }),
        ("lost, one goal", Lost(1, "GameEndInfoBasic")),
        ("lost, hard", Lost(4, "GameEndInfoTryPreItem") with { IsHard = true }),
        ("lost riddle", Lost(3, "GameEndInfoTimeBomb") with { Flow = TAppFlow.GameMode_Riddle }),
        ("lost at Halloween", Lost(2, "GameEndInfoItemBox") with { Festival = FestivalType.Halloween }),
        ("lost at Christmas", Lost(3, "GameEndInfoIceCorner") with { Festival = FestivalType.Christmas, FestivalEnergy = 3 }),
    ];

    public override TickPhase Phase => TickPhase.Behaviour;

    protected override void OnStart()
    {
        Node.Find<Button>("Earlier")!.OnClick = () => Turn(-1);
        Node.Find<Button>("Later")!.OnClick = () => Turn(1);
        // A step of 0 shows the first form at once, before a button is pressed.
        Turn(0);
    }

    private static StageOutcome Won(int stars) => new(Stage, TGameFailReason.None, Score: 48650, stars);

    private static StageOutcome Lost(int goals, string hint)
    {
        // Lost takes the first so many of these: 2 gives Item5 and IceBlock_Icon, and more than 4
        // would throw.
        GoalResult[] all = [new("Item5", 18, 25), new("IceBlock_Icon", 12, 12), new("Item2", 104, 120), new("StoneInbottle", 0, 6)];
        return new StageOutcome(Stage, TGameFailReason.StepLimit, Score: 7200, Stars: 0) { Goals = all[..goals], Hint = hint, CostsHeart = true };
    }

    private void Turn(int by)
    {
        // Adding the count keeps the remainder from going negative: with 15 forms, Earlier from 0
        // gives (0 - 1 + 15) % 15 = 14.
        _shown = (_shown + by + All.Count) % All.Count;
        (string name, StageOutcome outcome) = All[_shown];
        Node.Find<Label>("Form")!.Text = name;
        ResultBoard board = Node.GetBelow<ResultBoard>()!;
        board.Failed.BreaksHeart = true;
        board.Play(outcome);
        if (outcome.IsWon)
        {
            board.Node.Find<Label>("LevelBoardText")!.SetKey(outcome.IsRiddle ? "RiddleLevel2" : "UILevel", Stage);
        }
    }
}
