/*
 * Sorts the elements of all files into tables, parts and pictures, and expands the pictures only
 * when Pictures is called. So the order of files and elements doesn't matter, but Tabulate and
 * Borrow must come before Pictures to have an effect. Expand makes one Scope for each combination
 * of table rows, Fill turns each into a recipe, and Draw copies the drawing node by node,
 * replacing placeholders, repeats and parts. Mistakes travel as ArtException up to Try, which
 * reports them and lets the next element go on.
 */
using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Art.Recipes;

/// <summary>
/// Reads the recipes of all pictures. A file holds tables (rows of values), parts (drawings with
/// {placeholders}, used by writing their name as an element) and pictures. A part's own values hold unless
/// the element that uses it gives others; where the part says &lt;inner/&gt;, it shows what stands inside that
/// element. &lt;repeat&gt; draws again and again, counting. A mistake is told and costs no more than the picture
/// that it stands in.
/// </summary>
public sealed class RecipeBook
{
    private readonly Dictionary<string, XElement> _tables = [];
    private readonly Dictionary<string, XElement> _parts = [];
    private readonly List<XElement> _pictures = [];
    private readonly Action<string> _tellMistake;

    public RecipeBook(IEnumerable<string> files, Action<string> tellMistake)
    {
        _tellMistake = tellMistake;
        foreach (string file in files)
        {
            foreach (XElement element in Load(file))
            {
                // Each element is tried by itself: a second part of the same name is reported, and
                // the first one holds.
                Try(() => Add(element));
            }
        }
    }

    public List<PictureRecipe> Pictures()
    {
        var recipes = new List<PictureRecipe>();
        foreach (XElement picture in _pictures)
        {
            // Expand is lazy, so its pictures are filled while AddRange runs, still inside Try. A
            // mistake in one row keeps the recipes of the rows before it and drops those after.
            Try(() => recipes.AddRange(Expand(picture)));
        }

        return recipes;
    }

    /// <summary>Makes a table of what stands elsewhere: each row has a {name}.</summary>
    public void Tabulate(string table, IEnumerable<string> names) =>
        _tables.Add(table, new XElement("table", names.Select(name => new XElement("row", new XAttribute("name", name)))));

    /// <summary>Makes a part of a picture from another book. It stands with the middle of its lower edge on x and y.</summary>
    public void Borrow(PictureRecipe picture)
    {
        // Brings the foot of the box to the origin, counting the overhang that the drawing is
        // already shifted by. A box of 40 by 60 with 4 to the left and 6 above gives
        // "translate(-24 -66)".
        string toFoot = $"translate({Text(-picture.Overhang[0] - (picture.Width / 2))} {Text(-picture.Overhang[1] - picture.Height)})";
        // The rightmost transform applies first, so the picture is scaled about its foot and only
        // then moved to x and y.
        var placed = new XElement("g", new XAttribute("transform", "translate({x} {y}) scale({size}) " + toFoot), picture.Drawing);
        // A part that already has this name stays, and only the picture's first name can be used.
        _parts.TryAdd(picture.Names[0], new XElement("part", new XAttribute("x", 0), new XAttribute("y", 0), new XAttribute("size", 1), placed));
    }

    private static string Required(XElement element, string attribute) =>
        element.Attribute(attribute)?.Value ?? throw new ArtException(element, $"<{element.Name}> needs '{attribute}'");

    private IEnumerable<XElement> Load(string file)
    {
        try
        {
            return XDocument.Load(file, LoadOptions.SetLineInfo | LoadOptions.SetBaseUri).Root!.Elements();
        }
        catch (XmlException exception)
        {
            _tellMistake($"{Path.GetFileName(file)}:{exception.LineNumber}: {exception.Message}");
            // A file that is not well-formed gives no elements at all, while the others are still
            // read.
            return [];
        }
    }

    private void Try(Action step)
    {
        try
        {
            step();
        }
        catch (ArtException mistake)
        {
            // Only an ArtException is held back here; any other exception passes through.
            _tellMistake(mistake.Message);
        }
    }

    private void Add(XElement element)
    {
        switch (element.Name.LocalName)
        {
            case "table":
                AddOnce(_tables, element);
                break;
            case "part":
                AddOnce(_parts, element);
                break;
            case "picture":
                _pictures.Add(element);
                break;
            default:
                throw new ArtException(element, $"<{element.Name}> is neither a table, a part nor a picture");
        }
    }

    private static void AddOnce(Dictionary<string, XElement> known, XElement element)
    {
        if (!known.TryAdd(Required(element, "name"), element))
        {
            throw new ArtException(element, $"there is another {element.Name} of this name");
        }
    }

    /// <summary>
    /// Without "for" there is one empty scope and thus one picture. Two tables of 3 and 4 rows give
    /// 12, and the rows of the second can use values of the first.
    /// </summary>
    private IEnumerable<PictureRecipe> Expand(XElement picture)
    {
        IEnumerable<Scope> scopes = [Scope.Empty];
        foreach (string name in Words(picture.Attribute("for")?.Value ?? ""))
        {
            scopes = scopes.SelectMany(scope => RowsOf(picture, name, scope)).ToList();
        }

        return scopes.Select(scope => Fill(picture, scope));
    }

    /// <summary>
    /// A row's cells are filled from the outer scope, so they can't refer to each other.
    /// </summary>
    private IEnumerable<Scope> RowsOf(XElement place, string name, Scope scope) => _tables.TryGetValue(name, out XElement? table)
        ? table.Elements().Select(row => scope.With(ValuesOf(row, scope)))
        : throw new ArtException(place, $"there is no table '{name}'");

    /// <summary>A &lt;repeat&gt; counts up to "times", or takes the rows of the table "for".</summary>
    private IEnumerable<Scope> Rounds(XElement repeat, Scope scope) => repeat.Attribute("for") is { } table
        ? RowsOf(repeat, table.Value, scope)
        : Enumerable.Repeat(scope, int.Parse(scope.Fill(repeat, Required(repeat, "times")), CultureInfo.InvariantCulture));

    private PictureRecipe Fill(XElement picture, Scope scope)
    {
        float[] size = Numbers(picture, scope.Fill(picture, Required(picture, "size")));
        float width = size[0];
        // A single number makes a square: "40" is 40 by 40.
        float height = size[^1];
        float[] border = FourNumbers(picture, "border", scope);
        float[] overhang = FourNumbers(picture, "overhang", scope);
        // Unlike the size, the scale is read as written, without filling placeholders.
        float scale = Numbers(picture, picture.Attribute("scale")?.Value ?? "2")[0];
        // Only the drawing sees these two; name, size, border and overhang are filled from the
        // outer scope.
        Scope inner = scope.With([new("width", Text(width)), new("height", Text(height))]);
        return new PictureRecipe(
            [.. Words(scope.Fill(picture, Required(picture, "name"))).Distinct()],
            width,
            height,
            scale,
            border,
            overhang,
            new XElement("g", new XAttribute("transform", $"translate({Text(overhang[0])} {Text(overhang[1])})"), DrawInside(picture, inner, [])),
            picture);
    }

    /// <summary>For left, top, right and bottom; one number stands for all four, none for zero.</summary>
    private static float[] FourNumbers(XElement picture, string attribute, Scope scope) =>
        Numbers(picture, scope.Fill(picture, picture.Attribute(attribute)?.Value ?? "0")) switch
        {
            [float all] => [all, all, all, all],
            [_, _, _, _] four => four,
            _ => throw new ArtException(picture, $"'{attribute}' wants one number or four"),
        };

    /// <summary>
    /// Returns what stands in place of one node. The scope fills its placeholders, and inner holds
    /// the finished nodes that an inner element shows.
    /// </summary>
    private IEnumerable<XNode> Draw(XNode node, Scope scope, IEnumerable<XNode> inner)
    {
        if (node is XText text)
        {
            return [new XText(scope.Fill(text, text.Value))];
        }

        if (node is not XElement element)
        {
            // Comments and the like are left out of the drawing.
            return [];
        }

        if (element.Name == "inner")
        {
            // These nodes were already filled in the scope of the element that uses the part, so
            // the part's values don't reach them.
            return inner;
        }

        if (element.Name == "repeat")
        {
            // The counter starts at 0: three times gives 0, 1 and 2. It is added last and hides a
            // row's value of the same name.
            return Rounds(element, scope).SelectMany((round, i) => DrawInside(element, round.With([new(Required(element, "as"), Text(i))]), inner));
        }

        // The name of a part in "draw" may hold placeholders. For any other element its own name
        // is looked up, so a part called "rect" would replace each rect.
        string name = element.Name == "draw" ? scope.Fill(element, Required(element, "part")) : element.Name.LocalName;
        if (_parts.TryGetValue(name, out XElement? part))
        {
            // The part's "name" is left out, or it would hide a {name} from outside. Defaults are
            // filled before the element's own values are added, so they can't refer to those.
            Scope defaults = scope.With(ValuesOf(part, scope).Where(value => value.Key != "name"));
            return DrawInside(part, defaults.With(ValuesOf(element, scope)), DrawInside(element, scope, inner));
        }

        if (element.Name == "draw")
        {
            throw new ArtException(element, $"there is no part '{name}'");
        }

        // What is no part is taken as plain drawing and copied with its values filled in.
        return [new XElement(element.Name, ValuesOf(element, scope).Select(value => new XAttribute(value.Key, value.Value)), DrawInside(element, scope, inner))];
    }

    /// <summary>
    /// Builds a list, as a part may show the same inner nodes more than once.
    /// </summary>
    private List<XNode> DrawInside(XElement element, Scope scope, IEnumerable<XNode> inner) =>
        [.. element.Nodes().SelectMany(node => Draw(node, scope, inner))];

    private static IEnumerable<KeyValuePair<string, string>> ValuesOf(XElement element, Scope scope) =>
        element.Attributes().Select(attribute => new KeyValuePair<string, string>(attribute.Name.LocalName, scope.Fill(element, attribute.Value)));

    private static float[] Numbers(XElement place, string text)
    {
        try
        {
            return [.. Words(text).Select(word => float.Parse(word, CultureInfo.InvariantCulture))];
        }
        catch (FormatException)
        {
            // Try knows only ArtException, so a bad number must become one to be reported with its
            // place.
            throw new ArtException(place, $"'{text}' are no numbers");
        }
    }

    /// <summary>
    /// A null separator splits at any white space, so values may run over several lines.
    /// </summary>
    private static string[] Words(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);

    private static string Text(float number) => number.ToString(CultureInfo.InvariantCulture);
}
