/*
 * Plays dialog scenes from rows written in the tests and checks text, heads, tints and flashes at
 * given moments. Open starts the game at the title or in a stage, parses the rows and hands them
 * to the dialog with a callback that counts endings. Time moves only through Play, so the
 * durations in a test add up, and changing one shifts the checks after it.
 */
using Engine.Drawing;
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.IngameUi;
using Game.Map;

namespace Game.Tests.Story;

public sealed class SceneTests : HeadlessGame
{
    private static readonly Rgba Red = new(255, 0, 0);

    /// <summary>
    /// Counts the callbacks, so that an ending reported twice is noticed as well as one that is
    /// missing.
    /// </summary>
    private int _ended;

    private static UIDialog Dialog => Windows.Get<UIDialog>();

    private static string Line => Dialog.Scene.Speech.Line;

    /// <summary>
    /// Compares the whole enum with the effects found in the tables, so a new effect needs a scene
    /// that uses it.
    /// </summary>
    [Fact]
    public void TheScenesUseEveryEffect() => Assert.Equal(
        Enum.GetValues<DialogEffectCase>(),
        new DialogTables().Groups.Values.SelectMany(lines => lines).SelectMany(line => line.effects).Select(effect => effect.m_effectCase).Distinct().Order());

    /// <summary>
    /// In the first table no line can be read, so the game's own 12 scenes stay. In the second one
    /// line is good and one is cut short, so the download holds with its single scene. Either way
    /// one fault is logged.
    /// </summary>
    [Theory]
    [InlineData("<html>", 12)]
    [InlineData("1 L FoxKeen None None None 0 #a\n2 L", 1)]
    public void ADownloadedTableHoldsUnlessNoLineOfItCanBeRead(string table, int scenes)
    {
        StartAtTitle();
        CloudConfig.Save(new Dictionary<string, string> { ["Dialog"] = table }, version: 1);
        Assert.Equal(scenes, new DialogTables().Groups.Count);
        Assert.Single(Faults);
    }

    [Fact]
    public void ALineWithAWaitIgnoresTapsAndANewHeadHoldsItsTextBack()
    {
        Open(beforeStage: false, "1 L FoxKeen OwlDry None None 2 #a", "1 R FoxKeen OwlDry None None 0 #b", "1 L FoxGlad OwlDry None None 0 #c");
        Play(1);
        // The first line waits 2 seconds, so this tap at 1 second does nothing: the line is still
        // there at 1.9 and gone at 2.2.
        Dialog.Scene.OnTouchBegin();
        Play(0.9);
        Assert.Equal("a", Line);
        Play(0.3);
        Assert.Equal("b", Line);

        Play(0.2);
        Dialog.Scene.OnTouchBegin();
        Play(0.4);
        // The left head changes from FoxKeen to FoxGlad, so at 0.4 seconds the new picture is
        // there but the text is not; it follows by 0.7.
        Assert.Equal(("", "FoxGlad"), (Line, Sprite("LeftHead").Picture));
        Play(0.3);
        Assert.Equal("c", Line);

        // Two taps and a direct end all ask for the ending, but the callback may run only once.
        Dialog.Scene.OnTouchBegin();
        Dialog.Scene.OnTouchBegin();
        Dialog.EndDialog();
        Play(1);
        Assert.Equal((1, false), (_ended, Dialog.Visible));
    }

    [Fact]
    public void WhoBeginsToSpeakComesToTheFrontOnTheWayForward()
    {
        Open(beforeStage: false, "1 L FoxKeen OwlDry None None 0 #a", "1 R FoxKeen OwlDry None None 0 #b");
        PlayUntil(() => Dialog.Scene.WaitsForTap);
        Dialog.Scene.OnTouchBegin();
        // The text changes first. At 0.16 seconds the left head is still in front, and by 0.2 the
        // depths have changed places.
        Play(0.16);
        Assert.Equal(("b", 12, 11), (Line, Sprite("LeftHead").Depth, Sprite("RightHead").Depth));
        Play(0.04);
        Assert.Equal((11, 12), (Sprite("LeftHead").Depth, Sprite("RightHead").Depth));
    }

    /// <summary>
    /// The first line tints blue, the second gives red and green, and the third gives none.
    /// Skipping before the stage must leave the left head red, the last tint meant for it, though
    /// that line was never reached. In a stage the head keeps its blue at first and is white again
    /// at the end.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyASceneBeforeTheStageLeavesItsLastTintWhenSkipped(bool beforeStage)
    {
        Open(beforeStage, "1 L FoxKeen None None 2,0,0,255,9 0 #a", "1 L FoxKeen None None 2,255,0,0-2,0,255,0 0 #b", "1 L FoxKeen None None None 0 #c");
        Play(1);
        // After one second a scene before the stage still shows no text and no tint, so skipping
        // works even before the first line has begun.
        Assert.Equal(beforeStage ? "" : "a", Line);
        Assert.Equal(beforeStage ? Rgba.White : new Rgba(0, 0, 255), Sprite("LeftHead").Color);

        // Before the stage it holds at once. After it the dark lifts, while the speakers leave.
        Dialog.EndDialog();
        Assert.Equal(beforeStage ? Red : new Rgba(0, 0, 255), Sprite("LeftHead").Color);
        Play(7);
        Assert.Equal((1, beforeStage ? Red : Rgba.White), (_ended, Sprite("LeftHead").Color));
    }

    [Fact]
    public void TheLandOfTheStageTurnsToItsSightUntilTheSceneEnds()
    {
        Open(beforeStage: false, "1 L FoxKeen None None None 0 #a");
        Cover land = Windows.Get<UIGameBackground>().GetChildComponent<Cover>("Background1");
        Play(1);
        Assert.Equal(1, land.Turn);

        Dialog.EndDialog();
        Play(1);
        Assert.Equal(0, land.Turn);
    }

    [Fact]
    public void FlashesComeAndGoAtTheirOwnPace()
    {
        Open(beforeStage: false, "1 N None None None 6,255,0,0,2-0,255,0,0 1", "1 N None None None None 1", "1 N None None None 7-1 1", "1 N None None None None 0");
        // The checks fall at 0.52, 1.52 and 2.68 seconds. Each of the first three lines waits one
        // second, so the last check comes after the third line has begun and both flashes are on
        // their way down.
        Play(0.52);
        AssertFlashes(behind: 0.65f, inFront: 0.5f);
        Play(1);
        AssertFlashes(behind: 0.95f, inFront: 1);
        Play(1.16);
        AssertFlashes(behind: 0.35f, inFront: 0.5f);

        static void AssertFlashes(float behind, float inFront)
        {
            Assert.Equal(behind, Sprite("FlashSprite").Alpha, 0.05);
            Assert.Equal(inFront, Sprite("FlashFrontSprite").Alpha, 0.05);
        }
    }

    /// <summary>
    /// Words are split at the hash sign, Chinese before it and the other language after it, and
    /// underscores become spaces. Without a hash sign, Chinese words give German an empty line,
    /// while a key comes back as it is.
    /// </summary>
    [Theory]
    [InlineData("Scene20a", Language.Chinese, "Scene20a")]
    [InlineData("Scene20a", Language.German, "Scene20a")]
    [InlineData("你_好 #Good_day to you", Language.Chinese, "你 好")]
    [InlineData("你_好 #Good_day to you", Language.German, "Good day to you")]
    [InlineData("你好", Language.German, "")]
    [InlineData("", Language.Chinese, "")]
    public void ALineIsAKeyOrWordsInTwoLanguages(string columns, Language language, string content)
    {
        Start(language);
        Assert.Equal(content, Parse($"1 L None None None None 0 {columns}").ContentIn(Scene.Services.Texts));
    }

    /// <summary>
    /// Reads the row as a table and takes its first line, so a row must hold exactly the line that
    /// is meant.
    /// </summary>
    private static DialogData Parse(string row) => DialogData.Parse(ConfigOperator.ReadTextTable(row)[0]);

    private static Sprite Sprite(string name) => Dialog.GetChildComponent<Sprite>(name);

    private void Open(bool beforeStage, params string[] rows)
    {
        if (beforeStage)
        {
            StartAtTitle();
        }
        else
        {
            StartInStage("trials/one-move");
        }

        // The rows are parsed after the game has started, and the dialog gets them directly,
        // without the configured tables.
        Dialog.OpenDialog(Array.ConvertAll(rows, Parse), () => _ended++);
    }
}
