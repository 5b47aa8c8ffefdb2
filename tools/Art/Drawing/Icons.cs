using System.Xml.Linq;

namespace Art.Drawing;

/// <summary>Finds pictures of the installed icon package by the character that they show.</summary>
public sealed class Icons
{
    private readonly string _folder = Path.GetFullPath(Path.Combine(Folders.Packages, "@lobehub", "fluent-emoji-3d", "assets"));

    public Uri Find(XElement place, string character)
    {
        string code = string.Join('-', character.EnumerateRunes().Select(rune => rune.Value.ToString("x4")));
        string file = Path.Combine(_folder, code + ".webp");
        return File.Exists(file) ? new Uri(file) : throw new ArtException(place, $"there is no icon '{character}' ({code})");
    }
}
