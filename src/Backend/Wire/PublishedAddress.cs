using System.Text.RegularExpressions;

namespace Backend;

/// <summary>Addresses that need no token. Their hosts exist nowhere, so only the backend can resolve them.</summary>
internal static partial class PublishedAddress
{
    /// <summary>Clients know by the "kii" that a head is in the cloud already.</summary>
    private const string Bodies = "kii.cloud.invalid";

    private const string Files = "files.cloud.invalid";

    public static string Of(string name) => $"https://{Bodies}/{name}";

    public static Body? Resolve(string address, ObjectTable objects, OperatorFiles files) => HostAndName().Match(address).Groups switch
    {
        [_, { Value: Bodies }, var name] => objects.FindPublished(name.Value),
        [_, { Value: Files }, var name] => files.ReadPublished(name.Value),
        _ => null,
    };

    /// <summary>The name is a plain one: it leads into no other folder. Tables leave out the scheme, whose slashes would begin a comment.</summary>
    [GeneratedRegex(@"\A(?:https?://)?([a-z.]+)/([A-Za-z0-9_-][A-Za-z0-9_.-]*)\z")]
    private static partial Regex HostAndName();
}
