/*
 * Checks how the advertising adapter spaces interstitials, remembers that advertisements were
 * removed, and looks up consent. Open starts the game, and a second Open in the same test stands
 * for a restart that finds the stored values again.
 */
using Game.App;
using Game.Config;
using Game.Shop;
using Game.Tests.Payments;

namespace Game.Tests.Ads;

public sealed class AdapterTests : PayingGame
{
    private static IAdsAdapter Ads => GlobalVars.Ads!;

    [Theory]
    [InlineData(false, false, 3, false)]
    [InlineData(false, false, 6, true)]
    [InlineData(true, false, 6, false)]
    [InlineData(true, false, 11, true)]
    [InlineData(true, true, 0.1, true)]
    public void AnInterstitialKeepsItsDistanceEvenFromAVideoThatNeverPlayed(bool withInterval, bool testAd, double after, bool goesOn)
    {
        Open(enviroment => enviroment.TestAD = testAd);
        GlobalVars.ShowFullScreenADInterval = 10;
        NextAnswer<AdAnswer>.Order(AdAnswer.None);
        Ads.ShowVideo(() => { }, "");
        // The request itself sets LastTime, even though the video is ordered to give no answer.
        // The spacing is measured from here.
        double asked = Ads.LastTime;
        Play(after);
        // Empties the log so that the count below sees what ShowInsertAD writes.
        TakeLog();

        Assert.Equal(goesOn, Ads.ShowInsertAD(withInterval, ""));
        Assert.Equal(goesOn, Ads.LastTime > asked);
        Assert.Equal(goesOn ? 0 : 2, TakeLog().Count(entry => entry.Values.Any(value => "Ads:FullScreenAdIntervalFailed".Equals(value.Value))));
    }

    [Fact]
    public void OnlyTheLongSpacingLetsTheFirstOfARunPass()
    {
        Open();
        GlobalVars.ShowFullScreenADInterval = 100;
        // This refusal must not start the long spacing, since the next call has to pass. The third
        // then fails because no time has gone by.
        Assert.False(Ads.ShowInsertAD(withInterval: false, ""));
        Assert.True(Ads.ShowInsertAD(withInterval: true, ""));
        Assert.False(Ads.ShowInsertAD(withInterval: true, ""));
    }

    [Theory]
    [InlineData(0f, false)]
    [InlineData(4.99f, true)]
    public void AdvertisementsComeBackForGoodOnlyToOneWhoNeverPaid(float paid, bool removedAfterRestart)
    {
        Open();
        // The sum must be stored before the restart, which is when it counts. Whoever paid 4.99
        // loses the advertisements again at the next start, even after the flag was set to false.
        DB.SetFloat("PurchaseInTotal", paid);
        Ads.HasBuyRemoveAds = true;
        Open();
        Assert.True(Ads.HasBuyRemoveAds);

        Ads.HasBuyRemoveAds = false;
        Assert.False(Ads.HasBuyRemoveAds);
        Open();
        Assert.Equal(removedAfterRestart, Ads.HasBuyRemoveAds);
    }

    [Theory]
    [InlineData(DevicePlatform.Android, 1, true, 1)]
    [InlineData(DevicePlatform.Android, 2, false, 1)]
    [InlineData(DevicePlatform.Desktop, 1, true, 0)]
    public void ConsentIsLookedUpAtTheStartAndHeardOnlyOnAndroid(DevicePlatform platform, int mark, bool european, int heard)
    {
        Open();
        DB.SetInt("GDPRUser", mark);
        // The mark is already stored but is read at the start, so it has no effect until the next
        // Open.
        Assert.False(GDPRManager.isEuropn);
        Open(enviroment => enviroment.Platform = platform);
        GDPRManager.SetGDPR(true);
        // A mark of 1 means European on either platform, but the call is recorded on Android
        // alone.
        Assert.Equal((european, heard), (GDPRManager.isEuropn, Records("SetOpenGDPR").Count));
    }
}
