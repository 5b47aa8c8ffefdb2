/*
 * Shows one riddle as a list row, either fixed or live. Follow wires the buttons and calls Show
 * with the riddle, which Show remembers; from then on OnTick compares the riddle's status with the
 * one last drawn, redraws on a difference and keeps the countdown running. Show without a riddle
 * draws the same row, but OnTick then leaves it alone.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.BoardView;
using static Game.Modes.RiddleManager;

namespace Game.Modes;

/// <summary>A riddle in the list. It has a face for each state, and turns to the next while it is looked at.</summary>
public sealed class RiddleRow : Component
{
    private const string Green = "RiddleProgressGreenNum";
    private const string Red = "RiddleProgressRedNum";

    private Riddle? _riddle;
    private RiddleStatus _shown;

    public override TickPhase Phase => TickPhase.Behaviour;

    public TimeNumber? Time { get; set; }

    /// <summary>
    /// The handler is assigned, not added, so a row that is given another riddle drops the earlier
    /// one.
    /// </summary>
    public void Follow(Riddle riddle, Action<Riddle> play)
    {
        Node.Find<Button>("PlayBtn")!.OnClick = Node.Find<Button>("Play2Btn")!.OnClick = () => play(riddle);
        Show(riddle.Status, riddle.SecondsLeft, riddle);
    }

    /// <param name="followed">Without one the row stands still.</param>
    public void Show(RiddleStatus status, int secondsLeft, Riddle? followed = null)
    {
        _shown = status;
        _riddle = followed;
        LevelState state = status.State;
        bool hasArrived = state != LevelState.NOT_ARRIVED;
        Node.Find<Sprite>("Play2Btn")!.Picture = state switch
        {
            LevelState.NOT_ARRIVED => "RowTan",
            LevelState.CAN_OPEN or LevelState.CAN_GET => "RowGold",
            LevelState.EMPTY => "RowGreen",
            _ => "Row",
        };
        Node.Find<Sprite>("Seal")!.Picture = !hasArrived ? "RiddleSealGrey" : state == LevelState.LOCKED ? "RiddleSealBlue" : "RiddleSealGold";
        Node.Find<NumberDrawer>("NumberId")!.SetNumberRapid(status.Data.level);
        Node.Find<Label>("RiddleName")!.Key = status.Data.NameKey;
        Button play = Node.Find<Button>("PlayBtn")!;
        play.SetUsable(hasArrived);
        ShowFraction(Node.Find("Stars")!, status.StarSum, RiddleStatus.MostStars);
        Time?.SetSecond(secondsLeft);

        foreach (Node face in Node.Find("Riddle")!.Children)
        {
            // The order of the children must match the values of LevelState: the child at index 0
            // is the face for value 1, index 1 for value 2. A state without a matching child shows
            // no face.
            face.Active = face.SiblingIndex + 1 == (int)state;
            if (face.Active)
            {
                Fill(face, status);
            }
        }
    }

    protected override void OnTick()
    {
        if (_riddle is null)
        {
            return;
        }

        if (_riddle.Status != _shown)
        {
            // The riddle is passed again because Show overwrites _riddle; left out, the row would
            // stop following after its first change.
            Show(_riddle.Status, _riddle.SecondsLeft, _riddle);
        }

        Time?.SetSecond(_riddle.SecondsLeft);
    }

    private static void Fill(Node face, RiddleStatus status)
    {
        // The faces differ in what they contain, so a child that a face lacks is skipped.
        face.Find<Sprite>("Chest")?.Picture = $"RiddleChest{status.Box}";
        face.Find<Label>("UnlockLevelTxt")?.SetKey("UIRiddleUnlockLevel", status.Data.unlockStage);
        face.Find<FractionNumber>("NumberProgress")?.SetNumber(status.Passed, LEVEL_NUM);
        ShowFraction(face, status.TotalStar, status.NeededStars);
    }

    private static void ShowFraction(Node holder, int have, int need)
    {
        if (holder.Find<FractionNumber>("NumberStar") is { } fraction)
        {
            // Reaching the need is enough for green: 5 of 5 is green, 4 of 5 is red.
            fraction.NumeratorSurName = have < need ? Red : Green;
            fraction.SetNumber(have, need);
        }
    }
}
