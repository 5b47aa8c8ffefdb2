using Game.Config;

namespace Game.Social;

/// <summary>Whom an adapter has met last.</summary>
internal sealed class SavedSDKUser(string adapter) : SavedGroup
{
    private readonly Saved<string> _nickName = new($"{adapter}_NickName", "");
    private readonly Saved<string> _id = new($"{adapter}_Id", "");
    private readonly Saved<string> _headUrl = new($"{adapter}_HeadUrl", "");

    public SDKUser Value
    {
        get => new(_nickName.Value, _id.Value, _headUrl.Value);
        set
        {
            _nickName.Value = value.NickName;
            _id.Value = value.Id;
            _headUrl.Value = value.PlatformHeadUrl;
        }
    }
}
