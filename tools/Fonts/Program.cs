using Engine.Fonts;
using Engine.Text;
using Fonts;

// Draws all letters that the game's texts are written with, so that no window waits for them.
string root = AppContext.BaseDirectory;
while (!File.Exists(Path.Combine(root, "Match3.slnx")))
{
    root = Path.GetDirectoryName(root) ?? throw new DirectoryNotFoundException("No folder above this program holds Match3.slnx.");
}

string content = Path.Combine(root, "content");
string build = Path.Combine(root, "build", "fonts");
TextLine[] texts = [.. Files("Texts").SelectMany(file => TextFile.Read(file, File.ReadAllText(file)))];
ThaiWordList.Write(Path.Combine(build, "ThaiWords.txt"), texts.Where(text => text.Language == "Thailand").Select(text => text.Text));

FontTable fonts = FontTable.Load(Path.Combine(content, "fonts.txt"), build);
string everywhere = string.Concat(Enumerable.Range(' ', 0x17F - ' ').Select(character => (char)character))
    + string.Concat(Files("Templates").Select(File.ReadAllText));

var letters = new HashSet<(FontFace Face, ushort Glyph)>(fonts.GlyphsOf(everywhere, fonts.Languages[0]));
foreach (TextLine text in texts)
{
    letters.UnionWith(fonts.GlyphsOf(text.Text, text.Language));
}

foreach (IGrouping<FontFace, ushort> face in letters.GroupBy(letter => letter.Face, letter => letter.Glyph))
{
    (ushort, byte[])[] fields = [.. face.Order().AsParallel().AsOrdered().Select(glyph => (glyph, face.Key.DrawField(glyph)))];
    FieldFile.Write(Path.ChangeExtension(face.Key.File, FieldFile.Extension), fields);
}

IEnumerable<string> Files(string folder) => Directory.Exists(Path.Combine(content, folder))
    ? Directory.EnumerateFiles(Path.Combine(content, folder), "*.txt", SearchOption.AllDirectories)
    : [];
