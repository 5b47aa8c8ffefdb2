using Game.Cloud;
using Game.Social;

namespace Game.IngameUi;

/// <summary>The friends, with the number of their messages.</summary>
internal sealed class SocialBoard(UIHud hud) : HudBoard(hud, "SocialBoard", "SocialBtn")
{
    private const double SecondsBetweenLooks = 3;

    private double _lastRefreshTime;

    protected override int NoticeCount
    {
        get
        {
            int count = 0;
            foreach (CloudMessageData message in CloudLoginManager.Instance!.CurrentUser.Messages)
            {
                count += message.IsListed ? 1 : 0;
            }

            return count;
        }
    }

    /// <summary>Messages and the login itself arrive at any time.</summary>
    public override void Update()
    {
        double now = Timer.GetGameTimeSinceStartUp();
        if (now > _lastRefreshTime + SecondsBetweenLooks)
        {
            _lastRefreshTime = now;
            Refresh();
        }
    }

    public override void OnClick() => Account.Then(UISocial.ShowSocialUI);

    protected override bool CheckOpen() => CloudStore.IsLoggedIn;
}
