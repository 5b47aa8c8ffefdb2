namespace Game.Cloud;

/// <summary>The endpoint: where requests go, and with which key and token.</summary>
public sealed class CloudInitializing
{
    /// <summary>Our own server gives no shorter ones.</summary>
    private const int ShortestToken = 60;

    private static readonly SavedSecret SavedToken = new("kiitoken");
    private static readonly SavedSecret OldToken = new("savedtoken");

    public CloudInitializing() => Only<CloudInitializing>.Set(this);

    /// <summary>None after a quick start, which has no cloud.</summary>
    public static CloudInitializing? Instance => Only<CloudInitializing>.Instance;

    public string AppID { get; init; } = "";

    public string AppKey { get; init; } = "";

    /// <summary>Of every account. It is a setting of the backend.</summary>
    public string Password { get; init; } = "";

    /// <summary>The region.</summary>
    public string Site { get; init; } = "us";

    public CloudServerType ServerType { get; init; }

    /// <summary>There is no cloud in this run: each request fails.</summary>
    public bool IsOffLine { get; init; }

    public string Url => GetUrlByServerType(ServerType);

    /// <summary>Of the account that is logged in; empty without one.</summary>
    public string Token { get; set; } = SavedToken.Value;

    /// <summary>For a caller to whom a failure is worth a warning.</summary>
    public static void Log(CloudRequestState state) => Foundation.Log.Warning("[Cloud] can't connect server!", ("request", state));

    /// <summary>Only the backend inside the program knows these hosts. A site without a server has no address.</summary>
    public string GetUrlByServerType(CloudServerType type) => (type, Site.ToLowerInvariant()) switch
    {
        (CloudServerType.Kii, var site and ("cn" or "cn3" or "us" or "jp" or "sg")) => $"https://{site}.kii.cloud.invalid",
        (CloudServerType.Kii, _) => "",
        (_, "cn" or "cn3") => "https://china.cloud.invalid",
        (_, "us" or "jp" or "sg") => "https://overseas.cloud.invalid",
        (_, "us_second") => "https://second.cloud.invalid",
        _ => "",
    };

    /// <summary>The next start logs in with the present token.</summary>
    public void KeepToken() => SavedToken.Value = Token;

    public void ForgetToken()
    {
        Token = "";
        SavedToken.Delete();
    }

    /// <summary>A token of the other kind of server is of no use with ours, but isn't thrown away.</summary>
    public void PutOldTokenAside()
    {
        if (ServerType == CloudServerType.Norvanta && Token.Length is > 0 and < ShortestToken)
        {
            OldToken.Value = Token;
            ForgetToken();
        }
    }
}
