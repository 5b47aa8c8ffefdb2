/*
 * Shows the face of a lost try. Fill sets everything to its final state: the board for the kind of
 * stage, the heart, the festival's lives, the hint and the goals. Begin takes parts of that back
 * and schedules their return, the heart first breaking and flying to its counter, the goals
 * appearing one after another. It uses the cells that FillGoals leaves in _goals, so Fill has to
 * run first with the same outcome.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Booking;
using Game.Events;

namespace Game.IngameUi;

/// <summary>What a loss has cost, how near the goals were, and a word of advice.</summary>
public sealed class FailedBoard : TimedBoard
{
    private const int Lives = 3;

    /// <summary>The window stands by then.</summary>
    private const double BreakTime = 0.3;
    private const double FlightTime = 0.7;
    private const float GoalInterval = 0.08f;

    /// <summary>How far above the counter the lost heart's flight ends, on a usual stage and on a hard one.</summary>
    private const float FlightRise = 50;
    private const float HardFlightRise = 60;

    /// <summary>By the number of goals.</summary>
    private static readonly int[][] GoalPlaces = [[], [0], [-60, 60], [-100, 0, 100], [-126, -40, 40, 126]];

    [NotCopied]
    private CellList _goalCells = null!;

    [NotCopied]
    private Node[] _goals = [];

    /// <summary>The heart breaks before the player's eyes; otherwise it lies broken from the start.</summary>
    public bool BreaksHeart { get; set; }

    /// <summary>Where the lost heart flies while no counter of hearts can be seen.</summary>
    public Node? HeartCounter { get; set; }

    protected override void OnCreate() => _goalCells = new CellList(Child("CollectItem"));

    protected override void Fill(StageOutcome outcome)
    {
        bool festive = outcome.Festival is not null;
        Child("Normal").Active = !festive && !outcome.IsHard;
        Child("Hard").Active = !festive && outcome.IsHard;
        Child("ActivityEnergySprite").Active = outcome.Festival == FestivalType.Halloween;
        Child("ChristmasEnergy").Active = outcome.Festival == FestivalType.Christmas;
        Child("RetryBtn1").Active = !festive;
        Child("ActivityQuitBtn").Active = festive;
        Child<Label>("EndInfomation").Key = outcome.Hint;
        // The final state: broken if a heart was lost, else full. The flying heart is seen only
        // after BreakHeart.
        Rest(HeartPart(outcome, "Heart"), shown: outcome.CostsHeart);
        HeartPart(outcome, "HeartFullSprite").Active = !outcome.CostsHeart;
        HeartPart(outcome, "HeartReduceSprite").Active = false;
        FillLives(outcome.FestivalEnergy);
        FillGoals(outcome.Goals);
    }

    protected override void Begin(StageOutcome outcome)
    {
        // Puts back the full heart that Fill has replaced, so that there is something to break.
        if (BreaksHeart && outcome.CostsHeart)
        {
            HeartPart(outcome, "Heart").Active = false;
            HeartPart(outcome, "HeartFullSprite").Active = true;
            HudManager.Instance.ShowFakeHeart(true);
            At(BreakTime, () => BreakHeart(outcome));
            At(BreakTime + FlightTime, static () => HudManager.Instance.ShowFakeHeart(false));
        }

        for (int slot = 0; slot < outcome.Goals.Count; slot++)
        {
            Node goal = _goals[slot];
            bool met = outcome.Goals[slot].IsMet;
            // The third goal, slot 2, comes at 0.3 + 2 * 0.08 = 0.46 seconds.
            float delay = slot * GoalInterval;
            goal.Active = false;
            // Only an unmet goal is given Shake to follow, because FillGoals hides the count of a
            // met one.
            At(BreakTime + delay, () => Effects.AddTweenerAnim("UICollectTarget", goal, met ? null : () => Shake(goal)));
        }
    }

    /// <summary>
    /// The heart's parts exist twice under the same names, below "Hard" and below "Normal".
    /// </summary>
    private Node HeartPart(StageOutcome outcome, string name) => Child($"{(outcome.IsHard ? "Hard" : "Normal")}/{name}");

    private void Shake(Node goal) => Effects.AddTweenerAnim("UICollectTargetFaile", goal.Find("CollectDrawer")!);

    private void BreakHeart(StageOutcome outcome)
    {
        HeartPart(outcome, "HeartFullSprite").Active = false;
        Act(HeartPart(outcome, "Heart"), "Break");
        Sound("HeartBreak");

        Node lost = HeartPart(outcome, "HeartReduceSprite");
        Node counter = HudManager.Instance.GetHudTransform("HeartBtn") ?? HeartCounter!;
        // The counter hangs elsewhere in the tree, so its world position is converted to the space
        // of the heart's parent. The target must be set before the tweens restart.
        lost.Get<TweenPosition>()!.To = lost.Parent!.ToLocal(counter.WorldPosition) + new Vector3(0, outcome.IsHard ? HardFlightRise : FlightRise, 0);
        lost.Active = true;
        foreach (Tween tween in lost.Components.OfType<Tween>())
        {
            tween.Restart();
        }
    }

    /// <summary>Lives that are gone are crossed out; the crosses blink as long as one is left.</summary>
    private void FillLives(int energy)
    {
        for (int life = 1; life <= Lives; life++)
        {
            // An energy of 3 keeps lives 1 and 2 and crosses out the third, blinking. An energy of
            // 1 crosses out all three, and none blinks.
            bool kept = life < energy;
            Child<Sprite>($"SpriteEnergy{life}").Picture = kept ? "christmas_candy_big" : "christmas_candy_big_gray";
            Child<TweenAlpha>($"SpriteLost{life}").Enabled = !kept && energy > 1;
            Child<Sprite>($"SpriteLost{life}").Alpha = kept ? 0 : 1;
        }
    }

    private void FillGoals(IReadOnlyList<GoalResult> goals)
    {
        _goals = _goalCells.Show(goals.Count);
        // Three goals stand at x = -100, 0 and 100. GoalPlaces has rows for up to four goals; a
        // fifth would index past its end, so a stage with more needs a new row.
        foreach ((Node slot, GoalResult goal, int x) in _goals.Zip(goals, GoalPlaces[goals.Count]))
        {
            slot.Position = new Vector3(x, 0, 0);
            slot.Find<Sprite>("CollectIcon")!.Picture = goal.Icon;
            slot.Find("Complete")!.Active = goal.IsMet;
            Label count = slot.Find<Label>("CollectDrawer")!;
            count.Node.Active = !goal.IsMet;
            count.Text = $"{goal.Collected}/{goal.Target}";
        }
    }
}
