using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

namespace Art.Drawing;

/// <summary>What a solid is made of: how round its edges are, how it shines, and its tones in light and shade.</summary>
public sealed record Material(float Round, float Gloss, float Edge, Vector3? Light, Vector3? Dark)
{
    public static Material Of(XElement solid) => new(
        solid.NumberOr("round", 10),
        solid.NumberOr("gloss", 1),
        solid.NumberOr("edge", 1),
        Colour(solid, "light"),
        Colour(solid, "dark"));

    public Vector3 InLight(Vector3 colour) => Light ?? Mix.Of(colour, Vector3.One, 0.45f);

    /// <summary>Shade keeps its hue: strong channels lose less than weak ones.</summary>
    public Vector3 InShade(Vector3 colour) => Dark ?? colour * (colour * 0.55f + new Vector3(0.1f));

    private static Vector3? Colour(XElement solid, string name) =>
        solid.Attribute(name) is { } attribute && SKColor.TryParse(attribute.Value, out SKColor colour)
            ? new Vector3(colour.Red, colour.Green, colour.Blue) / 255
            : null;
}
