using System.Globalization;
using Game.Config;

namespace Game.Cloud;

/// <summary>What the text of a head stands for: a built-in picture, by its number or name, or the address of a photo.</summary>
public static class HeadPictures
{
    /// <summary>Holds the address of a social picture until the cloud has its own copy.</summary>
    internal static readonly Saved<string> Waiting = new("SocialHeadUrl", "");

    /// <summary>Holds the address of that copy.</summary>
    internal static readonly Saved<string> Published = new("HeadUrl", "");

    private const string Prefix = "Head";

    private static readonly string[] BuiltIn = ["Head1", "Head2", "Head3", "Head4", "Head5", "Head6"];

    public static int BuiltInCount => BuiltIn.Length;

    /// <summary>From 1; the first for what stands for none.</summary>
    public static int NumberOf(ReadOnlySpan<char> head) =>
        int.TryParse(head.StartsWith(Prefix) ? head[Prefix.Length..] : head, CultureInfo.InvariantCulture, out int number) && number >= 1 && number <= BuiltIn.Length ? number : 1;

    public static string PictureOf(ReadOnlySpan<char> head) => BuiltIn[NumberOf(head) - 1];

    public static bool IsAddress(string head) => head.Contains("http");

    /// <summary>The form in which addresses of heads are stored.</summary>
    public static string Plain(string address) => address.Replace("https", "http");
}
