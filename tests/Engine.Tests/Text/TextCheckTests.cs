/*
 * Writes small templates to a temporary folder, builds them into a node tree with TemplateStore
 * and compares what TextCheck finds below the top node with the start of the expected message. The
 * folder belongs to one test instance and goes with Dispose, while the static font table serves
 * all rows.
 */
using Engine.Fonts;
using Engine.Pictures;
using Engine.Scenes;
using Engine.Templates;
using Engine.Ui;
using Foundation;

namespace Engine.Tests.Text;

public sealed class TextCheckTests : IDisposable
{
    private static readonly FontTable Fonts = FontTable.Load(Repository.PathOf("content/fonts.txt"), Repository.PathOf("build/fonts"));

    private readonly string _folder = Directory.CreateTempSubdirectory("texts").FullName;

    /// <summary>
    /// The plate reaches 100 units from its middle, so a label at 90 spills, while one with its
    /// pivot at Right ends at 90 and fits.
    /// </summary>
    [Theory]
    [InlineData("", "+ Label text=Fine", "")]
    [InlineData("", "+ Label text=\"one two three four\" width=80 height=30 overflow=Clip", "is cut")]
    [InlineData("", "+ Label text=WWWWWWWW width=80", "shrinks to")]
    [InlineData("off=true", "+ Label text=WWWWWWWWWWWWWWWW\n        + Stick left=10 right=10", "shrinks to")]
    [InlineData("", "+ Label text=Tiny fontSize=10", "is too small to read")]
    [InlineData("", "+ Label text=\u0B85", "has letters that no font draws")]
    [InlineData("", "+ Label key=Nope", "has a key without a text")]
    [InlineData("", "+ Label text=\"Day {0}\"", "shows {0} in place of a value")]
    [InlineData("at=90,0", "+ Label text=Wide", "spills")]
    [InlineData("at=90,0", "+ Label text=Wide pivot=Right", "")]
    [InlineData("at=90,0 off=true", "+ Label text=Wide", "")]
    [InlineData("at=0,100", "+ Label text=\"a b c\" width=20", "spills")]
    [InlineData("at=0,130", "+ Label text=\"A caption above the plate\"", "")]
    [InlineData("at=320,0", "+ Label text=Edge", "is cut by the edge of the screen")]
    [InlineData("at=10,-60", "+ Label text=Over", "runs into Plate/Other")]
    [InlineData("at=10,-60", "+ Label text=Over alpha=0", "")]
    public void WhatCanNotBeReadIsFound(string place, string label, string expected)
    {
        // The label sits eight spaces deep here, so a row with a second component brings the same
        // eight spaces after its line break.
        File.WriteAllText(Path.Combine(_folder, "Plate.txt"), $"""
            Plate
                + Sprite picture=Plate width=200 height=200
                Other at=0,-60
                    + Label text=Other
                Tested {place}
                    {label}
            """);
        var plate = new Picture("Plate", null, default, 40, 40, new PictureBorder(8, 8, 8, 8));
        var scene = new Scene(new Services
        {
            Clock = new ScriptedClock(),
            Workers = new Workers(inPlace: true),
            Fonts = Fonts,
            Pictures = new PictureTable(new Dictionary<string, Picture> { ["Plate"] = plate }),
        });
        // Throwing makes a broken template fail the row instead of passing for one without faults.
        Node top = new TemplateStore(_folder, new ComponentTypes()).Create("Plate", scene.Root, problem => throw problem);

        IEnumerable<string> found = TextCheck.FaultsBelow(top).Select(fault => fault.What);

        Assert.StartsWith(expected, found.SingleOrDefault(""));
        // StartsWith accepts any fault when no text is expected, so this line is what catches an
        // unwanted one. A second fault already fails in SingleOrDefault.
        Assert.Equal(expected.Length > 0, found.Any());
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);
}
