/*
 * Plays through several mornings without closing the game and checks what each new day brings: the
 * subscriber's box, the day count, fresh chances and a backup. Each test prepares an account and
 * logs in, then moves the clock by 24 hours and plays until the game has logged in again and the
 * cloud has answered.
 */
using Game.Cloud;
using Game.Shop;
using Game.Social;

namespace Player.Tests;

/// <summary>The player never closes the game, and looks at the map each morning.</summary>
public sealed class OpenGameTests : LoginTest
{
    private static SubscribeManager Subscription => SubscribeManager.Instance!;

    [Fact]
    public void ASubscriberHasABoxEachMorningUntilTheSubscriptionHasRunOut()
    {
        Prepare("", won: 30);
        PutCloudFile("ServerExtend.txt", "OpenSubscribe,1");
        LogIn();
        PaymentManager.GetInstance().BuySubscribe(SubscribeManager.PayIndex, null);
        Play(ticks: 10);

        List<string> mornings = [];
        for (int day = 1; day <= 9; day++)
        {
            // Notes the state of each morning as text, so one comparison covers all nine days.
            // Taking the box is part of the note and happens once a morning.
            mornings.Add($"{(Subscription.HadSubscribe ? "held" : "")}{(Subscription.SubscribeValidity() ? " runs" : "")}{(Subscription.GetSubscribeReward() ? " box" : "")}");
            SleepUntilMorning();
        }

        Assert.Equal([.. Enumerable.Repeat("held runs box", 7), "", ""], mornings);
    }

    [Fact]
    public void TheAccountHasItsDaysAndEachIsBackedUp()
    {
        Prepare("", won: 30);
        LogIn();
        for (int day = 1; day <= 3; day++)
        {
            // The chances and hearts are used up further down, so 3 and 0 on the next morning
            // prove that the new day has reset them.
            Assert.Equal((day, 3, 0), (User.ContinuousLoginCount, User.SentimentChance, HeartLimit.Given.Count));
            Assert.Contains($"\"AvailabeStage\":{User.StageAvailableCount}", Login.CurrentUser.BackUpDatas.Single().Data);
            HeartLimit.Given.Count = 10;
            User.SaveSentimentRecord("friend");
            // Changes what is uploaded, so each morning's backup must hold the stage of the
            // evening before.
            User.StageAvailableCount++;
            Login.UploadUserData();
            PlayUntilAnswered();
            SleepUntilMorning();
        }
    }

    /// <summary>Their list of friends would be that of an empty account, and what was on its way would be lost.</summary>
    [Fact]
    public void TheDayWaitsForWhatIsOnItsWayToTheCloud()
    {
        Prepare("", won: 30);
        LogIn();
        bool isSaved = false;
        Login.UploadUserData(() => isSaved = true);
        MoveClock(hours: 24);
        Play(ticks: 1);
        // One tick after midnight the upload is still under way, so login and day count must not
        // have moved.
        Assert.Equal((KiiLoginState.LoginSuccess, 1), (Login.CurrLoginState, User.ContinuousLoginCount));
        PlayUntil(() => User.ContinuousLoginCount == 2);
        Assert.True(isSaved);
    }

    private void SleepUntilMorning()
    {
        MoveClock(hours: 24);
        // Lets the game notice the new day before the wait for the login begins.
        Play(ticks: 1);
        PlayUntilLogin();
        PlayUntilAnswered();
    }
}
