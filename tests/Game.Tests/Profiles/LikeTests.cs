/*
 * Follows a like from the tap in another player's profile to the cloud and back, watching the
 * giver's points, the likes left for the day and the buttons. Purse and CanLike read the state
 * between steps, and the players and windows are driven by helpers of the base class.
 * PlayUntilAnswered separates what must be true at once from what depends on the cloud's answer.
 */
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Social;

namespace Game.Tests.Profiles;

public sealed class LikeTests : ProfileGame
{
    private const string Window = "UIUserInfo";
    private const string Like = "SentimentBtn";

    /// <summary>
    /// It starts at (0, 3). Each like that is answered adds 2 points and takes 1 chance, so three
    /// likes lead to (6, 0).
    /// </summary>
    private static (int Points, int Left) Purse => (LocalUser.Current.PetPoint, LocalUser.Current.SentimentChance);

    private static bool CanLike => Profile.Find(Like)!.ActiveInTree;

    [Fact]
    public void ALikeCountsOnceForTheOtherIsPaidAtOnceAndThreeAreADaysAll()
    {
        string bob = LogIn("Bob").UserId!;
        OnMap("Ann");
        CloudGameUser[] others = [Stranger(), Stranger(), Stranger()];
        OpenProfile(bob);
        Click(Window, Like);
        Assert.False(Profile.Find<Button>(Like)!.Enabled, "A second tap finds nothing to press.");
        PlayUntilAnswered();
        // The last 0 is Ann's own count of likes: giving one raises Bob's number and not hers.
        Assert.Equal(("Bob", "Likes: 1", (2, 2), 0), (TextOf(Profile, "NameText"), TextOf(Profile, "SentimentTxt"), Purse, LocalUser.Current.Sentiment));
        Assert.False(Profile.Find<Button>("CancelBtn")!.Enabled);
        Click(Window, "CancelBtn");
        OpenProfile(bob);
        Assert.False(CanLike);

        foreach (CloudGameUser other in others[..2])
        {
            OpenProfile(other.UserId);
            Click(Window, Like);
            PlayUntilAnswered();
            // Escape must not close the window while the applause runs. After Play(4) the same key
            // is pressed again to leave.
            PressEscape();
            Assert.Equal(Window, PopUp);
            Play(4);
            PressEscape();
        }

        OpenProfile(others[2].UserId);
        Assert.Equal((false, (6, 0)), (CanLike, Purse));

        OnMap("Bob");
        OpenProfile(bob);
        Assert.Equal(("Likes: 1", false), (TextOf(Profile, "SentimentTxt"), CanLike));

        // The new day gives back three chances and keeps the points: 6 + 2 = 8, and 3 - 1 = 2
        // left.
        SkipDays(1);
        OnMap("Ann");
        OpenProfile(bob);
        Click(Window, Like);
        PlayUntilAnswered();
        Assert.Equal(("Likes: 2", (8, 2)), (TextOf(Profile, "SentimentTxt"), Purse));
        Assert.Empty(Faults);
    }

    [Fact]
    public void WhatCannotBeReadInAnAccountCostsItsProfileNothingElse()
    {
        OnMap("Ann");
        CloudGameUser other = Stranger();
        string[] numbers = ["AvailabeStage", "FinishedStageCount", "TotalStar", "ChallengeReputation", "Sentiment", "ChallengeLevel"];
        // None of these fields parses as a number now. The profile must still show the name and
        // offer the like, without a fault.
        Array.ForEach(numbers, key => other[key] = "abc");
        As(other, () => other.Update(null));

        OpenProfile(other.UserId);
        PlayUntilAnswered();
        Assert.Equal((other.DisplayName, true), (TextOf(Profile, "NameText"), CanLike));
        Assert.Empty(Faults);
    }

    [Fact]
    public void AProfileThatIsCoveredDuringTheApplauseCanBeClosedAfterwards()
    {
        OnMap("Ann");
        OpenProfile(Stranger().UserId);
        Click(Window, Like);
        PlayUntilAnswered();
        // The box covers the profile while its buttons are locked, and stays until the applause
        // would be over. The unlocking must not depend on the profile being on top.
        UIMessageBox.Show("News", true, null, "UIMessageTitle");
        Play(4);
        Click("UIMessageBox", "MidBtn");
        PlayUntil(Window);
        Assert.True(Profile.Find<Button>("CancelBtn")!.Enabled);
    }

    [Theory]
    [InlineData(CloudAnswer.Fail)]
    [InlineData(CloudAnswer.Silent)]
    public void AProfileAndALikeThatFailCostNothingAndCanBeTriedAgain(CloudAnswer trouble)
    {
        OnMap("Ann");
        CloudGameUser other = Stranger();
        // One order spoils one answer: the retry below succeeds without another, and the like
        // needs an order of its own.
        CloudOrders.Order(trouble);
        OpenProfile(other.UserId);
        PlayUntilAnswered();
        Click(Window, "RetryBtn");
        PlayUntilAnswered();

        CloudOrders.Order(trouble);
        Click(Window, Like);
        PlayUntilAnswered();
        // The lost like leaves both the points and the chances as they were, so it can be given
        // again.
        Assert.Equal(("Likes: 0", (0, 3)), (TextOf(Profile, "SentimentTxt"), Purse));

        // The answer to this one finds the player's own profile in the window.
        Click(Window, Like);
        UIUserInfo.ShowDetailsByUserId("");
        PlayUntilAnswered();
        // Ann is paid for the like, but its new count belongs to the other profile and must not be
        // written into hers.
        Assert.Equal(("Ann", "Likes: 0", (2, 2)), (TextOf(Profile, "NameText"), TextOf(Profile, "SentimentTxt"), Purse));
        Assert.Empty(Faults);
    }
}
