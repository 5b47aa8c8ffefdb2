using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Modes;
using static Game.Modes.RiddleManager;

namespace Player.Tests.Riddles;

public sealed class RiddleRuleTests : PlayerTest
{
    private const int Hour = 3600;

    private static RiddleManager Riddles => RiddleManager.Instance!;

    private static Riddle First => Riddles[1];

    [Fact]
    public void ThePriceOfOpeningCountsHoursThatHaveBegun()
    {
        int[] seconds = [0, 1, Hour, Hour + 1, 24 * Hour, (24 * Hour) + 1, 96 * Hour, (96 * Hour) + 1];
        Assert.Equal([0, 4, 4, 8, 96, 98, 240, 241], seconds.Select(OpeningPrice.Of));
    }

    [Fact]
    public void ARiddleGoesThroughItsStatesAndRefusesWhatIsNotDue()
    {
        StartAfter(finished: 23);
        List<RiddleNews> told = Hear<RiddleNews>();
        (Action Deed, LevelState Then)[] steps =
        [
            (() => { }, LevelState.NOT_ARRIVED),
            (() => User.FinishedStageCount = 24, LevelState.LOCKED),
            (() => Array.ForEach([1, 2], part => Win(part, stars: 3)), LevelState.LOCKED),
            (() => Assert.False(Riddles.OpenCurrentBox()), LevelState.LOCKED),
            (() => Win(3, stars: 1), LevelState.CAN_NOT_OPEN),
            (() => User.StageStars.Set([39 - User.RiddleStars.Sum()]), LevelState.CAN_NOT_OPEN),
            (() => Assert.False(Riddles.OpenCurrentBox()), LevelState.CAN_NOT_OPEN),
            (() => User.StageStars[0]++, LevelState.CAN_OPEN),
            (() => Assert.True(Riddles.OpenCurrentBox()), LevelState.OPENING),
            (() => Assert.False(Riddles.GetReward() || Riddles.OpenCurrentBox()), LevelState.OPENING),
            (() => Pass(119.9), LevelState.OPENING),
            (() => Pass(0.1), LevelState.CAN_GET),
            (() => Assert.True(Riddles.GetReward()), LevelState.CAN_NOT_OPEN),
            (() => User.StageStars[0] += 35, LevelState.CAN_OPEN),
            (() => Riddles.OpenCurrentBox(), LevelState.OPENING),
            (RiddleVideo.Watch, LevelState.OPENING),
            (Life.Videos.End, LevelState.CAN_GET),
            (() => Assert.True(Riddles.GetReward()), LevelState.EMPTY),
            (() => Assert.False(Riddles.GetReward()), LevelState.EMPTY),
        ];
        foreach ((int step, (Action deed, LevelState then)) in steps.Index())
        {
            deed();
            Assert.Equal((step, then, then is LevelState.CAN_OPEN or LevelState.CAN_GET), (step, First.State, Riddles.HasAvailableBox()));
        }

        Assert.Equal((20, 40, 1), (User.Coins, User.PetPoint, User.GameStatistics!.UnLockBoxHelpCount[1]));
        Assert.Equal([RiddleNews.StagesLacking, RiddleNews.StarsLacking, RiddleNews.StarsLacking], told);
    }

    [Fact]
    public void EachIsOpenFromTheStageOnThatALockedOneNames()
    {
        StartAfter(finished: 0);
        for (int level = 1; level <= Riddles.GetRiddleTotoalCount(); level++)
        {
            User.FinishedStageCount = Riddles.GetOpenStage(level) - 1;
            Assert.Equal((level, LevelState.NOT_ARRIVED), (level, Riddles.GetLevelState(level)));
            User.FinishedStageCount++;
            Assert.Equal((level, LevelState.LOCKED), (level, Riddles.GetLevelState(level)));
        }
    }

    [Fact]
    public void AReplayOnlyRaisesStarsAndScore()
    {
        StartAfter(finished: 35);
        var firstWins = new List<int>();
        Riddles.CurStageNum = 2;
        Riddles.OnPassCurrentLevel = firstWins.Add;
        Win(1, stars: 2, score: 500);
        Win(2, stars: 1, score: 300);
        Win(1, stars: 1, score: 700);
        Win(2, stars: 3, score: 200);
        Kill();

        Assert.Equal([1, 2], firstWins);
        Assert.Equal([700, 300, 0], User.RiddleScores.Skip(3).Take(3));
        Assert.Equal((2, (2, 3, 0), 5), (Riddles[2].Passed, Riddles[2].Status.Stars, User.TotalStar));
    }

    [Fact]
    public void AResultNamesTheBestScoreOfItsPart()
    {
        StartAfter(finished: 35);
        GlobalVars.CurAppFlow = TAppFlow.GameMode_Riddle;
        Riddles.CurStageNum = 2;
        Riddles.EnterSubLevel(3);
        Assert.Equal([500, 500, 700], ((int[])[500, 300, 700]).Select(score => Book(stage: 35, score: score).BestScore));
    }

    [Fact]
    public void FriendsHelpIsKeptByBoxAndSharesItsLimitWithVideos()
    {
        DB.SetString("RiddleAskedHelpFriends", "nonsense,x|ann,10|a|b,10|bob,");
        StartAfter(finished: 35);
        CloudGameUser.Current.Friends.AddRange(((string[])["ann", "bob", "cyd"]).Select(id => new CloudFriendData { FriendUserId = id }));
        Solve();
        Riddles.OpenCurrentBox();
        Riddles.AddAskedHelpFriends("cyd");
        Riddles.SaveAskedHelpFriendsData();
        Riddles.FriendReduceTime(1, "cyd");
        Riddles.FriendReduceTime(1, "bob");
        Assert.Equal(["ann"], Riddles.GetCanHelpFriends().Select(friend => friend.FriendUserId));
        Assert.Equal(["cyd"], Riddles.GetHelpedFriends().Select(friend => friend.FriendUserId));
        Assert.Equal(Hour, First.SecondsLeft);

        Kill();
        Assert.Equal(("10|bob,10|cyd,", "cyd"), (User.RiddleAskedHelpFriends, Riddles.GetRecievedHelpFriends(1).Single()));
        Riddles.ReduceTime(1);
        Riddles.GetReward();
        Assert.Empty(Riddles.GetAskedHelpFriends(1));
        Assert.True(Riddles.CanAskFriendReduceTime(1));
        Riddles.ReduceTime(1);
        Assert.False(Riddles.CanAskFriendReduceTime(1));
    }

    /// <summary>Wins the stages of the open riddle, and has stars enough for its boxes.</summary>
    private static void Solve()
    {
        User.StageStars.Set([.. Enumerable.Repeat(3, User.FinishedStageCount)]);
        Array.ForEach([1, 2, 3], part => Win(part, stars: 1));
    }

    private static void Win(int part, int stars, int score = 100)
    {
        Riddles.EnterSubLevel(part);
        Riddles.PassCurrentSubLevel(stars, score);
    }
}
