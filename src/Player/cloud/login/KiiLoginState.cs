namespace Game.Cloud;

/// <summary>How far the account's login has come.</summary>
public enum KiiLoginState
{
    UnLogin,
    LoginFailed,
    Logining,
    LoginSuccess,
    OffLine,
}
