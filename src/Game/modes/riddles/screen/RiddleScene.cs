using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.Config;
using static Game.Modes.RiddleManager;

namespace Game.Modes;

/// <summary>What the template of <see cref="UIRiddle"/> shows of a riddle. It knows no manager, so the gallery can show every state.</summary>
internal sealed class RiddleScene(Node top)
{
    /// <summary>With nothing left to unlock, the seals rise from the box.</summary>
    private const float RaisedSeals = 65;

    private readonly RiddleSeal[] _seals = [.. Enumerable.Range(1, LEVEL_NUM).Select(subLevel => new RiddleSeal(top, subLevel))];
    private readonly RiddleBox _box = new(top);
    private readonly Node _pointer = top.Find("FTUEPointer")!;
    private readonly Node _openButton = top.Find("OpenBoxBtn")!;
    private readonly TimeNumber _time = top.Find<TimeNumber>("OpenBoxTimeTxt")!;
    private readonly ProgressBar _timeBar = top.Find<ProgressBar>("ProgressTime")!;

    public RiddleStatus Shown { get; private set; }

    /// <summary>A stage's first win is being celebrated.</summary>
    public bool IsPassing { get; private set; }

    /// <summary>Puts all at rest for a riddle that comes into view.</summary>
    /// <param name="justPassed">The stage whose seal is to break; the box only answers after that.</param>
    public void Begin(RiddleStatus status, int? justPassed)
    {
        Array.ForEach(_seals, seal => seal.Rest());
        IsPassing = justPassed is not null;
        _box.Begin(IsPassing ? status with { State = LevelState.LOCKED } : status);
        if (justPassed is int subLevel)
        {
            _seals[subLevel - 1].StartStageAnim(() =>
            {
                IsPassing = false;
                Show(Shown);
            });
        }
    }

    public void Show(RiddleStatus status)
    {
        Shown = status;
        LevelState state = status.State;
        int number = status.Data.level;
        top.Find<Label>("HeadTitle")!.SetKey("Riddle", Only<GameEnviroment>.Instance?.CurLanguage == Language.Chinese ? StringHelper.GetChineseNumber(number) : number);
        top.Find<Label>("RiddleName")!.Key = status.Data.NameKey;
        top.Find<Label>("Hint")!.Key = HintOf(state);
        top.Find<Sprite>("Owl")!.Picture = state switch { LevelState.CAN_GET => "OwlAmazed", LevelState.CAN_OPEN or LevelState.EMPTY => "OwlKind", _ => "OwlWise" };
        top.Find<ProgressBar>("Progress")!.Value = Math.Min(status.TotalStar / (float)Math.Max(status.NeededStars, 1), 1);
        top.Find<Label>("ProgressTxt")!.Write($"{status.TotalStar}/{status.NeededStars}");

        top.Find("OpenBoard")!.Show(state <= LevelState.CAN_OPEN);
        top.Find("OpeningBoard")!.Show(state == LevelState.OPENING);
        top.Find("GetBoard")!.Show(state == LevelState.CAN_GET);
        _openButton.Get<Button>()!.Grey = state < LevelState.CAN_OPEN || IsPassing;

        foreach (Node seals in (Node[])[top.Find("StageButtons")!, top.Find("PassedStages")!])
        {
            seals.Active = state != LevelState.CAN_GET;
            seals.LocalPositionY(state == LevelState.EMPTY ? RaisedSeals : 0);
        }

        Array.ForEach(_seals, seal => seal.Show(status));
        if (!IsPassing)
        {
            _box.Show(status);
        }
    }

    public void ShowTime(int secondsLeft, int totalSeconds)
    {
        if (Shown.State == LevelState.OPENING)
        {
            _time.SetSecond(secondsLeft);
            _timeBar.Value = secondsLeft / (float)totalSeconds;
        }
    }

    /// <summary>The hand stands on the next stage, or else on the box's button if asked to.</summary>
    public void RefreshButtonState(bool isAllowed, bool atBox)
    {
        Node? target = Shown.Passed is >= 0 and < LEVEL_NUM ? _seals[Shown.Passed].Button : atBox ? _openButton : null;
        _pointer.Active = isAllowed && !IsPassing && target is not null;
        if (_pointer.Active)
        {
            _pointer.WorldPosition = target!.WorldPosition;
        }
    }

    private static string HintOf(LevelState state) => state switch
    {
        <= LevelState.LOCKED => "UIRiddleHint",
        LevelState.CAN_NOT_OPEN => "UIRiddleHint2",
        LevelState.CAN_OPEN => "UIRiddleHint4",
        LevelState.OPENING => "UIRiddleHint3",
        LevelState.CAN_GET => "UIRiddleHint5",
        _ => "UIRiddleHint6",
    };
}
