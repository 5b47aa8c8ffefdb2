using System.Security.Cryptography;
using System.Text;
using Engine.Fonts;

namespace Fonts;

/// <summary>Draws letters beside their font files. New words seldom bring new ones, and then nothing is drawn.</summary>
internal static class LetterDrawer
{
    /// <summary>What all that lies there was drawn from.</summary>
    private const string StampFile = "build/fonts/drawn.txt";

    /// <summary>The code that decides how a letter looks, and the versions of the fonts and of what reads them.</summary>
    private static readonly string[] Drawers =
    [
        "Directory.Packages.props",
        "content/package-lock.json",
        .. Directory.EnumerateFiles("src/Engine/Fonts", "*.cs").Order(StringComparer.Ordinal),
    ];

    public static void Draw(HashSet<(FontFace Face, ushort Glyph)> letters)
    {
        string stamp = StampOf(letters);
        if (File.Exists(StampFile) && File.ReadAllText(StampFile) == stamp)
        {
            return;
        }

        File.Delete(StampFile);
        int done = 0;
        foreach (IGrouping<FontFace, ushort> face in letters.GroupBy(letter => letter.Face, letter => letter.Glyph))
        {
            (ushort, byte[])[] fields = [.. face.Order().AsParallel().AsOrdered().Select(glyph => (glyph, Draw(face.Key, glyph)))];
            FieldFile.Write(Path.ChangeExtension(face.Key.File, FieldFile.Extension), fields);
        }

        File.WriteAllText(StampFile, stamp);

        byte[] Draw(FontFace face, ushort glyph)
        {
            byte[] field = face.DrawField(glyph);
            Console.WriteLine($"{Interlocked.Increment(ref done)} of {letters.Count}");
            return field;
        }
    }

    private static string StampOf(HashSet<(FontFace Face, ushort Glyph)> letters)
    {
        IEnumerable<string> names = letters.Select(letter => $"{Path.GetFileName(letter.Face.File)} {letter.Glyph}").Order(StringComparer.Ordinal);
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', names.Concat(Drawers.Select(File.ReadAllText))))));
    }
}
