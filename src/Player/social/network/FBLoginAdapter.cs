using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Social;

/// <summary>Asks the <see cref="ISocialNetwork"/>, and keeps the token that it gives.</summary>
internal sealed class FBLoginAdapter : SocialLoginAdapter
{
    private const string IdKey = "FBID", TokenKey = "FBToken", TimeOutKey = "FBTokenTimeOutDate";
    private const int DaysValid = 45;

    private readonly SocialLoginManager _manager;
    private readonly ISocialNetwork _network;
    private string _token = SecretStore.Get(TokenKey);

    public FBLoginAdapter(SocialLoginManager manager, ISocialNetwork network)
    {
        _manager = manager;
        _network = network;
        network.Init(OnInitComplete, OnGameCovered);
    }

    /// <summary>Less than a whole day is left.</summary>
    public static bool IsTokenTimeOut() => DB.GetLong(TimeOutKey) is > 0 and var end && end - GlobalVars.TimeNow.Ticks < TimeSpan.TicksPerDay;

    public bool HasSocialToken() => _token.Length > 0 && !IsTokenTimeOut();

    public override void Authorize(int loginType) => _network.Ask(OnAuthorized, OnError);

    public override void CancelAuthorize()
    {
        Log.Info("-------------------Cancel Login FB-----------------------");
        _network.GiveUp();
        DB.DeleteKey(IdKey);
        DB.DeleteKey(TokenKey);
        _token = "";
    }

    public override bool IsAuthorizedValid() => HasSocialToken();

    /// <summary>A name keeps its portrait.</summary>
    public override void RefreshHead()
    {
    }

    public override string GetSocialLoginID() => DB.GetString(IdKey);

    public override void SaveAuthorizeState()
    {
        SecretStore.Set(TokenKey, _token);
        DB.SetLong(TimeOutKey, GlobalVars.TimeNow.AddDays(DaysValid).Ticks);
    }

    private static void OnInitComplete() => Log.Info("[facebook]  Inited");

    private static void OnGameCovered() => Log.Info("[facebook]  changto another activity");

    private void OnAuthorized(SDKUser user, string token)
    {
        _token = token;
        DB.SetString(IdKey, user.Id);
        _manager.FillUserData(user.NickName, user.Id, user.PlatformHeadUrl);
        _manager.ChangeSDKState(SocialLoginState.LoginingToKii);
    }

    private void OnError() => _manager.ChangeSDKState(SocialLoginState.Failed);
}
