using System.Xml;
using System.Xml.Linq;

namespace Art;

/// <summary>A mistake in a recipe, told with the file and line where it stands.</summary>
public sealed class ArtException(XObject place, string message)
    : Exception($"{Path.GetFileName(place.BaseUri)}:{((IXmlLineInfo)place).LineNumber}: {message}");
