/*
 * Covers the claim of a day's prize in the reward window: it is paid once even if the game dies
 * meanwhile, counts a run that couldn't be sent, and holds the window until the cloud has
 * answered. Most tests start with WinYesterday, which takes first place, passes midnight and
 * returns the purse to expect. Then the window is entered, its list awaited and the button
 * clicked, as the button stays disabled without the list.
 */
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Modes;

namespace Game.Tests.ChallengeLobby;

public sealed class ClaimTests : LobbyGame
{
    /// <summary>
    /// Looked up anew at each use, since a kill or a reopening makes a new window.
    /// </summary>
    private static Button Confirm => Windows.Get<UIChallengeReward>().GetChildComponent<Button>("ConfirmBtn");

    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 1)]
    [InlineData(3, 0)]
    [InlineData(4, 1)]
    [InlineData(5, 0)]
    [InlineData(6, 0)]
    [InlineData(9, 1)]
    public void AKillAtAnyTickOfTheClaimPaysItOnce(int ticks, int daysLater)
    {
        (int, int, int) paid = WinYesterday();
        Enter(Reward);
        PlayUntilAnswered();
        Confirm.OnClick!();
        // Lets the claim run for a few hundredths of a second, from 0.02 for one tick to 0.18 for
        // nine, so that the kill falls into different steps of it.
        Play(ticks * 0.02);
        Kill();

        SkipDays(daysLater);
        Arrive();
        // Where the kill fell decides whether the claim is still open after the restart. Either it
        // was booked and nothing is left to click, or it is claimed now; both ways must end in the
        // same purse.
        if (ChallengeManager.CanGetChallengeReward)
        {
            Enter(Reward);
            Click(Reward, "ConfirmBtn");
            Play(1);
        }

        Assert.Equal(paid, Purse);
        // A further login must neither pay again nor reopen the claim.
        LogIn("Ann");
        Assert.Equal((paid, false), (Purse, ChallengeManager.CanGetChallengeReward));
    }

    /// <summary>The player has given up waiting, and the game stands open over midnight.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheBetterRunOfADayIsPaidThoughItCouldNotBeSent(bool byTheWayToTheLobby)
    {
        Arrive();
        Assert.True(Succeeds(Store.AutoJoinRoom));
        Store.UploadChallengeData(1, 1);
        PlayUntilAnswered();
        // The poor first run has reached the cloud, and only the better second one is refused. The
        // cloud therefore knows just the poor one.
        CloudOrders.Order(CloudAnswer.Fail, "add_challengeData");
        Store.UploadChallengeData(9_000_000, ChallengeManager.Stages);
        DismissMessage();
        Play(0.5);
        GameClock.Current.MoveCalendar(TimeSpan.FromDays(1));
        if (byTheWayToTheLobby)
        {
            Enter(Reward);
        }
        else
        {
            Windows.Open<UIChallengeReward>();
        }

        // Read after the window has opened and before the click, so the difference is the prize
        // alone. It is the first place's, which only the better run earns.
        int coins = Purse.Coins;
        PlayUntil(() => Confirm.Enabled);
        Click(Reward, "ConfirmBtn");
        PlayUntil(() => PopUp is null);
        Assert.Equal(CapsConfig.ChallengeGold499[0], Purse.Coins - coins);
    }

    [Fact]
    public void AGoodRankInALargeRoomRatesThePlayer()
    {
        WinYesterday();
        Enter(Reward);
        PlayUntilAnswered();

        // No room has so many made-up players.
        Ranks.CurrChallengeUserCount = 201;
        Ranks.MyRank = 20;
        Click(Reward, "ConfirmBtn");
        PlayUntil(() => PopUp is null);
        Assert.Equal(1, LocalUser.Current.PayScoresCountArray[(int)PayScores.Challenger]);
    }

    [Fact]
    public void TheButtonWaitsForTheList()
    {
        WinYesterday();
        // The list is never answered, so the button must still be disabled when Enter returns.
        CloudOrders.Order(CloudAnswer.Silent, "query_challengeList");
        Enter(Reward);
        Assert.False(Confirm.Enabled);
    }

    /// <summary>A run that had begun meanwhile wouldn't count once the result is put back.</summary>
    [Fact]
    public void TheWindowCannotBeLeftBeforeTheClaimIsAnswered()
    {
        WinYesterday();
        Enter(Reward);
        PlayUntilAnswered();
        CloudOrders.Order(CloudAnswer.Lost);
        Click(Reward, "ConfirmBtn");
        PressEscape();
        // The claim is already booked here, before any answer, yet Escape leaves the window open.
        Assert.Equal((Reward, false), (PopUp, ChallengeManager.CanGetChallengeReward));

        DismissMessage();
        PressEscape();
        Assert.Null(PopUp);
        // The lost claim was put back, so the window comes up for it once more.
        Enter(Reward);
    }

    [Fact]
    public void AnUnreadableDayDropsOnlyThatResult()
    {
        WinYesterday();
        Me.ChallengeDay = "yesterday";
        Me.ChallengeReputation = 700;
        Enter(Reward);
        PlayUntil(() => PopUp is null);
        // The level -1 stands for no result. The reputation earned before is kept.
        Assert.Equal((700, -1), (Me.ChallengeReputation, Me.ChallengeLevel));
    }

    /// <returns>The purse with the first prize in it.</returns>
    private (int, int, int) WinYesterday()
    {
        Arrive();
        WinTheDay();
        StayUntilTomorrow();
        int points = CapsConfig.ChallengeReputation[0];
        // In the order of Purse. The same points go into both PetPoints and Reputation, and the
        // latter is the points alone, as this player starts with none. It is worked out after
        // midnight, so that whatever the new day's login gives is already in it.
        return (Purse.Coins + CapsConfig.ChallengeGold499[0], Purse.PetPoints + points, points);
    }
}
