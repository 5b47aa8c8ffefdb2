/*
 * Checks how cloud records turn stored values into typed ones, without sending a request. Values
 * go in through the indexer, a property or loaded JSON, and come out through Get or the typed
 * properties of orders and users. The rest covers what a record takes over from another, what
 * clearing leaves, and how a server's date is read.
 */
using System.Text.Json.Nodes;
using Game.Cloud;
using Game.Config;
using Game.OutOfReach;

namespace Game.Tests.CloudClient;

public sealed class RecordTests : TestGame
{
    [Fact]
    public void AValueReadsTheSameWhetherItWasSetOrLoaded()
    {
        // Numbers and texts are read as each other below. The 1000 in _created counts milliseconds
        // since 1970, so CreateTime is one second past midnight.
        var set = new CloudObject { ["number"] = 7, ["digits"] = "12", ["word"] = "x", ["date"] = new DateTime(2026, 5, 1, 9, 0, 0).ToMongoDate(), ["_created"] = 1000 };
        var loaded = new CloudObject();
        loaded.LoadFromJson(CloudJson.Parse(CloudJson.Write(set.ClientData))!);

        Assert.All([set, loaded], record =>
        {
            Assert.Equal((7L, "7", 12, 7f), (record.Get<long>("number"), record.Get<string>("number"), record.Get<int>("digits"), record.Get<float>("number")));
            Assert.Equal((new DateTime(2026, 5, 1, 9, 0, 0), "2026-05-01T09:00:00Z"), (record.Get<DateTime>("date"), record.Get<string>("date")));
            Assert.Equal(new DateTime(1970, 1, 1, 0, 0, 1), record.CreateTime);
            // A missing key gives the type's default, and id and owner give an empty text; only a
            // value that is there but doesn't convert throws.
            Assert.Equal((false, 0, null, "", ""), (record.Has("none"), record.Get<int>("none"), record.Get<string>("none"), record.Id, record.Owner));
            Assert.Throws<FormatException>(() => record.Get<int>("word"));
            Assert.Throws<FormatException>(() => record.Get<DateTime>("word"));
        });
    }

    [Theory]
    [InlineData(CloudServerType.Kii, 0)]
    [InlineData(CloudServerType.Norvanta, 1)]
    public void ARecordTakesOverAnObjectButKeepsItsBucket(CloudServerType type, int serverKeys)
    {
        CloudBucket own = new("Own"), other = new("Other") { HeadPars = new HeadParameters { ServerType = type } };
        CloudObject record = own.CreateNewObj(), found = other.CreateNewObj();
        found.LoadFromJson(new JsonObject { ["_id"] = "x" }, other);

        record.LoadFromCloudObject(found, coverHead: false);

        // The id comes from the other object but the bucket in the address stays "Own"; the body
        // is shared, not copied. Only coverHead: true moves the record to the other bucket.
        Assert.Equal(("kiicloud://buckets/Own/objects/x", found.Body, serverKeys), (record.Url, record.Body, record.ServerData.Count));
        record.LoadFromCloudObject(found, coverHead: true);
        Assert.Same(other, record.BelongBucket);
    }

    [Fact]
    public void AnOrderReadsNumbersFromTextsAndLeavesOutWhatIsMissing()
    {
        var order = new CloudPaymentOrder(new CloudObject { ["OrderId"] = "a-7", ["PayIndex"] = "12" });

        Assert.Equal((null, "a-7", 0, 12), (order.UserId, order.OrderId, order.State, order.PayIndex));
    }

    [Fact]
    public void AListFollowsItsKey()
    {
        // The empty part between the commas is dropped, not read as 0, and stages beyond the text
        // count as 0.
        var user = new CloudGameUser { ["Stars"] = "3,2,,1" };
        Assert.Equal([3, 2, 1, 0], user.Stars[..4]);
        // The parsed list is kept between reads, so a change of the key, by indexer or by loading,
        // has to replace it. A bar separates as well as a comma.
        Assert.Same(user.Stars, user.Stars);

        user["Stars"] = "1|1";
        Assert.Equal([1, 1, 0], user.Stars[..3]);

        user.Scores = [500];
        user.LoadFrom(new JsonObject { ["Scores"] = "700,800" });
        Assert.Equal((800, CapsConfig.TotalStageCount), (user.Scores[1], user.Scores.Length));

        // What gets written depends on the local player: with no stage available the 3 is not
        // stored.
        LocalUser.Current.StageAvailableCount = 0;
        user.Stars = [3];
        Assert.Equal("0", user.Get<string>("Stars"));
    }

    [Theory]
    [InlineData(false, """{"displayName":"User0","ChannelName":"Shop"}""")]
    [InlineData(true, """{"displayName":"User0"}""")]
    public void ClearingLeavesTheServersOwnKeys(bool full, string left)
    {
        var user = new CloudGameUser { DisplayName = "User0", TotalStar = 9, ["ChannelName"] = "Shop" };

        user.ClearCustomerData(full);

        Assert.Equal((left, "User"), (user.ToJson(), user.DisplayName));
    }

    /// <summary>
    /// An offset is subtracted, so 12:00 at +08:00 is 4:00 UTC. A text that is no date still gives
    /// a time instead of throwing.
    /// </summary>
    [Theory]
    [InlineData("Fri, 01 May 2026 12:00:00 GMT", 12)]
    [InlineData("Fri, 01 May 2026 12:00:00 GMT+08:00", 4)]
    [InlineData("some day", 9)]
    public void AServersDateIsReadAsUtc(string text, int hour) => Assert.Equal(new DateTime(2026, 5, 1, hour, 0, 0), CloudUser.GMT2Local(text));
}
