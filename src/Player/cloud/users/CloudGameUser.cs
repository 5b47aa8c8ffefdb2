using System.Text.Json.Nodes;

namespace Game.Cloud;

/// <summary>The account as this game uses it: the player's own, or what may be known of another's.</summary>
public sealed partial class CloudGameUser : CloudUser
{
    private CloudBucket? _shareBucket;

    public List<CloudBackUpData> BackUpDatas { get; set; } = [];

    public void SetShareDataBucket(CloudBucket bucket) => _shareBucket = bucket;

    /// <summary>A new record for the bucket of share data, not yet stored.</summary>
    public T CreatePublicData<T>()
        where T : CloudObject, new() => ShareBucket.As<T>((_shareBucket ?? ShareBucket.Open()).CreateNewObj());

    /// <summary>Deletes all that the game has put into the account, here and on the server, and logs out.</summary>
    public void Clear(Action? sucCallBack, Action? failedCallBack)
    {
        new CloudServerCodeEntry().Execute("clear_user", new JsonObject { ["userid"] = UserId }, (_, state) =>
        {
            if (state.ResponseSuccess)
            {
                CloudLoginManager.Instance?.LogOut();
                sucCallBack?.Invoke();
            }
            else
            {
                failedCallBack?.Invoke();
            }
        });
        ClearCustomerData(clearFull: true);
    }
}
