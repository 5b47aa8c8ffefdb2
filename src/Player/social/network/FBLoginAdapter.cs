using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Social;

/// <summary>Asks the <see cref="ISocialNetwork"/>, and keeps the token that it gives.</summary>
internal sealed class FBLoginAdapter : SocialLoginAdapter
{
    private const int DaysValid = 45;

    private static readonly Saved<string> Id = new("FBID", "");
    private static readonly SavedSecret SavedToken = new("FBToken");

    /// <summary>Ticks.</summary>
    private static readonly Saved<long> EndOfToken = new("FBTokenTimeOutDate", 0);

    private readonly SocialLoginManager _manager;
    private readonly ISocialNetwork _network;
    private string _token = SavedToken.Value;

    public FBLoginAdapter(SocialLoginManager manager, ISocialNetwork network)
    {
        _manager = manager;
        _network = network;
        network.Init(OnInitComplete, OnGameCovered);
    }

    /// <summary>Less than a whole day is left.</summary>
    public static bool IsTokenTimeOut() => EndOfToken.Value is > 0 and var end && end - GlobalVars.TimeNow.Ticks < TimeSpan.TicksPerDay;

    public bool HasSocialToken() => _token.Length > 0 && !IsTokenTimeOut();

    public override void Authorize(int loginType) => _network.Ask(OnAuthorized, _manager.Decline, OnError);

    public override void CancelAuthorize()
    {
        Log.Info("-------------------Cancel Login FB-----------------------");
        _network.GiveUp();
        Id.Delete();
        SavedToken.Delete();
        _token = "";
    }

    public override bool IsAuthorizedValid() => HasSocialToken();

    /// <summary>A name keeps its portrait.</summary>
    public override void RefreshHead()
    {
    }

    public override string GetSocialLoginID() => Id.Value;

    public override void SaveAuthorizeState()
    {
        SavedToken.Value = _token;
        EndOfToken.Value = GlobalVars.TimeNow.AddDays(DaysValid).Ticks;
    }

    private static void OnInitComplete() => Log.Info("[facebook]  Inited");

    private static void OnGameCovered() => Log.Info("[facebook]  changto another activity");

    private void OnAuthorized(SDKUser user, string token)
    {
        _token = token;

        // It may be that of somebody else, and would hold again under a clock that is set back.
        SavedToken.Delete();
        Id.Value = user.Id;
        _manager.FillUserData(user.NickName, user.Id, user.PlatformHeadUrl);
        _manager.ChangeSDKState(SocialLoginState.LoginingToKii);
    }

    private void OnError() => _manager.ChangeSDKState(SocialLoginState.Failed);
}
