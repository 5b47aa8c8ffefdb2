using System.Text.RegularExpressions;

namespace Game.Cloud;

/// <summary>A row of the table "NetResource": a file that is too large for the save, and where to get it.</summary>
/// <param name="Key">The name of the file.</param>
/// <param name="Type">Its ending.</param>
/// <param name="Md5">Of its bytes, in small hexadecimal digits.</param>
/// <param name="Url">An address that the backend has published.</param>
public sealed partial record NetResource(string Key, string Type, string Md5, string Url)
{
    public string FileName => $"{Key}.{Type}";

    public bool IsPicture => Type.ToLowerInvariant() is "png" or "jpg" or "jpeg" or "gif" or "webp";

    /// <exception cref="FormatException">It is no row, or names a file outside the folder of downloads.</exception>
    public static NetResource Parse(string[] fields) =>
        fields is [string key, string type, string md5, string url, ..] && PlainName().IsMatch(key) && PlainName().IsMatch(type)
            ? new NetResource(key, type, md5, url)
            : throw new FormatException($"'{string.Join(' ', fields)}' needs a plain name, a plain ending, a digest and an address");

    public override string ToString() => $"{Key}\t\t\t{Type}\t\t{Md5}\t\t{Url}";

    [GeneratedRegex(@"\A[A-Za-z0-9_-]+(\.[A-Za-z0-9_-]+)*\z")]
    private static partial Regex PlainName();
}
