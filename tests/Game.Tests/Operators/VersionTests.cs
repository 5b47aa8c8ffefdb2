/*
 * Announces versions to a client numbered 8500000 and checks what it takes from them: an offer, a
 * forced update or a ban. The tests publish a list, log in and go to the map or wait for a message
 * box, then look at the windows and at whether the game is quitting. Later logins in the same test
 * build on what the earlier ones stored. The last test reads the same kind of data, and the flags
 * beside it, straight from a record.
 */
using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Tests.Operators;

public sealed class VersionTests : OperatedGame
{
    private const string Usual = """ "LowVersion": 1, "LatestVersion": 9000000, "VersionChannel": "", "DownLoadUrl": "https://example.org/get" """;

    [Fact]
    public void TheChannelsEntryHidesTheOthersAndAnUpdateThatCanWaitIsOfferedOnceADay()
    {
        // The first entry would force an update, but entries for the player's channel exist. Of
        // those, the banned one is numbered below this client.
        Publish(
            "Versions.json",
            Usual,
            "'ForceUpdate': 1",
            "'VersionChannel': 'GooglePlay', 'LatestVersion': 8400000, 'Ban': 1",
            "'VersionChannel': 'GooglePlay', 'LatestVersion': 8600000, 'DownLoadUrl': 'market:get'");
        Arrive();
        // The address is empty because "market:get" is not taken over.
        Assert.Equal((8600000, false, false, ""), (AnnouncedVersion.Number, AnnouncedVersion.IsForced, AnnouncedVersion.IsBanned, AnnouncedVersion.Address));

        List<bool> shown = [];
        foreach (int days in (int[])[0, 1, 0])
        {
            GoToMap();
            shown.Add(Windows.IsVisible<UINewVersion>());
            // The clock moves after each visit: the second falls on the same day as the first, the
            // third a day later.
            GameClock.Current = new ScriptedClock(GameClock.Current.Utc.AddDays(days));
            LogIn();
        }

        Assert.Equal([true, false, true], shown);
    }

    [Fact]
    public void AForcedUpdateEndsTheGameAtEachVisitAlsoWithoutACloud()
    {
        Publish("Versions.json", Usual, "'ForceUpdate': 1");
        Arrive();
        for (int start = 0; start < 2; start++)
        {
            GoToMap();
            // A forced update leaves no button to cancel with, and the game may not quit before OK
            // is clicked.
            Assert.False(IsQuitting || Windows.Front!.GetChild("CancelBtn").Active);
            Click("UINewVersion", "OKBtn");
            Assert.True(IsQuitting);
            Assert.Contains(TakeLog(), entry => entry.ToString().Contains("https://example.org/get"));
            // The second round has only what the device stored to force the update with.
            CloudOptions = CloudOptions.None;
            LogIn();
        }
    }

    [Fact]
    public void ABanEndsTheGameUntilAnEntryLiftsIt()
    {
        // The ban reaches up to and including the number it names, here the client's own.
        Publish("Versions.json", Usual, $"'LatestVersion': {Client}, 'Ban': 1");
        Arrive();
        PlayUntil("UIMessageBox");
        Click("UIMessageBox", "MidBtn");
        Assert.True(IsQuitting);

        // An entry without a channel is not taken, so the number is 0. It does not lift the ban
        // either: the box returns, and escape quits just as the button did.
        Publish("Versions.json", Usual, "'VersionChannel': null");
        LogIn();
        Assert.Equal(0, AnnouncedVersion.Number);
        PlayUntil("UIMessageBox");
        PressEscape();
        Assert.True(IsQuitting);

        // A good entry without a ban lifts it, and as its number equals the client's, no update is
        // offered.
        Publish("Versions.json", Usual, $"'LatestVersion': {Client}");
        LogIn();
        GoToMap();
        Assert.False(IsQuitting || Windows.IsVisible<UIMessageBox>() || Windows.IsVisible<UINewVersion>());
    }

    /// <summary>
    /// 999 becomes 9.99. In the second row "no" stops the reading, so the extra heart stays true.
    /// In the third the price stays 4.99 although 999 stands before "high", so the order that
    /// counts is not that of the text.
    /// </summary>
    [Theory]
    [InlineData("PurchaseRemoveAds,999|PurchaseExtraHeart,0", 9.99f, false)]
    [InlineData("PurchaseRemoveAds,999|PurchaseExtraHeart,no", 9.99f, true)]
    [InlineData("PurchaseRemoveAds,999|ADLevel,high", 4.99f, true)]
    public void FlagsAreTakenUpToTheFirstThatIsNoNumber(string flags, float removeAds, bool extraHeart)
    {
        // The list of versions is cut off on purpose: it must come out empty without keeping the
        // flags from being read.
        var record = new CloudObject { ["ServerExtend"] = flags, ["NewGameVersion"] = "[{" };

        Assert.Empty(new GameInfo(record).Version);
        Assert.Equal((removeAds, extraHeart), (GameEnviroment.Instance.PurchaseRemoveAds, GameEnviroment.Instance.PurchaseExtraHeart));
    }
}
