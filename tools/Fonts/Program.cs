using Engine.Fonts;
using Fonts;
using Foundation;

// Draws all letters that the game's texts are written with, so that no window waits for them.
const string Content = "content";
const string Build = "build/fonts";
const string WholeWords = "WholeWords.txt";

TextLine[] texts = [.. Files("Texts").SelectMany(file => TextFile.Read(file, File.ReadAllText(file)))];
string[] ownWords = [.. File.ReadLines(Path.Combine(Content, WholeWords)).Where(line => !line.StartsWith('#')).SelectMany(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))];
File.WriteAllLines(Path.Combine(Build, WholeWords), WordsOf("th", "Thailand").Concat(WordsOf("zh", "Chinese", "ChineseTraditional")).Concat(ownWords));

FontTable fonts = FontTable.Load(Path.Combine(Content, "fonts.txt"), Build);
string everywhere = string.Concat(Enumerable.Range(' ', 0x17F - ' ').Select(character => (char)character))
    + string.Concat(Files("Templates").Select(File.ReadAllText));

var letters = new HashSet<(FontFace Face, ushort Glyph)>(fonts.GlyphsOf(everywhere, fonts.Languages[0]));
foreach (TextLine text in texts)
{
    letters.UnionWith(fonts.GlyphsOf(text.Text + text.Text.ToUpperInvariant(), text.Language));
}

LetterDrawer.Draw(letters);

string[] WordsOf(string locale, params string[] languages) =>
    WordLister.List(locale, texts.Where(text => languages.Contains(text.Language)).Select(text => text.Text), ownWords);

IEnumerable<string> Files(string folder) => Directory.Exists(Path.Combine(Content, folder))
    ? Directory.EnumerateFiles(Path.Combine(Content, folder), "*.txt", SearchOption.AllDirectories)
    : [];
