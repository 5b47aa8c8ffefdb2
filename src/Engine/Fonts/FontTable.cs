using Engine.Text;
using Foundation;

namespace Engine.Fonts;

/// <summary>
/// The fonts that each language is written with, from a table with a line for each: the language, then its
/// font files. The line "*" ends every list. Without a font, letters show as blocks.
/// </summary>
public sealed class FontTable
{
    private const string AllLanguages = "*";

    private readonly Dictionary<string, FontFace[]> _faces = [];

    /// <summary>All languages, in the order of the table.</summary>
    public IReadOnlyList<string> Languages { get; private set; } = [];

    internal Shaper Shaper { get; private init; } = new(new Lazy<WholeWords>(new WholeWords([])));

    public static FontTable Load(string table, string folder)
    {
        string words = Path.Combine(folder, WholeWords.File);
        var fonts = new FontTable
        {
            Shaper = new Shaper(new Lazy<WholeWords>(() => new WholeWords(File.Exists(words) ? File.ReadLines(words) : []))),
        };
        if (!File.Exists(table))
        {
            Log.Error("table of fonts missing", ("file", table));
            return fonts;
        }

        var faces = new Dictionary<string, FontFace?>();
        var lists = new List<(string Language, FontFace[] Faces)>();
        int number = 0;
        foreach (string line in File.ReadLines(table))
        {
            number++;
            string[] names = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (names.Length > 0 && !names[0].StartsWith('#'))
            {
                lists.Add((names[0], [.. names.Skip(1).Select(Find).OfType<FontFace>()]));
            }
        }

        FontFace[] last = lists.Find(list => list.Language == AllLanguages).Faces ?? [];
        foreach ((string language, FontFace[] own) in lists)
        {
            fonts._faces[language] = [.. own.Union(last)];
        }

        fonts.Languages = [.. lists.Select(list => list.Language).Where(language => language != AllLanguages)];
        return fonts;

        FontFace? Find(string name)
        {
            if (!faces.TryGetValue(name, out FontFace? face))
            {
                string file = Path.Combine(folder, name);
                face = File.Exists(file) ? new FontFace(file) : null;
                faces[name] = face;
                if (face is null)
                {
                    Log.Error("font missing", ("file", table), ("line", number), ("font", file));
                }
            }

            return face;
        }
    }

    /// <summary>Everything that a text is drawn with.</summary>
    public IEnumerable<(FontFace Face, ushort Glyph)> GlyphsOf(string text, string language)
    {
        foreach (Letter letter in Shaper.Shape(text, marks: true, FacesOf(language)).ToArray())
        {
            if (letter.Face is not null)
            {
                yield return (letter.Face, letter.Glyph);
            }
        }
    }

    /// <summary>Whatever language a player has chosen, nothing of the text shows as a block.</summary>
    public bool CanWrite(string text)
    {
        foreach (string language in Languages)
        {
            foreach (Letter letter in Shaper.Shape(text, marks: false, FacesOf(language)))
            {
                if (letter is { Face: null } or { Glyph: 0 })
                {
                    return false;
                }
            }
        }

        return true;
    }

    /// <summary>First to last: the first one that has a letter draws it.</summary>
    public IReadOnlyList<FontFace> FacesOf(string language) =>
        _faces.GetValueOrDefault(language) ?? _faces.GetValueOrDefault(AllLanguages) ?? [];
}
