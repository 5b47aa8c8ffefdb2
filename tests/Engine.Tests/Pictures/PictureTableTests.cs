/*
 * Writes small picture indexes to a temporary folder, loads them and checks which picture a name
 * gives. Each test case has its own instance and thus its own folder, which Dispose deletes. The
 * lines are separated by tabs: a page has a name and its size, a picture its name, area, size and
 * optionally four borders.
 */
using Engine.Drawing;
using Engine.Pictures;
using Engine.Scenes;
using Foundation;

namespace Engine.Tests.Pictures;

public sealed class PictureTableTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void ThePictureOfTheLanguageWinsOverTheEditionSAndBothOverThePlainOne()
    {
        PictureTable table = Load("page\tui-0\t64\t32", "Logo\t4\t5\t20\t10\t10\t5", "Logo@Larkspire\t0\t0\t2\t2\t1\t1", "Logo@German\t0\t0\t4\t4\t2\t2\t1\t1\t0.5\t1");
        Assert.Equal(new PageArea(4, 5, 20, 10), table.Find("Logo").Area);

        var texts = new Texts();
        // Nothing else here brings the table and the texts together; from now on Find follows
        // texts.Language.
        _ = new Scene(new Services { Clock = new ScriptedClock(), Workers = new Workers(inPlace: true), Pictures = table, Texts = texts });
        table.Edition = "Larkspire";
        texts.Language = "German";
        Assert.Equal(new PictureBorder(1, 1, 0.5f, 1), table.Find("Logo").Border);

        texts.Language = "French";
        // There is no French Logo, so the edition's is next, with a width of 1; an edition without
        // one leads to the plain picture, 10 wide.
        Assert.Equal(1, table.Find("Logo").Width);

        table.Edition = "Ravenlight";
        Assert.Equal(10, table.Find("Logo").Width);
    }

    [Fact]
    public void AMissingPictureShowsAStandInAndIsLoggedOnce()
    {
        PictureTable table = Load("page\tui-0\t64\t32");
        List<LogEntry> log = TestLog.During(() =>
        {
            Assert.Same(Picture.StandIn, table.Find("NoSuchPicture"));
            Assert.Same(Picture.StandIn, table.Find("NoSuchPicture"));
            Assert.Same(Picture.Nothing, table.Find(""));
        });

        // Three lookups, one entry: the repeated name isn't logged again, and the empty name isn't
        // logged at all.
        Assert.Single(log);
        Assert.False(table.Has("NoSuchPicture"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void DamageCostsOnlyTheLineOrThePageThatItHit(bool isFolder)
    {
        // The pixels can't be read in either case: the file is absent, or a folder has its name.
        // The page must still exist and read as opaque.
        if (isFolder)
        {
            Directory.CreateDirectory(Path.Combine(_folder, "ui-0.rgba"));
        }

        PictureTable table = Load("page\tui-0\t2\t1", "Bad\tx\t0\t1\t1\t1\t1", "Worse\t1", "Good\t0\t0\t1\t1\t1\t1");
        Assert.Equal(["Good"], table.All.Select(picture => picture.Name));

        byte[] pixels = new byte[table.Find("Good").Page!.ByteCount];
        table.Find("Good").Page!.Read(pixels);
        Assert.All(pixels.Chunk(4), pixel => Assert.Equal(255, pixel[3]));
    }

    private PictureTable Load(params string[] lines)
    {
        File.WriteAllLines(Path.Combine(_folder, PictureTable.IndexName), lines);
        return PictureTable.Load(_folder);
    }
}
