/*
 * Checks what the game takes from the device platform, the manifest and the chosen edition. The
 * tests set these on the shared GameEnviroment.Instance, or load an edition into it, and then read
 * the result from static methods or from the log. The plugin calls are observed through their log
 * entries, so no phone is needed.
 */
using Foundation;
using Game.Config;
using Game.OutOfReach;
using Game.Shop;

namespace Game.Tests.Config;

public sealed class PhoneTests : TestGame
{
    private static GameEnviroment Build => GameEnviroment.Instance;

    /// <summary>
    /// The manifest counts on Android alone: an empty sdkName falls back to GooglePlay there, while
    /// the iPhone gives GooglePlay and the desktop an empty name even with "wechat" in the
    /// manifest.
    /// </summary>
    [Theory]
    [InlineData(DevicePlatform.Android, "wechat", "wechat", true)]
    [InlineData(DevicePlatform.Android, "", "GooglePlay", true)]
    [InlineData(DevicePlatform.IPhone, "wechat", "GooglePlay", false)]
    [InlineData(DevicePlatform.Desktop, "wechat", "", false)]
    public void OnlyAndroidHasAManifest(DevicePlatform platform, string named, string sdk, bool bySms)
    {
        Build.Platform = platform;
        Build.Manifest["sdkName"] = named;
        Build.Manifest["useSms"] = "open";

        Assert.Equal((sdk, bySms), (GameEnviroment.GetSDKName(), GameEnviroment.IsSmsMode()));
    }

    [Theory]
    [InlineData(DevicePlatform.Android, "initSdk googlePayWithProductPrice")]
    [InlineData(DevicePlatform.Desktop, "")]
    public void ThePluginIsStartedOnceAndItsTokenStaysOutOfTheLog(DevicePlatform platform, string calls)
    {
        Build.Platform = platform;

        AttributionPluginBridge.Instance.init("app", "secret", "address", "1");
        // The second init differs only in its last argument and must still add no second initSdk
        // entry. On the desktop neither init nor the payment call is logged.
        AttributionPluginBridge.Instance.init("app", "secret", "address", "2");
        AttributionPluginBridge.Instance.googlePayWithProductPrice("0.99", "USD", "coins", "inapp");

        List<LogEntry> log = TakeLog().FindAll(entry => entry.Event == "Android call");
        Assert.Equal(calls, string.Join(' ', log.Select(entry => entry.Values[0].Value)));
        Assert.DoesNotContain(log, entry => entry.ToString().Contains("secret"));
    }

    [Fact]
    public void ANetworkKeepsItsFirstKeyAndEachPlacementOnce()
    {
        Build.SetAdParameters(AdPlatform.mediation, "first", "key").SetVideoId("wheel");
        // The same network again gives back the existing entry, so "second" is dropped and the
        // repeated "wheel" is not added.
        Build.SetAdParameters(AdPlatform.mediation, "second", "other").SetVideoId("wheel");

        GameEnviroment.AdParameters network = Assert.Single(Build.AdsPlatform);
        Assert.Equal(("first", "wheel"), (network.appId, Assert.Single(network.videoIds)));
    }

    [Theory]
    [InlineData(SkinName.Tinselbay, "GooglePlay", 8500000)]
    [InlineData(SkinName.Tinselbay, "vivo", 1003115)]
    [InlineData(SkinName.Wrenmarsh, "vivo", 113)]
    public void OneEditionCountsItsChannelsApart(SkinName edition, string channel, int version)
    {
        string content = ContentCopy.In(Folder);
        // The channel is appended to the edition's text in the test's own folder, and it has to be
        // there before Load, because InitVersionCode runs on what was loaded.
        File.AppendAllText(Path.Combine(content, "Editions", $"{edition}.txt"), $"\nEditorChannel {channel}");
        GameEnviroment.Load(content, edition);

        CustomConfig.InitVersionCode();

        Assert.Equal(version, Build.clientVersionNumber);
    }
}
