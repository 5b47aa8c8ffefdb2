using Game.Cloud;
using Game.Config;
using Game.Modes;
using static Game.Modes.RiddleManager;

namespace Game.Tests.Riddles;

public sealed class RiddleRuleTests : RiddleGame
{
    private const int Hour = 3600;

    [Fact]
    public void ThePriceOfOpeningCountsHoursThatHaveBegun()
    {
        int[] seconds = [0, 1, Hour, Hour + 1, 24 * Hour, (24 * Hour) + 1, 96 * Hour, (96 * Hour) + 1];
        Assert.Equal([0, 4, 4, 8, 96, 98, 240, 241], seconds.Select(OpeningPrice.Of));
    }

    [Fact]
    public void ARiddleGoesThroughItsStatesAndRefusesWhatIsNotDue()
    {
        StartOnMap(finished: 23);
        LocalUser user = LocalUser.Current;
        (Action Deed, LevelState Then)[] steps =
        [
            (() => Assert.False(Riddles.OnRiddleStageClick(1)), LevelState.NOT_ARRIVED),
            (() => user.FinishedStageCount = 24, LevelState.LOCKED),
            (() => Array.ForEach([1, 2], part => Win(part, stars: 3)), LevelState.LOCKED),
            (() => Assert.False(Riddles.OpenCurrentBox()), LevelState.LOCKED),
            (() => Win(3, stars: 1), LevelState.CAN_NOT_OPEN),
            (() => user.TotalStar = 39, LevelState.CAN_NOT_OPEN),
            (() => user.TotalStar = 40, LevelState.CAN_OPEN),
            (() => Assert.True(Riddles.OpenCurrentBox()), LevelState.OPENING),
            (() => Assert.False(Riddles.GetReward() || Riddles.OpenCurrentBox()), LevelState.OPENING),
            (() => PassMinutes(119.9), LevelState.OPENING),
            (() => PassMinutes(0.1), LevelState.CAN_GET),
            (() => Assert.True(Riddles.GetReward()), LevelState.CAN_NOT_OPEN),
            (() => user.TotalStar = 75, LevelState.CAN_OPEN),
            (() => Riddles.OpenCurrentBox(), LevelState.OPENING),
            (() => Riddles.ReduceTime(6), LevelState.CAN_GET),
            (() => Assert.True(Riddles.GetReward()), LevelState.EMPTY),
            (() => Assert.False(Riddles.GetReward()), LevelState.EMPTY),
        ];
        foreach ((int step, (Action deed, LevelState then)) in steps.Index())
        {
            deed();
            Assert.Equal((step, then, then is LevelState.CAN_OPEN or LevelState.CAN_GET), (step, First.State, Riddles.HasAvailableBox()));
        }

        Assert.Equal((20, 40, 1), (user.Coins, user.PetPoint, user.GameStatistics!.UnLockBoxHelpCount[1]));
    }

    [Fact]
    public void AReplayOnlyRaisesStarsAndScore()
    {
        StartOnMap();
        var firstWins = new List<int>();
        (Riddles.CurStageNum, Riddles.OnPassCurrentLevel) = (2, firstWins.Add);
        Win(1, stars: 2, score: 500);
        Win(2, stars: 1, score: 300);
        Win(1, stars: 1, score: 700);
        Win(2, stars: 3, score: 200);
        KillAndStart();

        Assert.Equal([1, 2], firstWins);
        Assert.Equal([700, 300, 0], LocalUser.Current.RiddleScores[3..6]);
        Assert.Equal((2, (2, 3, 0), 5), (Riddles[2].Passed, Riddles[2].Status.Stars, LocalUser.Current.TotalStar));
    }

    [Fact]
    public void ABoxOutlastsKillsAndAnEarlierClockAndPaysOnce()
    {
        StartOnMap();
        Solve();
        Riddles.OpenCurrentBox();
        KillAndStart(hours: 1);
        Assert.InRange(First.SecondsLeft, Hour - 60, Hour);

        KillAndStart(hours: -30);
        Assert.InRange(First.SecondsLeft, Hour - 60, Hour);

        KillAndStart(hours: 1);
        Riddles.OnRiddleStageClick(1);
        Click("UIRiddle", "GetRewardBtn");
        PlayUntil("UIUnlockItem");
        KillAndStart();
        Assert.Equal((LevelState.CAN_GET, 0), (First.State, LocalUser.Current.Coins));

        Riddles.OnRiddleStageClick(1);
        Click("UIRiddle", "GetRewardBtn");
        Click("UIUnlockItem", "OKBtn");
        KillAndStart(hours: 24);
        Assert.Equal((LevelState.CAN_OPEN, 1, 20), (First.State, First.BoxStep, LocalUser.Current.Coins));
    }

    [Fact]
    public void FriendsHelpIsKeptByBoxAndSharesItsLimitWithVideos()
    {
        DB.Open(Folder);
        DB.SetString("RiddleAskedHelpFriends", "nonsense,x|ann,10|a|b,10|bob,");
        StartOnMap();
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

        KillAndStart();
        Assert.Equal(("10|bob,10|cyd,", "cyd"), (LocalUser.Current.RiddleAskedHelpFriends, Riddles.GetRecievedHelpFriends(1).Single()));
        Riddles.ReduceTime(1);
        Riddles.GetReward();
        Assert.Empty(Riddles.GetAskedHelpFriends(1));
        Assert.True(Riddles.CanAskFriendReduceTime(1));
        Riddles.ReduceTime(1);
        Assert.False(Riddles.CanAskFriendReduceTime(1));
    }
}
