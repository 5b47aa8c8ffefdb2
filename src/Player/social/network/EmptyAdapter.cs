namespace Game.Social;

/// <summary>No network, for a game without a cloud.</summary>
internal sealed class EmptyAdapter : SocialLoginAdapter
{
    public override void Authorize(int loginType)
    {
    }

    public override void CancelAuthorize()
    {
    }

    public override bool IsAuthorizedValid() => false;

    public override void RefreshHead()
    {
    }

    public override string GetSocialLoginID() => "";

    public override void SaveAuthorizeState()
    {
    }
}
