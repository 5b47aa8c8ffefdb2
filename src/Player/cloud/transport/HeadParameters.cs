namespace Game.Cloud;

/// <summary>Where a request goes and what it proves itself with.</summary>
public sealed record HeadParameters
{
    public string Token { get; init; } = "";

    public string AppId { get; init; } = "";

    public string Appkey { get; init; } = "";

    public CloudServerType ServerType { get; init; }

    public string Url { get; init; } = "";

    /// <summary>The endpoint as it is now. A later token doesn't reach it.</summary>
    public static HeadParameters Snapshot() => CloudInitializing.Instance is { } endpoint
        ? new HeadParameters { Token = endpoint.Token, AppId = endpoint.AppID, Appkey = endpoint.AppKey, ServerType = endpoint.ServerType, Url = endpoint.Url }
        : new HeadParameters();

    /// <summary>Without the secrets.</summary>
    public override string ToString() => $"{ServerType} {Url} {AppId}";
}
