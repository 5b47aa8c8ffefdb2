using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Templates;
using Engine.Ui;
using Foundation;

namespace Engine.Tests.Templates;

public sealed class TemplateTests : IDisposable
{
    private readonly TestScene _test = new();
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    private readonly List<string> _problems = [];

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void ATemplateBecomesObjectsWithFieldsLinksAndRecords()
    {
        Write("Window", """
            // A window.
            Window at=1,2,3 scale=2 angle=90
                + Sample number=3 words="two words // here" flag   // said behind it
                    tint=#10203040 target=Deep
                    - items rate=0.5
                        - inner rate=0.25
                Middle off
                    Deep
                        + Sample other=Window/Middle/Deep number=4
            """);
        Node window = Build("Window");

        Assert.Equal(["Window:9: there is no object 'Window/Middle/Deep' to link to"], _problems);
        Assert.Equal(new Vector3(1, 2, 3), window.Position);
        Assert.Equal(new Vector3(2), window.Scale);
        Assert.Equal(90, window.Angle, 3f);
        Assert.False(window.Find("Middle")!.Active);
        Sample sample = window.Get<Sample>()!;
        Assert.Equal((3, "two words // here", true), (sample.Number, sample.Words, sample.Flag));
        Assert.Equal(new Rgba(0x10, 0x20, 0x30, 0x40), sample.Tint);
        Assert.Same(window.Find("Deep"), sample.Target);
        Assert.Equal(0.25f, sample.Items[0].Inner[0].Rate);
    }

    [Fact]
    public void AnyObjectOfASharedPartCanBeChangedWhereItIsUsed()
    {
        Write("Parts/Button", """
            Button at=5,5
                + Sample number=1 words=part
                Icon
                    Shine
                        + Sample number=2 words=part
            """);
        Write("Window", """
            Window
                Close : Button at=7,7
                    + Sample number=10
                    ~ Shine scale=3
                        + Sample number=20
                    Extra
            """);
        Node close = Build("Window").Find("Close")!;

        Assert.Empty(_problems);
        Assert.Equal(7, close.Position.X);
        Assert.Equal((10, "part"), (close.Get<Sample>()!.Number, close.Get<Sample>()!.Words));
        Sample shine = close.Find<Sample>("Icon/Shine")!;
        Assert.Equal((20, "part"), (shine.Number, shine.Words));
        Assert.Equal(["Icon", "Extra"], close.Children.Select(child => child.Name));
    }

    [Theory]
    [InlineData("W\n    + Nothing", "T:2: there is no component 'Nothing'")]
    [InlineData("W\n    + Sample\n        size=3", "T:3: Sample has no field 'size'")]
    [InlineData("W\n    + Sample tint=red", "T:2: 'red' is no colour; write #rrggbb or #rrggbbaa")]
    [InlineData("W\n    + Sample picture=Lost", "T:2: there is no picture 'Lost'")]
    [InlineData("W\n    A : Lost", "T:2: there is no part 'Lost'")]
    [InlineData("W\n    ~ Lost", "T:2: there is no 'Lost' here that could be changed")]
    [InlineData("W\n    A : T", "T:2: there is no part 'T'")]
    [InlineData("W\n        A", "T:2: the line is indented wrongly: a level is four blanks, and there is one root")]
    [InlineData("W\nV", "T:2: the line is indented wrongly: a level is four blanks, and there is one root")]
    [InlineData("W\n    + Sample words=\"open", "T:2: a quote is never closed")]
    public void ProblemsNameFileAndLineAndAnObjectComesAnyway(string content, string problem)
    {
        Write("T", content);
        Assert.True(Build("T").Exists());
        Assert.Equal(problem, _problems[0]);
    }

    [Fact]
    public void WhatIsMissingOrDamagedShowsItsPathAndIsLoggedOnceWithTheReason()
    {
        Write("Parts/Damaged", "W\n  A");
        Write("User", "W\n    A : Damaged");
        TemplateStore store = Store();

        List<LogEntry> log = TestLog.During(() =>
        {
            for (int i = 0; i < 2; i++)
            {
                Assert.True(store.Create("Effects/Lost", _test.Root).Get<Label>()!.Quads.Count > 10);
                store.Create("User", _test.Root);
            }
        });

        Assert.Equal(["Effects/Lost:1: there is no such template", "Parts/Damaged:2: a level is four blanks"], log.Select(entry => entry.Values[0].Value));
    }

    [Fact]
    public void TheCheckFindsWhatWouldOnlyFailWhenItIsUsed()
    {
        Write("W", """
            W
                + ClipPlayer autoPlay=Away
                    - clips name=Move
                        - tracks path=Nobody field=Scale keys="0,1 1,2"
                        - tracks path=Icon field=Sprite.Picture keys="0,Lost"
                        - tracks path=Icon field=Active keys="0,yes"
                        - tracks path=Icon field=Scale.X keys="0,0 0.4,0,6 0.6,1,0"
                        - tracks path=Icon field=Scale.Y keys="0,0 0.4,0,0,6 0.6,-1,0 0.8,1"
                + TweenValue field=Slider.Value
                Icon
                    + Sprite
                    + FramedSprite prefix=Lost frameCount=1
                    + Label key=NoSuchKey
            """);

        Assert.Equal(
        [
            "W:2: clip 'Move': Scale.X falls below zero between its keys; write time,value,in,out where it turns",
            "W:2: clip 'Move': String 'yes' was not recognized as a valid Boolean.",
            "W:2: clip 'Move': there is no object 'Nobody' below W",
            "W:2: clip 'Move': there is no picture 'Lost'",
            "W:2: there is no clip 'Away'",
            "W:9: W has no value 'Slider.Value' that could be changed",
            "W:12: there is no picture 'Lost1'",
            "W:13: there is no text 'NoSuchKey'",
        ], new TemplateCheck(_test.Scene, Store(), _ => true).Run(["English"]));
    }

    private void Write(string path, string content)
    {
        string file = Path.Combine(_folder, path + ".txt");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, content);
    }

    private TemplateStore Store() => new(_folder, new ComponentTypes(typeof(Sample).Assembly));

    private Node Build(string path)
    {
        TemplateStore store = Store();
        store.NameExists = (_, name) => name != "Lost";
        return store.Create(path, _test.Root, problem => _problems.Add(problem.Message));
    }
}
