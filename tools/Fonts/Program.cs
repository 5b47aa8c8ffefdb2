using Engine.Fonts;
using Engine.Text;
using Fonts;

// Draws all letters that the game's texts are written with, so that no window waits for them.
const string Content = "content";
const string Build = "build/fonts";
const string ThaiWords = "ThaiWords.txt";

TextLine[] texts = [.. Files("Texts").SelectMany(file => TextFile.Read(file, File.ReadAllText(file)))];
IEnumerable<string> thai = texts.Where(text => text.Language == "Thailand").Select(text => text.Text);
ThaiWordList.Write(Path.Combine(Build, ThaiWords), thai, ownWords: Path.Combine(Content, ThaiWords));

FontTable fonts = FontTable.Load(Path.Combine(Content, "fonts.txt"), Build);
string everywhere = string.Concat(Enumerable.Range(' ', 0x17F - ' ').Select(character => (char)character))
    + string.Concat(Files("Templates").Select(File.ReadAllText));

var letters = new HashSet<(FontFace Face, ushort Glyph)>(fonts.GlyphsOf(everywhere, fonts.Languages[0]));
foreach (TextLine text in texts)
{
    letters.UnionWith(fonts.GlyphsOf(text.Text + text.Text.ToUpperInvariant(), text.Language));
}

foreach (IGrouping<FontFace, ushort> face in letters.GroupBy(letter => letter.Face, letter => letter.Glyph))
{
    (ushort, byte[])[] fields = [.. face.Order().AsParallel().AsOrdered().Select(glyph => (glyph, face.Key.DrawField(glyph)))];
    FieldFile.Write(Path.ChangeExtension(face.Key.File, FieldFile.Extension), fields);
}

IEnumerable<string> Files(string folder) => Directory.Exists(Path.Combine(Content, folder))
    ? Directory.EnumerateFiles(Path.Combine(Content, folder), "*.txt", SearchOption.AllDirectories)
    : [];
