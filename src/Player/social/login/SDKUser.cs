using Game.Config;

namespace Game.Social;

/// <summary>Who the social network says the player is. The save keeps it under the adapter's name.</summary>
public sealed record SDKUser(string NickName, string Id, string PlatformHeadUrl)
{
    internal static SDKUser Load(string adapter) => new(DB.GetString(adapter + "_NickName"), DB.GetString(adapter + "_Id"), DB.GetString(adapter + "_HeadUrl"));

    internal static void Delete(string adapter) => Array.ForEach(["_NickName", "_Id", "_HeadUrl"], key => DB.DeleteKey(adapter + key));

    internal void Store(string adapter)
    {
        DB.SetString(adapter + "_NickName", NickName);
        DB.SetString(adapter + "_Id", Id);
        DB.SetString(adapter + "_HeadUrl", PlatformHeadUrl);
    }
}
