using System.Globalization;
using System.Xml.Linq;

namespace Art.Drawing;

/// <summary>Reads what an element of a recipe may leave out.</summary>
internal static class ElementExtensions
{
    public static float NumberOr(this XElement element, string name, float usual) =>
        element.Attribute(name) is { } attribute ? float.Parse(attribute.Value, CultureInfo.InvariantCulture) : usual;
}
