using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Map;
using Game.Rewards;

namespace Game.Tests.MapWindows;

/// <summary>What an arrival has to tell, if the game is left or killed at any point of it.</summary>
public sealed class MapNewsTests : GameOnTheMap
{
    private const string Riddles = "RiddleBtn UIRiddleRetry PlayBtn Stage1Btn";
    private const string FullPiggy = "UIPiggyBreak Reward UIPiggyBreak";

    /// <summary>The first is where all ends; the second comes with a day's first start but one.</summary>
    private static readonly string[] NoNews = [nameof(UIStageInfo), "UIActivityDraw"];

    /// <summary>A lesson's line that waits for a finger, or else the window in front.</summary>
    private static string? Present =>
        Windows.Existing<UIFTUE>() is { Waits: LessonWait.Tap or LessonWait.Target, Item: { } line } ? line.pointToGameObject
        : Windows.Front is { uiWindowState: UIWindowStateEnum.Show } window ? window.prefabName
        : null;

    /// <param name="lesson">Begins anew until its last line is followed.</param>
    /// <param name="lines">So many are the lesson itself. What comes behind them follows from it.</param>
    /// <param name="windows">Each comes once.</param>
    [Theory]
    [InlineData(2, "Goals PlayBtn", 2, "")]
    [InlineData(6, "MissionBtn UIMission OKBtn UINewItem UIMission", 3, "UIUnlockItem")]
    [InlineData(13, "DailyRewardBtn UIDailyRewards OKBtn UIDailyRewards", 3, "")]
    [InlineData(16, "PiggyBtn UIPiggyInfo Savings UIPiggyInfo", 3, "")]
    [InlineData(21, "", 0, "UIChallengeNotice")]
    [InlineData(25, Riddles, 4, "")]
    [InlineData(30, "", 0, "UIUnlockRiddle")]
    [InlineData(42, "", 0, "UIComment")]
    public void AllIsToldAndNothingTwice(int stage, string lesson, int lines, string windows)
    {
        string[] taught = lesson.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        string[] shown = windows.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        string[] all = [.. taught, .. shown];
        for (int seen = 0; seen <= all.Length; seen++)
        {
            SwitchTo($"{seen}");
            DB.SetInt("DailyGetRewardDay", stage == 13 ? 0 : 991231);
            StartOnMap(stage, walks: true, "OpenPiggy,1|OpenChasing,0");
            PlayUntil(() => !Journey.IsWalkDue);
            Assert.Equal(all[..seen], Follow(seen));
            if (seen % 2 == 0)
            {
                Kill();
            }

            Start();
            PlayUntil("UILogin");
            LeaveTitle();
            Assert.Equal(seen <= lines ? all : shown[Math.Max(seen - taught.Length, 0)..], Follow(int.MaxValue));
            Assert.Equal(MapNews.None, LocalUser.Current.UnseenNews);
        }

        Assert.Empty(Faults);
    }

    /// <summary>An arrival has one lesson. That of the full piggy bank comes first, and at each until it is opened.</summary>
    [Theory]
    [InlineData(25, false, false, Riddles)]
    [InlineData(26, true, false, FullPiggy)]
    [InlineData(26, true, true, Riddles)]
    public void TheRiddlesAreExplainedNextTimeIfAnotherLessonTakesTheirArrival(int next, bool walks, bool isOpened, string told)
    {
        const string Flags = "OpenPiggy,1|OpenChasing,0";
        StartOnMap(25, walks: true, Flags, FillPiggy);
        PlayUntil(() => !Journey.IsWalkDue);
        Assert.Equal(FullPiggy, string.Join(' ', Follow(int.MaxValue)));
        Kill();

        StartOnMap(next, walks, Flags, () => Assert.True(!isOpened || PiggyManager.Instance!.OpenFreePiggy(PiggyManager.Instance.GetPiggyRewards())));
        PlayUntil(() => !Journey.IsWalkDue);
        Assert.Equal(told, string.Join(' ', Follow(int.MaxValue)));
        Kill();

        StartOnMap(next, flags: Flags);
        Assert.Equal(told == Riddles ? "" : Riddles, string.Join(' ', Follow(int.MaxValue)));
        Assert.Equal(MapNews.None, LocalUser.Current.UnseenNews);
        Assert.Empty(Faults);
    }

    /// <summary>Presses what leads into the stage, until so many things were told or its window is all that is left.</summary>
    private List<string> Follow(int most)
    {
        List<string> told = [];
        string? last = null;
        PlayUntil(() =>
        {
            string? now = Present;
            if (now is not null && now != last && !NoNews.Contains(now))
            {
                told.Add(now);
            }

            last = now ?? last;
            bool isOver = told.Count >= most || (now == nameof(UIStageInfo) && Windows.Existing<UIFTUE>() is not { Waits: not LessonWait.None } && !HasLesson);

            // Who presses Play before the dog has come isn't told about it any more.
            bool isDogComing = now == nameof(UIStageInfo) && HasLesson;
            if (!isOver && !isDogComing && MapHand.NextButton(0) is { } button && Scene.Touches.ReachOf(button) is { Possible: true } reach)
            {
                Press(reach.Point);
            }

            return isOver;
        });
        return told;
    }

    private static bool HasLesson => Windows.Existing<UIFTUE>()?.HasFtue() == true;
}
