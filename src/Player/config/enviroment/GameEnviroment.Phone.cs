using Game.Shop;

namespace Game.Config;

/// <summary>What a build for phones says of itself: its channel's kit, its page in the store, its networks of advertisements.</summary>
public sealed partial class GameEnviroment
{
    /// <summary>Stands in for the meta-data of an Android package.</summary>
    public Dictionary<string, string> Manifest { get; } = [];

    public List<AdParameters> AdsPlatform { get; } = [];

    public static string GetChannelName() => Instance.ChannelName;

    /// <summary>Of the channel's own kit for accounts and payments. Only phones have one.</summary>
    public static string GetSDKName() => Instance.Platform switch
    {
        DevicePlatform.Android when GetMetaStringAndroid("sdkName") is { Length: > 0 } name => name,
        DevicePlatform.Android or DevicePlatform.IPhone => GetChannelName(),
        _ => "",
    };

    public static bool CheckIsSDK(string sdk) => GetSDKName() == sdk;

    /// <summary>Purchases are paid by text message.</summary>
    public static bool IsSmsMode() => GetMetaStringAndroid("useSms") == "open";

    public static string? GetMetaStringAndroid(string key)
    {
        AndroidStandIn.Call("metaData.getString", key);
        return Instance.Platform == DevicePlatform.Android ? Instance.Manifest.GetValueOrDefault(key) : null;
    }

    /// <summary>A network keeps the id and key with which it was first named.</summary>
    public AdParameters SetAdParameters(AdPlatform platform, string appid, string appkey)
    {
        if (AdsPlatform.Find(known => known.platform == platform) is not { } parameters)
        {
            parameters = new AdParameters(platform, appid, appkey);
            AdsPlatform.Add(parameters);
        }

        return parameters;
    }

    public void ClearADParameters() => AdsPlatform.Clear();

    /// <summary>What a network knows this build and its placements by.</summary>
    public sealed record AdParameters(AdPlatform platform, string appId, string appKey)
    {
        public HashSet<string> bannerIds { get; } = [];

        public HashSet<string> naviteIds { get; } = [];

        public HashSet<string> insertIds { get; } = [];

        public HashSet<string> videoIds { get; } = [];

        public HashSet<string> downloadAndWatchids { get; } = [];

        /// <summary>The network may steer the rules of its placements.</summary>
        public bool openRule { get; set; }

        public void SetBannerId(string id) => bannerIds.Add(id);

        public void SetNaviteId(string id) => naviteIds.Add(id);

        public void SetInsertId(string id) => insertIds.Add(id);

        public void SetVideoId(string id) => videoIds.Add(id);

        public void SetDownloadAndWatch(string id) => downloadAndWatchids.Add(id);
    }
}
