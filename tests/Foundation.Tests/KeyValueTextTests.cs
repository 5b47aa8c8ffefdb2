/*
 * Checks that lines of a key, a value and an optional comment are read and written back. Blanks or
 * tabs may separate the parts, and a byte order mark before the first key is dropped.
 */
namespace Foundation.Tests;

public class KeyValueTextTests
{
    [Theory]
    [InlineData("TotalStageCount 180", "TotalStageCount", "180", "")]
    [InlineData("DropSpeed\t3.5 //fast", "DropSpeed", "3.5", "//fast")]
    [InlineData("DropSpeed\t3.5//fast", "DropSpeed", "3.5", "//fast")]
    [InlineData("\uFEFFa 1\r\na 2", "a", "1", "")]
    public void APairIsReadWithItsComment(string content, string key, string value, string description) =>
        Assert.Equal(new KeyValueItem(value, description), KeyValueText.Parse(content).Items[key]);

    [Theory]
    [InlineData("alone")]
    [InlineData("one two three")]
    [InlineData("  //comment behind blanks")]
    public void ALineThatIsNoPairAddsNothing(string content) => Assert.Empty(KeyValueText.Parse(content).Items);

    [Fact]
    public void CommentsKeepTheirPlaceWhenWrittenBack()
    {
        KeyValueText text = KeyValueText.Parse("//first\n\n//third\na 1//x\n");
        text.Write("a", 2.5f);

        Assert.Equal(["//0", "//2", "a"], text.Items.Keys);
        Assert.Equal("//first\n//third\na\t\t\t2.5\t\t\t\t//x\n", text.ToString());
    }
}
