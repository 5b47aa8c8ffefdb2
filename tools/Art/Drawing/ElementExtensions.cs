using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Transforms;

namespace Art.Drawing;

/// <summary>Reads what an element of a recipe may leave out.</summary>
internal static class ElementExtensions
{
    public static float NumberOr(this XElement element, string name, float usual) =>
        element.Attribute(name) is { } attribute ? float.Parse(attribute.Value, CultureInfo.InvariantCulture) : usual;

    public static SKMatrix Transform(this XElement element) => SvgTransformConverter.Parse(element.Attribute("transform")?.Value)
        .Aggregate(SKMatrix.Identity, (matrix, step) => matrix.PreConcat(step switch
        {
            SvgTranslate move => SKMatrix.CreateTranslation(move.X, move.Y),
            SvgScale scale => SKMatrix.CreateScale(scale.X, scale.Y),
            SvgRotate turn => SKMatrix.CreateRotationDegrees(turn.Angle, turn.CenterX, turn.CenterY),
            SvgSkew skew => SKMatrix.CreateSkew(MathF.Tan(skew.AngleX * MathF.PI / 180), MathF.Tan(skew.AngleY * MathF.PI / 180)),
            _ => throw new FormatException(),
        }));
}
