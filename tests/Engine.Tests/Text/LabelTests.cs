using System.Numerics;
using Engine.Drawing;
using Engine.Text;
using Engine.Ui;
using Foundation;

namespace Engine.Tests.Text;

/// <summary>Without fonts every letter is a block, 0.6 of the font size wide, which makes places easy to reckon.</summary>
public sealed class LabelTests
{
    private readonly TestScene _test = new();

    [Fact]
    public void ALabelWithoutASizeIsAsLargeAsItsText()
    {
        Label label = Add("four\nsix___", size: 10);

        Assert.Equal(36, label.Width, 0.01f);
        Assert.Equal(21.6f, label.Height, 0.01f);

        label.SpacingX = 1;
        label.SpacingY = 4;
        Assert.Equal(41, label.Width, 0.01f);
        Assert.Equal(25.6f, label.Height, 0.01f);
    }

    [Theory]
    [InlineData("aaa bbb ccc", 24, 100, "aaa|bbb|ccc")]
    [InlineData("aaa bbb ccc", 42, 100, "aaa bbb|ccc")]
    [InlineData("a aa-Bb", 30, 100, "a aa-|Bb")]
    [InlineData("a aa-bb", 30, 100, "a|aa-bb")]
    [InlineData("过关啦，太棒了", 18, 100, "过关|啦，太|棒了")]
    [InlineData("「过关」啦", 18, 100, "「过|关」啦")]
    [InlineData("abcdef", 18, 100, "abc|def")]
    [InlineData("aaa bbb ccc", 24, 22, "aaa|bbb")]
    public void TextBreaksWhereItsScriptAllowsAndIsCutWhereTheBoxEnds(string text, float width, float height, string lines)
    {
        Label label = Add(text, size: 10);
        label.Alignment = TextAlignment.Left;
        label.Overflow = LabelOverflow.Clip;
        label.Width = width;
        label.Height = height;

        Assert.Equal(lines, Lines(label, text));
    }

    [Fact]
    public void TextThatIsTooLargeGetsSmallerUntilItFits()
    {
        Label label = Add("abcdefghij", size: 20);
        label.Width = 60;
        label.Height = 20;

        (Vector2 min, Vector2 max) = Ink(label);
        Assert.InRange(max.X - min.X, 55, 60);
        Assert.InRange(label.FitIn("English").Scale, 0.49f, 0.5f);
        Assert.False(label.FitIn("English").IsReadable);
    }

    [Fact]
    public void LinesInTheMiddleAreOfEvenLength()
    {
        Label label = Add("aaa aaa aaa aaa", size: 10);
        label.Width = 70;
        label.Height = 50;

        Assert.Equal("aaa aaa|aaa aaa", Lines(label, "aaa aaa aaa aaa"));
    }

    [Theory]
    [InlineData("好棋，再来一次吧", 30, "好棋，|再来一次吧")]
    [InlineData("好棋，再来一次吧", 24, "好棋，再|来一次吧")]
    [InlineData("啊，再来一次吧好", 42, "啊，再来|一次吧好")]
    public void AChineseLineEndsAtACommaIfThatTakesNoMoreLinesAndNoneIsMuchShorter(string text, float width, string lines)
    {
        Label label = Add(text, size: 10);
        label.Width = width;
        label.Height = 30;

        Assert.Equal(lines, Lines(label, text));
    }

    [Theory]
    [InlineData(Pivot.TopLeft, 1, -1)]
    [InlineData(Pivot.Top, 0, -1)]
    [InlineData(Pivot.TopRight, -1, -1)]
    [InlineData(Pivot.Left, 1, 0)]
    [InlineData(Pivot.Center, 0, 0)]
    [InlineData(Pivot.Right, -1, 0)]
    [InlineData(Pivot.BottomLeft, 1, 1)]
    [InlineData(Pivot.Bottom, 0, 1)]
    [InlineData(Pivot.BottomRight, -1, 1)]
    public void TextStandsAtThePointOfItsBoxThatStandsAtTheObject(Pivot pivot, int x, int y)
    {
        Label label = Add("ab", size: 10);
        label.Width = label.Height = 100;
        label.Pivot = pivot;

        (Vector2 min, Vector2 max) = Ink(label);
        Vector2 middle = (min + max) / 2;
        Assert.Equal(x * 6, middle.X, 0.1f);
        Assert.Equal(y * 5, middle.Y, 1f);
    }

    [Fact]
    public void MarksColourWhatFollowsAlsoWhenNothingEndsThem()
    {
        Rgba green = Rgba.Parse("#88ff88");
        Rgba red = Rgba.Parse("#ff0000");

        Assert.Equal([green, green, Rgba.White], Colors("[88ff88]12[-]/"));
        Assert.Equal([green, red, green], Colors("[88ff88]a[ff0000]b[-]c"));
        Assert.Equal([Rgba.White, green], Colors("a[88ff88]b"));
        Assert.Equal([green, green], Colors("[88ff88]ab[-"));
        Assert.Equal([Rgba.White, Rgba.White], Colors("ab[88ff8"));
        Assert.Equal(4, Colors("[ok]").Length);
        Assert.Equal(9, Colors("[88ff88]x", markup: false).Length);

        Rgba[] Colors(string text, bool markup = true)
        {
            Label label = Add(text, size: 10);
            label.Markup = markup;
            return [.. label.Quads.Span.ToArray().Select(quad => quad.Top)];
        }
    }

    [Fact]
    public void LettersThatAreNotYetShownKeepTheirPlaces()
    {
        Label label = Add("[88ff88]abc", size: 10);
        Vector2 first = Ink(label).Min;

        label.Shown = 9;

        Assert.Equal(1, label.Quads.Count);
        Assert.Equal(first, Ink(label).Min);
    }

    [Fact]
    public void AKeyFollowsTheLanguageWithItsValues()
    {
        Texts texts = _test.Scene.Services.Texts;
        texts.Add("test.txt", "Left\n  English: {0} left\n  German: noch {0}\n");
        Label label = Add("", size: 10);

        label.SetKey("Left", 3);
        Assert.Equal("3 left", label.Text);
        float width = label.Width;
        texts.Language = "German";
        Assert.Equal("noch 3", label.Text);
        Assert.Equal(width, label.Width);

        label.Text = "fixed";
        texts.Language = "English";
        Assert.Equal("fixed", label.Text);
    }

    [Fact]
    public void ChangingNumbersMakeNoGarbage()
    {
        Label label = Add("", size: 10);
        label.EffectStyle = LabelEffect.Outline;

        Assert.Equal(0, Garbage.Of(() =>
        {
            for (int second = 0; second < 1000; second++)
            {
                label.Write($"{second / 60:D2}:{second % 60:D2}");
                _ = label.Quads;
            }
        }));
    }

    private static (Vector2 Min, Vector2 Max) Ink(Label label)
    {
        Quad[] quads = label.Quads.Span.ToArray();
        return (quads.Select(quad => quad.Min).Aggregate(Vector2.Min), quads.Select(quad => quad.Max).Aggregate(Vector2.Max));
    }

    /// <summary>The text as it is broken into lines, told by the heights of the letters.</summary>
    private static string Lines(Label label, string text)
    {
        string letters = text.Replace(" ", "");
        Quad[] quads = label.Quads.Span.ToArray();
        string result = "";
        int at = 0;
        for (int i = 0; i < quads.Length; i++)
        {
            if (i > 0 && quads[i].Min.Y != quads[i - 1].Min.Y)
            {
                result += '|';
            }
            else if (text[at] == ' ')
            {
                result += ' ';
            }

            at = text.IndexOf(letters[i], at);
            result += text[at++];
        }

        return result;
    }

    private Label Add(string text, float size)
    {
        Label label = _test.Root.AddChild("Label").Add<Label>();
        label.FontSize = size;
        label.Text = text;
        return label;
    }
}
