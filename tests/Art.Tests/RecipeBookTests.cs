/*
 * Checks how RecipeBook turns XML recipes into pictures: families filled from tables, parts with
 * arguments, pictures borrowed from elsewhere, and mistakes told through a callback. Each case
 * writes its recipes to one temporary file, builds a book on it and looks at the pictures and at
 * the collected mistakes. Where a case borrows or tabulates, it does so before it asks for the
 * pictures.
 */
using Art.Recipes;

namespace Art.Tests;

public sealed class RecipeBookTests : IDisposable
{
    private readonly string _file = Path.GetTempFileName();
    private readonly List<string> _mistakes = [];

    public void Dispose() => File.Delete(_file);

    [Fact]
    public void OneRecipeMakesAWholeFamily()
    {
        PictureRecipe[] pictures = Read("""
            <art>
              <table name="colours"><c number="1" full="#f00"/><c number="2" full="#0f0"/></table>
              <table name="ends"><e end=""/><e end="_on"/></table>
              <part name="dot" r="4"><circle r="{r*2}" fill="{full}"/><inner/></part>
              <picture name="Item{number}{end} Also{number}{end}" for="colours ends" size="{number*10} 5" border="1 2 3 4" overhang="6">
                <dot r="{number}"><repeat times="2" as="i"><rect x="{i*7%4}"/></repeat></dot>
              </picture>
            </art>
            """);

        Assert.Empty(_mistakes);
        // The first table named in 'for' is the outer loop, so both ends of number 1 come before
        // number 2.
        Assert.Equal(["Item1", "Item1_on", "Item2", "Item2_on"], pictures.Select(picture => picture.Names[0]));
        PictureRecipe last = pictures[^1];
        // The last picture has number 2, so it is 2*10 wide. The overhang of 6 is added on both
        // sides, giving 20+12 and 5+12; the border adds nothing.
        Assert.Equal((20, 5, 32, 17), (last.Width, last.Height, last.FullWidth, last.FullHeight));
        Assert.Equal([1, 2, 3, 4], last.Border);
        // The caller's r of 2 replaces the part's default of 4 and is then doubled; the default
        // would have given 8.
        Assert.Equal("4", last.Drawing.Element("circle")!.Attribute("r")!.Value);
        Assert.Equal("#0f0", last.Drawing.Element("circle")!.Attribute("fill")!.Value);
        Assert.Equal(["0", "3"], last.Drawing.Elements("rect").Select(rect => rect.Attribute("x")!.Value));
    }

    [Fact]
    public void ABorrowedPictureStandsOnItsFootAndIsNotPaintedAgain()
    {
        PictureRecipe mill = Read("<art><picture name='Mill' size='40 60' overhang='2'><rect/></picture></art>")[0];
        File.WriteAllText(_file, "<art><picture name='View' size='100'><Mill x='50' y='90' size='0.5'/></picture></art>");
        var book = new RecipeBook([_file], _mistakes.Add);
        book.Borrow(mill);

        PictureRecipe view = Assert.Single(book.Pictures());
        // The foot is the middle of the lower edge without its overhang: 2+40/2 = 22 across and
        // 2+60 = 62 down.
        Assert.Equal("translate(50 90) scale(0.5) translate(-22 -62)", view.Drawing.Element("g")!.Attribute("transform")!.Value);
        Assert.Single(view.Drawing.Descendants("rect"));
    }

    [Fact]
    public void AFamilyCanFollowNamesThatStandElsewhere()
    {
        File.WriteAllText(_file, "<art><picture name='Sign{name}' for='towns' size='9'><letters text='{name}'/></picture></art>");
        var book = new RecipeBook([_file], _mistakes.Add);
        book.Tabulate("towns", ["Ashford", "Mere"]);

        Assert.Equal(["SignAshford", "SignMere"], book.Pictures().Select(picture => picture.Names[0]));
        Assert.Empty(_mistakes);
    }

    [Theory]
    [InlineData("<picture name='A' size='8'><rect x='{wide}'/></picture>", "nothing is called 'wide'")]
    [InlineData("<picture name='A' size='8'><draw part='hat'/></picture>", "there is no part 'hat'")]
    [InlineData("<picture name='A' size='8' for='hats'/>", "there is no table 'hats'")]
    [InlineData("<picture name='A' size='large'/>", "'large' are no numbers")]
    [InlineData("<picture size='8'/>", "<picture> needs 'name'")]
    public void AMistakeIsToldWithItsLineAndCostsNoOtherPicture(string picture, string mistake)
    {
        // The picture under trial stands on the second line, which is the line the message has to
        // name.
        PictureRecipe[] pictures = Read($"<art>\n{picture}\n<picture name='Other' size='8'/></art>");

        Assert.Equal($"{Path.GetFileName(_file)}:2: {mistake}", Assert.Single(_mistakes));
        Assert.Equal("Other", Assert.Single(pictures).Names[0]);
    }

    private PictureRecipe[] Read(string recipes)
    {
        File.WriteAllText(_file, recipes);
        // Spreading into an array runs through all pictures at once, so the mistakes are complete
        // when the caller looks at them.
        return [.. new RecipeBook([_file], _mistakes.Add).Pictures()];
    }
}
