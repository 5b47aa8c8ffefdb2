/*
 * Plays challenge runs against a cloud whose answers can be ordered, and checks which result the
 * account ends up with when a run is lost, killed, left unanswered or given up. The constructor
 * sets the clock, logs in, joins a room and waits for the answers, and the tests go on from there.
 * A test plays a run with Begin and PlayRound, or with PlayRun, which also quits it. KillAndReturn
 * and ComeAs then start the game again for the same or another account, and the asserts read what
 * that brought into Me and ChallengeManager. An order for a bad answer has to stand before the
 * request that it is meant for.
 */
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Modes;

namespace Player.Tests.Challenge;

/// <summary>Runs on an evening when many have played.</summary>
public sealed class RunTests : AccountTest
{
    private const int Points = 60_000;

    /// <summary>
    /// The clock is set before the login, so that everything is dated to this evening. At 21:00
    /// three hours are left until midnight: a test that goes on by 5 hours lands on the next
    /// challenge day, at 02:00.
    /// </summary>
    public RunTests()
    {
        GoTo(new DateTime(2026, 5, 4, 21, 0, 0));
        Come();
        CloudStore.Instance!.AutoJoinRoom(null, null);
        PlayUntilAnswered();
    }

    /// <summary>
    /// Looked up at each use, so that after a restart or a change of account the asserts see the
    /// user who is current then.
    /// </summary>
    private static CloudGameUser Me => CloudGameUser.Current;

    private static RankManager Ranks => RankManager.Singleton!;

    /// <summary>The second round would have passed two more rivals.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void ALostRunEndsInThePlaceThatTheLobbyNames(int stagesOfEarlierRun)
    {
        // This is the best of the day that the run has to compete with. Three earlier stages beat
        // the one stage won below, and none does not.
        CloudStore.Instance!.UploadChallengeData(Points, stagesOfEarlierRun);
        Begin();
        PlayRound(Points, won: true);
        AskForRank();
        ChallengeRun.AskForRivals();
        PlayUntilAnswered();
        int before = ChallengeManager.CurrChallengeRank;

        // The 190,000 points would lift the place if they were ranked at once. Both the live rank
        // and the lobby's must still be the one from before, and only the next AskForRank may move
        // them.
        PlayRound(190_000, won: false);
        Assert.Equal((before, before), (ChallengeRun.Result!.LiveRank, ChallengeManager.CurrChallengeRank));
        AskForRank();
        int rank = ChallengeManager.CurrChallengeRank;
        Assert.NotEqual(before, rank);
        // The saved rank follows in both cases. The outlook has a place only where this run is the
        // better one: with 3 earlier stages against 1 it gives 0, with none it gives the rank.
        Assert.Equal((rank, stagesOfEarlierRun > 1 ? 0 : rank), (ChallengeManager.SavedCurrChallengeRank, RunOutlook.OfTheRun().Rank));

        Ranks.QuitChallenge(submitData: true);
        PlayUntilAnswered();
        FetchRanks();
        Assert.Equal(rank, Ranks.MyRank);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(5)]
    [InlineData(80)]
    public void ARunThatIsKilledCountsOnceAndForItsDay(double hoursLater)
    {
        // Taken before the kill, because after 5 or 80 hours the server's time is on a later day,
        // while the result must keep the day on which it was played.
        string day = GlobalVars.ServerTime.ToChallengeDay();
        Begin();
        PlayRound(Points, won: true);
        PlayRound(Points, won: false);
        // The second pass kills the game again with no time gone by. Were the result booked at
        // every start, the count would be 2 by then.
        foreach (double hours in (double[])[hoursLater, 0])
        {
            KillAndReturn(hours);
            // The lost round adds its points but no stage: two rounds of 60,000 make 120,000 at
            // level 1.
            Assert.Equal((day, 1, 2 * Points, 1), (Me.ChallengeDay, Me.ChallengeLevel, Me.ChallengeScore, Me.ChallengeCount));
            // The reward is there once the day of the run is over, and that is three hours away:
            // not after 0 hours, but after 5 and 80.
            Assert.Equal(hoursLater > 3, ChallengeManager.CanGetChallengeReward);
        }
    }

    [Fact]
    public void AKilledRunBelongsToTheAccountThatPlayedIt()
    {
        // Kept because ComeAs overwrites the saved device id, and the first account is found again
        // by it.
        string device = GlobalVars.GetDeviceId();
        Begin();
        PlayRound(Points, won: true);
        Play(ticks: 1);

        ComeAs("somebody else");
        Assert.False(ChallengeManager.HasResult);
        ComeAs(device);
        Assert.Equal((1, Points), (Me.ChallengeLevel, Me.ChallengeScore));
    }

    [Theory]
    [InlineData(CloudAnswer.Fail)]
    [InlineData(CloudAnswer.Lost)]
    public void AResultWhoseAnswerNeverCameIsSentAtTheNextStart(CloudAnswer trouble)
    {
        Begin();
        PlayRound(Points, won: true);
        // These points belong to a round that is never booked. Quitting counts them all the same,
        // so 120,000 are expected with only one stage.
        ChallengeRun.Score(Points);
        CloudOrders.Order(trouble, "add_challengeData");
        Ranks.QuitChallenge(submitData: true);
        PlayUntilAnswered();

        // Nothing is played after the quit, so a result found in the account now can only have
        // been sent by the new start.
        KillAndReturn();
        Assert.Equal((1, 2 * Points), (Me.ChallengeLevel, Me.ChallengeScore));
    }

    [Fact]
    public void WhatMidnightHasEndedDoesNotComeBack()
    {
        // The run is quit without being submitted, as midnight does it, so the next start must
        // find nothing left to send.
        PlayRun(stages: 1, isSent: false);
        KillAndReturn();
        Assert.False(ChallengeManager.HasResult);
    }

    /// <summary>Of two runs in a row whose results can't be sent, or are ended by midnight. Stages count before points.</summary>
    [Theory]
    [InlineData(1, 2, Points, true)]
    [InlineData(2, 1, Points, true)]
    [InlineData(2, 1, 5 * Points, true)]
    [InlineData(2, 0, Points, true)]
    [InlineData(2, 1, Points, false)]
    public void WhoGivesUpWaitingKeepsTheBestResultOfTheDay(int first, int second, int pointsInSecond, bool isSecondSent)
    {
        CloudOrders.Order(CloudAnswer.Fail, "add_challengeData");
        PlayRun(first, isSent: true);
        CloudOrders.Order(CloudAnswer.Fail, "add_challengeData");
        // Stages decide before points: after two stages with 120,000 points, one stage with
        // 300,000 changes nothing. In the first case it is the second run that wins, with its two
        // stages against one.
        PlayRun(second, isSecondSent, pointsInSecond);
        Assert.False(ChallengeManager.HasResult);

        // Read before the five hours pass, since the kept result has to carry the day that is then
        // over.
        string day = GlobalVars.ServerTime.ToChallengeDay();
        KillAndReturn(hoursLater: 5);
        Assert.Equal((day, 2, 2 * Points, true), (Me.ChallengeDay, Me.ChallengeLevel, Me.ChallengeScore, ChallengeManager.CanGetChallengeReward));
    }

    [Fact]
    public void ARunThatIsLeftAtOnceTakesNoEarlierResult()
    {
        string day = GlobalVars.ServerTime.ToChallengeDay();
        CloudOrders.Order(CloudAnswer.Fail, "add_challengeData");
        PlayRun(stages: 2, isSent: true);
        // Crosses midnight while the two-stage result has still not reached the account, and the
        // game runs on without being killed.
        GoTo(GlobalVars.TimeNow.AddHours(5));
        Play(ticks: 1);
        PlayUntilLogin();
        // A run without a single round has nothing to offer, so yesterday's day and level must
        // still stand in the account afterwards.
        PlayRun(stages: 0, isSent: true);
        Assert.Equal((day, 2), (Me.ChallengeDay, Me.ChallengeLevel));
    }

    [Fact]
    public void AResultIsNotSentAgainForSomebodyElse()
    {
        string device = GlobalVars.GetDeviceId();
        List<ResultNotSent> told = Hear<ResultNotSent>();
        CloudOrders.Order(CloudAnswer.Fail, "add_challengeData");
        PlayRun(stages: 1, isSent: true);
        Play(ticks: 50);

        ComeAs("somebody else");
        CloudStore.Instance!.AutoJoinRoom(null, null);
        PlayUntilAnswered();
        // Single also checks that the failure was told once. The upload is started again only now,
        // when another account is logged in, and it must neither give that account a result nor
        // take the owner's away.
        told.Single().Upload.Start();
        PlayUntilAnswered();
        Assert.False(ChallengeManager.HasResult);
        ComeAs(device);
        Assert.Equal((1, Points), (Me.ChallengeLevel, Me.ChallengeScore));
    }

    /// <summary>
    /// The points are scored first, because Book closes the round with what it has by then.
    /// </summary>
    private static void PlayRound(int points, bool won)
    {
        ChallengeRun.Score(points);
        ChallengeRun.Book(won);
    }

    /// <summary>The player doesn't want the result sent again, should that fail.</summary>
    private void PlayRun(int stages, bool isSent, int points = Points)
    {
        // With no stages the loop is skipped, and the run is quit right after its beginning.
        Begin();
        for (int stage = 0; stage < stages; stage++)
        {
            PlayRound(points, won: true);
        }

        Ranks.QuitChallenge(isSent);
        GlobalVars.CurAppFlow = TAppFlow.Map;
        PlayUntilAnswered();
        // Stands for the player who gives up: the result no longer counts as being committed, and
        // the next run can begin.
        RankManager.IsCommitingChallengeResult = false;
    }

    /// <summary>
    /// The ranks are fetched and answered before the run begins, and the flow changes to the
    /// challenge last.
    /// </summary>
    private void Begin()
    {
        FetchRanks();
        ChallengeRun.Begin();
        GlobalVars.CurAppFlow = TAppFlow.GameMode_Challenge;
    }

    private void AskForRank()
    {
        ChallengeRun.AskForRank(static () => { });
        PlayUntilAnswered();
    }

    private void FetchRanks()
    {
        Ranks.InitChallengeData(null);
        PlayUntilAnswered();
    }

    /// <summary>
    /// Kill is given minutes, so 5 hours become 300. The second wait lets the requests that follow
    /// the login be answered before a test looks at the account.
    /// </summary>
    private void KillAndReturn(double hoursLater = 0)
    {
        Kill(60 * hoursLater);
        PlayUntilLogin();
        PlayUntilAnswered();
    }

    /// <summary>
    /// The saved token has to go as well, or the login could go by it and not by the new device id.
    /// Both are written before Come starts the game, which reads them.
    /// </summary>
    private void ComeAs(string device)
    {
        DB.DeleteKey("kiitoken");
        DB.SetString("AutoGenDevicesId", device);
        Come();
    }

    private void Come()
    {
        Start();
        PlayUntilLogin();
        PlayUntilAnswered();
    }
}
