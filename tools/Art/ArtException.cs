using System.Xml;
using System.Xml.Linq;

namespace Art;

/// <summary>A mistake in a recipe, told with the file and line where it stands, as far as they are known.</summary>
public sealed class ArtException(XObject place, string message) : Exception(Where(place) + message)
{
    /// <summary>"pieces.xml:12: ", or nothing for what was made while filling in a recipe.</summary>
    public static string Where(XObject place) =>
        place is IXmlLineInfo line && line.HasLineInfo() ? $"{Path.GetFileName(place.BaseUri)}:{line.LineNumber}: " : "";
}
