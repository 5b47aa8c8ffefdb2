/*
 * Redeems codes against a published list and watches the player's coins, the codes booked for the
 * player and the stored claims. The rule behind most tests is that a code pays once, whether the
 * game is killed, the cloud fails or another device was faster. Redeem asks the store directly and
 * plays until the answer comes, while one test goes through the prompt and its waiting window. The
 * last two tests cover claims for telephone credit and receipts.
 */
using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Tests.Operators;

public sealed class RewardCodeTests : OperatedGame
{
    /// <summary>
    /// A code that names no other value is worth 7, and the sums below count on that.
    /// </summary>
    private const string Usual = """ "RewardType": 0, "Value1": "7", "StartTime": "2020-01-01T00:00:00", "EndTime": "2999-01-01T00:00:00" """;

    private static int Coins => LocalUser.Current.Coins;

    [Fact]
    public void OnlyAGoodCodeIsBooked()
    {
        Publish(
            "RewardCodes.json",
            Usual,
            "'RewardCode': 'EARLY', 'StartTime': '2998-01-01T00:00:00'",
            "'RewardCode': 'LATE', 'EndTime': '2021-01-01T00:00:00'",
            "'RewardCode': 'WORDS', 'Value1': 'plenty'",
            "'RewardCode': 'DEBT', 'Value1': '-5'",
            "'RewardCode': 'ODD', 'RewardType': 17",
            "'RewardCode': 'BROKEN', 'EndTime': 'soon'",
            "'RewardCode': 'THEIRS', 'UserIds': ['10002']",
            "'RewardCode': 'MINE', 'UserIds': ['10002', '10001']",
            "'RewardCode': 'EIGHTSIX'");
        Arrive();
        int before = Coins;

        // Besides the unfit entries, this holds an empty code, one in the wrong case and one with
        // a quote in it. The store compares case, whereas the prompt further down accepts
        // "welcome".
        string[] refused = ["", "EARLY", "LATE", "WORDS", "DEBT", "ODD", "BROKEN", "THEIRS", "mine", "' OR 1=1"];
        Assert.All(refused, code => Assert.Equal(RewardState.CodeNotExist, Redeem(code)));
        Assert.Equal(RewardState.GetRewardSuccess, Redeem("MINE"));
        // The two extra characters do not count: this is booked as EIGHTSIX, so the next line
        // finds that code used.
        Assert.Equal(RewardState.GetRewardSuccess, Redeem("EIGHTSIX99"));
        Assert.Equal(RewardState.CodeHasBeenUsed, Redeem("EIGHTSIX"));

        LogIn();
        Assert.Equal(["EIGHTSIX", "MINE"], Store.CurrentUser.UseCodes.Select(use => use.RewordCode).Order());
        Assert.Equal(RewardState.CodeHasBeenUsed, Redeem("MINE"));
        // Two codes at 7 each.
        Assert.Equal(before + 14, Coins);
    }

    [Fact]
    public void AKillAtAnyTickPaysOnce()
    {
        // Each tick has its own code and is killed 0.02 seconds later than the one before, from 0
        // to 0.22 seconds.
        const int Ticks = 12;
        Publish("RewardCodes.json", Usual, [.. Enumerable.Range(0, Ticks).Select(tick => $"'RewardCode': 'K{tick}'")]);
        Arrive();
        int expected = Coins;
        var moments = new HashSet<string>();

        for (int tick = 0; tick < Ticks; tick++)
        {
            Store.OpenRewardCode($"K{tick}", (_, _) => { });
            Play(tick * 0.02);
            bool wasPaid = Coins > expected;
            Kill();
            LogIn();
            bool isPaid = Coins > expected;
            // "between" means the coins were missing at the kill but there after the next login,
            // so a stored claim was completed at the start.
            moments.Add(wasPaid ? "after paying" : isPaid ? "between" : "before booking");

            Assert.Equal(isPaid ? RewardState.CodeHasBeenUsed : RewardState.GetRewardSuccess, Redeem($"K{tick}"));
            // Whether the login or the second try paid, the sum rises by 7 and no more.
            Assert.Equal(expected += 7, Coins);
        }

        // Proves that the ticks hit all three moments. If the timing of the steps changes, this
        // fails before the test can pass without covering them.
        Assert.Equal(3, moments.Count);
        Assert.False(DB.HasKey("RewardCodeClaims"));
    }

    [Fact]
    public void AFailureCanBeTriedAgainAndIsNotPaidForAnotherDevicesSuccess()
    {
        Arrive();
        int before = Coins;
        // Each round lets one request fail or stay unanswered, and both must end in the same
        // error.
        foreach ((CloudAnswer answer, string word) in new[] { (CloudAnswer.Fail, "body"), (CloudAnswer.Fail, "ShareData"), (CloudAnswer.Silent, "ShareData") })
        {
            CloudOrders.Order(answer, word);
            Assert.Equal(RewardState.SeverError, Redeem("WELCOME"));
        }

        Arrive(player: "second device");
        Assert.Equal(RewardState.GetRewardSuccess, Redeem("WELCOME"));

        Arrive();
        // The failed tries left no claim behind that this login could pay out.
        Assert.Equal((before, false), (Coins, DB.HasKey("RewardCodeClaims")));

        // As if it had logged in before the other.
        Store.CurrentUser.UseCodes.Clear();
        // With the list of used codes emptied, the refusal has to come from the cloud. Coins is
        // read after Redeem, as a tuple is evaluated from left to right.
        Assert.Equal((RewardState.CodeHasBeenUsed, before), (Redeem("WELCOME"), Coins));
    }

    [Fact]
    public void ACodeIsPaidWhenNobodyWaitsAnyMore()
    {
        Arrive();
        int before = Coins;

        RewardCodePrompt.Redeem("welcome");
        // Takes the waiting window over before the answer comes. Its 5 seconds outlast the second
        // played, so it must still be there, and no message may cover it.
        Windows.Get<UIWait>().StartWaitWithoutPop(5, "something else", null, null);
        Play(1);

        Assert.Equal(before + 100, Coins);
        Assert.True(Windows.IsVisible<UIWait>());
        Assert.False(Windows.IsVisible<UIMessageBox>());
    }

    [Fact]
    public void AClaimForTelephoneCreditIsTriedFiveTimes()
    {
        Arrive();
        List<string> ends = [];
        foreach (int failures in (int[])[5, 4])
        {
            // Each order spoils one attempt. Five use up all the attempts, while four leave the
            // fifth to succeed.
            Enumerable.Range(0, failures).ToList().ForEach(_ => CloudOrders.Order(CloudAnswer.Fail, "PhoneFare"));
            Store.UploadPhoneFareReward("555", 10, () => ends.Add("done"), () => ends.Add("failed"));
            PlayUntilAnswered();
        }

        Assert.Equal(["failed", "done"], ends);
    }

    [Fact]
    public void AReceiptIsKeptUnderThePlayersNumber()
    {
        Arrive();
        List<CloudObject> kept = [];

        Store.SavePurchased(result: 2, "signed");
        // Asked without waiting for the save, so the test relies on the two being handled in
        // order.
        new CloudBucket("Payments").Query(null, (found, _) => kept = found);
        PlayUntilAnswered();

        CloudObject receipt = Assert.Single(kept);
        Assert.Equal(("signed", 10001, 2), (receipt.Get<string>("receipt"), receipt.Get<long>("numid"), receipt.Get<int>("result")));
    }

    private RewardState Redeem(string code)
    {
        // Stays null until the callback runs, which happens only while the game is being played.
        RewardState? answer = null;
        Store.OpenRewardCode(code, (state, _) => answer = state);
        PlayUntil(() => answer is not null);
        return answer!.Value;
    }
}
