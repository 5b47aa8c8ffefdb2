/*
 * Replaces each placeholder in a text, by a value if its whole content is a known name, otherwise
 * by the result of Formula.Reckon. With never changes a scope but puts a new one inside it, so
 * several rows or rounds can share the same outer values.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Art.Recipes;

/// <summary>The values that {placeholders} stand for at one place of a recipe; an inner scope sees the outer ones.</summary>
public sealed partial class Scope(Scope? outer, IEnumerable<KeyValuePair<string, string>> values)
{
    private readonly Dictionary<string, string> _values = new(values);

    public static Scope Empty { get; } = new(null, []);

    public Scope With(IEnumerable<KeyValuePair<string, string>> values) => new(this, values);

    public string Fill(XObject place, string text)
    {
        try
        {
            // Inserted values aren't searched for placeholders again.
            return Placeholder().Replace(text, match => ValueOf(match.Groups[1].Value));
        }
        catch (FormatException exception)
        {
            throw new ArtException(place, exception.Message);
        }
    }

    /// <summary>
    /// A name may stand for any text, while a formula needs numbers: with a width of 25, {width /
    /// 2} gives 12.5, and {1 / 3} gives 0.333.
    /// </summary>
    private string ValueOf(string formula) =>
        Find(formula) ?? Math.Round(Formula.Reckon(formula, Find), 3).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The innermost value wins.
    /// </summary>
    private string? Find(string name) => _values.GetValueOrDefault(name) ?? outer?.Find(name);

    /// <summary>
    /// Braces don't nest, and an empty pair stays as it is.
    /// </summary>
    [GeneratedRegex(@"\{([^{}]+)\}")]
    private static partial Regex Placeholder();
}
