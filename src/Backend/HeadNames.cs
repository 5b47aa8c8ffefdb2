namespace Backend;

/// <summary>The heads in which a server type wants application, key and token. By them the backend knows which type is asked.</summary>
public sealed record HeadNames(string AppId, string AppKey, string Token)
{
    public const string ContentType = "Content-Type";

    public static HeadNames Kii { get; } = new("Kii-Application", "Kii-Key", "Kii-Token");

    public static HeadNames Norvanta { get; } = new("Norvanta-Application", "Norvanta-Key", "Norvanta-Token");
}
