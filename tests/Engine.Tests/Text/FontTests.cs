using System.Numerics;
using Engine.Cameras;
using Engine.Drawing;
using Engine.Fonts;
using Engine.Scenes;
using Engine.Text;
using Engine.Ui;
using Foundation;
using SkiaSharp;

namespace Engine.Tests.Text;

/// <summary>With the fonts that ./play and ./test install.</summary>
public sealed class FontTests
{
    private readonly FontTable _fonts = FontTable.Load(Path.Combine(Repository.Root, "content", "fonts.txt"), Path.Combine(Repository.Root, "build", "fonts"));

    [Fact]
    public void EveryTextOfTheGameHasItsLettersInEveryLanguage()
    {
        string[] missing = [.. Directory.EnumerateFiles(Path.Combine(Repository.Root, "content", "Texts"))
            .SelectMany(file => TextFile.Read(file, File.ReadAllText(file)))
            .Where(text => HasBlocks(text.Text, text.Language))
            .Select(text => $"{text.Key} {text.Language}: {text.Text}")];

        Assert.Empty(missing);
        Assert.Equal(11, _fonts.Languages.Count);
        Assert.All(_fonts.Languages, language => Assert.False(HasBlocks("第三关 ステージ 레벨 Ёж ผู้เล่น ñß", language)));
    }

    [Fact]
    public void WithoutASoundFontTheNextOneGivesTheLetters()
    {
        string folder = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "DamagedFonts")).FullName;
        string sound = Path.Combine(folder, "Sound.ttf");
        string table = Path.Combine(folder, "fonts.txt");
        File.WriteAllText(table, "English Empty.ttf Damaged.ttf Missing.ttf Sound.ttf");
        File.WriteAllText(Path.Combine(folder, "Empty.ttf"), "");
        File.WriteAllText(Path.Combine(folder, "Damaged.ttf"), "This is no font.");
        File.Copy(Path.Combine(Repository.Root, "build", "fonts", "LilitaOne_400Regular.ttf"), sound, overwrite: true);

        FontTable fonts = FontTable.Load(table, folder);

        Assert.Equal(sound, fonts.GlyphsOf("a", "English").Single().Face.File);
    }

    [Fact]
    public void ScenesThatShareTheirFontsEachFindTheLettersAmongTheirOwnPages()
    {
        Assert.NotSame(Assert.IsType<GlyphPage>(DrawALetter()), Assert.IsType<GlyphPage>(DrawALetter()));

        IPage DrawALetter()
        {
            var scene = new Scene(new Services { Clock = new ScriptedClock(), Workers = new Workers(inPlace: true), Fonts = _fonts });
            Node shown = scene.Root.AddChild("Shown");
            shown.AddChild("Camera").Add<Camera>().Shows = shown;
            shown.AddChild("Label").Add<Label>().Text = "a";
            new Renderer(scene).Compose(1);
            return scene.Services.Pages[scene.Services.Pages.Held.Single()];
        }
    }

    [Fact]
    public void MarksStandAboveTheirLetters()
    {
        Letter[] letters = _fonts.Shaper.Shape("ที่", marks: true, _fonts.FacesOf("Thailand")).ToArray();

        Assert.Equal([LetterEnd.Joined, LetterEnd.Joined, LetterEnd.Inside], letters.Select(letter => letter.End));
        Assert.True(letters[0].Advance > 0.5f);
        Assert.Equal(0, letters[1].Advance + letters[2].Advance);
    }

    [Theory]
    [InlineData("ของขวัญ|พิเศษ")]
    [InlineData("ของขวัญนะ พิเศษ|สองชิ้น")]
    public void AThaiLineEndsBehindAWordWithWhatBelongsToIt(string parted)
    {
        var shaper = new Shaper(new Lazy<WholeWords>(new WholeWords(["ของขวัญ", "พิเศษ", "ของ", "นะ", "สอง", "ชิ้น"])));
        string text = parted.Replace("|", "", StringComparison.Ordinal);

        Letter[] letters = shaper.Shape(text, marks: true, []).ToArray();

        Assert.Equal(parted, letters.Where(letter => letter.End == LetterEnd.Break).Reverse().Aggregate(text, (all, letter) => all.Insert(letter.Character + 1, "|")));
    }

    [Theory]
    [InlineData("ゼリーの|上で|そろえると|消えるよ。")]
    [InlineData("ハートを|受け取ろう！|お菓子も|3個")]
    [InlineData("この|[e8286a]しましま[-]です")]
    [InlineData("同じ色の|木の実を|もう一度")]
    [InlineData("消除|果冻，|就能|获得|四叶草。|好")]
    [InlineData("在第5关|打开|3个|木箱！")]
    [InlineData("貓頭鷹|帶來了|謎題")]
    public void AJapaneseLineEndsBehindAPhraseAndAChineseOneBehindAWord(string parted)
    {
        string text = parted.Replace("|", "", StringComparison.Ordinal);

        Letter[] letters = _fonts.Shaper.Shape(text, marks: true, []).ToArray();

        Assert.Equal(parted, letters.Where(letter => letter.End == LetterEnd.Break).Reverse().Aggregate(text, (all, letter) => all.Insert(letter.Character + 1, "|")));
    }

    [Theory]
    [InlineData("Schließen", "SCHLIESSEN")]
    [InlineData("Взять x2", "ВЗЯТЬ x2")]
    [InlineData("[ff00aa]max2[-] é", "MAX2 É")]
    public void CapitalsAreThoseThatOneWouldWrite(string text, string written)
    {
        ushort[] GlyphsOf(string words, bool capitals) =>
            [.. _fonts.Shaper.Shape(words, marks: true, _fonts.FacesOf("Russian"), capitals: capitals).ToArray().Select(letter => letter.Glyph)];

        Assert.Equal(GlyphsOf(written, capitals: false), GlyphsOf(text, capitals: true));
    }

    [Theory]
    [InlineData("Russian", "Да…", 0)]
    [InlineData("Japanese", "はい…", 1)]
    public void OnlyEastAsianDotsStandAtMidHeight(string language, string text, int face) =>
        Assert.Same(_fonts.FacesOf(language)[face], _fonts.Shaper.Shape(text, marks: true, _fonts.FacesOf(language))[^1].Face);

    [Theory]
    [InlineData("French", "Au revoir !", 2)]
    [InlineData("Russian", "Три сразу — дешевле", 3, 11)]
    public void NoLineBeginsWithAMarkThatStandsApart(string language, string text, params int[] ends)
    {
        Letter[] letters = _fonts.Shaper.Shape(text, marks: true, _fonts.FacesOf(language)).ToArray();

        Assert.Equal(ends, letters.Where(letter => letter.End is LetterEnd.Break or LetterEnd.Blank).Select(letter => letter.Character));
    }

    [Fact]
    public void AFieldTellsHowFarItIsToTheEdgeAlsoInsideOfRings()
    {
        // Both outlines go round in the same direction, as in a simplified path.
        using SKPath ring = SKPath.ParseSvgPathData("M0 -32H32V0H0Z M8 -24H24V-8H8Z");
        var box = new FieldBox((Vector2.Zero, new Vector2(0.5f)));
        byte[] field = GlyphField.Draw(ring, box);

        Assert.Equal(64, box.Width);
        Assert.Equal(0.5f / 64, DistanceAt(16, 32), 0.002f);
        Assert.Equal(-7.5f / 64, DistanceAt(32, 32), 0.002f);
        Assert.Equal(-10.5f / 64, DistanceAt(5, 32), 0.002f);

        float DistanceAt(int x, int y) => ((field[(y * box.Width) + x] / 255f) - GlyphField.Edge) / GlyphField.Slope;
    }

    [Theory]
    [InlineData("Zoë Ąžuolas", true)]
    [InlineData("Мария", true)]
    [InlineData("さくら 한별 น้ำ 陳", true)]
    [InlineData("Anna😀", false)]
    [InlineData("محمد", false)]
    public void ATextCanBeWrittenIfNoLanguageShowsBlocks(string text, bool can) => Assert.Equal(can, _fonts.CanWrite(text));

    private bool HasBlocks(string text, string language) => _fonts.Shaper.Shape(text, marks: true, _fonts.FacesOf(language))
        .ToArray().Any(letter => letter.Face is null && letter.End != LetterEnd.Line);
}
