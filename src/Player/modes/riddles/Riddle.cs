using Game.App;
using Game.Config;
using Game.Shop;
using static Game.Modes.RiddleManager;

namespace Game.Modes;

/// <summary>One riddle as the player has it. It keeps nothing itself: all stands in the profile, which an account's may replace.</summary>
public sealed class Riddle(RiddleData data)
{
    /// <summary>Under which its boxes pay and are paid for.</summary>
    internal const string Reason = "PreRiddle";

    private const int SecondsOfHour = 3600;

    public RiddleData Data => data;

    /// <summary>From 1.</summary>
    public int Number => data.level;

    /// <summary>Its stages that have been won; they are won in their order.</summary>
    public int Passed => User.RiddleProgress[Index];

    /// <summary>Boxes collected, and so the box in play.</summary>
    public int BoxStep => Math.Max(User.RiddleRewardProgress[Index], 0);

    /// <summary>How often a wait was shortened, by videos and by friends.</summary>
    public int Cuts => User.RiddleAskFriendCount[Index];

    /// <summary>None once all boxes are collected.</summary>
    public GameRewards? NextRewards => data.rewards.ElementAtOrDefault(BoxStep);

    public int TotalSeconds => BoxStep < CapsConfig.RiddleBoxOpenTime.Length ? CapsConfig.RiddleBoxOpenTime[BoxStep] * SecondsOfHour : 0;

    public int SecondsLeft => IsOpening ? Math.Max(unchecked(User.RiddleOpenCountDown[Index] - CurrentTime() + TotalSeconds), 0) : 0;

    public LevelState State =>
        User.FinishedStageCount < data.unlockStage ? LevelState.NOT_ARRIVED
        : GetStar(1) == 0 || GetStar(2) == 0 || GetStar(3) == 0 ? LevelState.LOCKED
        : BoxStep >= data.unlockStars.Length ? LevelState.EMPTY
        : User.TotalStar < data.unlockStars[BoxStep] ? LevelState.CAN_NOT_OPEN
        : !IsOpening ? LevelState.CAN_OPEN
        : SecondsLeft > 0 ? LevelState.OPENING
        : LevelState.CAN_GET;

    /// <summary>A box can be opened or collected.</summary>
    public bool HasBoxWaiting => State is LevelState.CAN_OPEN or LevelState.CAN_GET;

    public RiddleStatus Status => new(data, State, Passed, (GetStar(1), GetStar(2), GetStar(3)), BoxStep, User.TotalStar);

    private static LocalUser User => LocalUser.Current;

    private int Index => Number - 1;

    private bool IsOpening => User.RiddleIsOpening[Index] == 1;

    /// <summary>Counts the stages of all riddles, from 1.</summary>
    public int StageId(int subLevel) => subLevel + (LEVEL_NUM * Index);

    public int GetStar(int subLevel) => User.RiddleStars[StageId(subLevel) - 1];

    /// <returns>Whether the score is the stage's best.</returns>
    internal bool Pass(int subLevel, int star, int score)
    {
        int slot = StageId(subLevel) - 1;
        bool isNewBest = score > User.RiddleScores[slot];
        User.RiddleProgress[Index] = Math.Max(subLevel, Passed);
        User.RiddleStars[slot] = Math.Max(star, User.RiddleStars[slot]);
        User.RiddleScores[slot] = Math.Max(score, User.RiddleScores[slot]);
        return isNewBest;
    }

    internal void StartOpening()
    {
        User.RiddleIsOpening[Index] = 1;
        MoveStart(CurrentTime());
    }

    internal void EndWait() => MoveStart(unchecked(CurrentTime() - TotalSeconds));

    internal void CutWait(int hours)
    {
        MoveStart(unchecked(User.RiddleOpenCountDown[Index] - (hours * SecondsOfHour)));
        User.RiddleAskFriendCount[Index]++;
        RiddleReports.WaitCut(this);
    }

    internal void GoToNextBox()
    {
        User.RiddleIsOpening[Index] = 0;
        User.RiddleRewardProgress[Index] = BoxStep + 1;
        MoveStart(0);
    }

    /// <summary>Seconds since 1970. They wrap round in 2038, which does no harm to the difference of two.</summary>
    private static int CurrentTime() => unchecked((int)((SteadyClock.UtcNow - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond));

    private void MoveStart(int second) => User.RiddleOpenCountDown[Index] = second;
}
