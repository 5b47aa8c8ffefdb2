namespace Game.Cloud;

/// <summary>The step that the login has reached last, at which a retry goes on.</summary>
public enum KiiLoginFlow
{
    None,
    TryRegisterUser,
    TryLoginAccount,
    TryLoginWithToken,
    TryGetShareData,
    EndLogin,
}
