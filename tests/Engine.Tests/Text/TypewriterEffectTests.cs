/*
 * Steps a TypewriterEffect tick by tick and compares how many characters of the text its Label
 * shows.
 */
using Engine.Ui;

namespace Engine.Tests.Text;

public sealed class TypewriterEffectTests
{
    [Fact]
    public void ALetterOrAMarkAppearsInEachTickAndTheEndIsToldOnce()
    {
        var test = new TestScene();
        var node = test.Root.AddChild("Text");
        Label label = node.Add<Label>();
        TypewriterEffect typewriter = node.Add<TypewriterEffect>();
        int finished = 0;
        var shown = new List<int>();

        typewriter.Play("ab.[88ff88]cd", () => finished++);
        for (int i = 0; i < 6; i++)
        {
            test.Tick();
            shown.Add(label.Shown);
        }

        // The mark of eight characters appears in one tick, so the count jumps from 3 to 11. After
        // c it is 12, and the whole text is -1 rather than 13.
        Assert.Equal([1, 2, 3, 11, 12, -1], shown);
        Assert.Equal(0, finished);
        test.Tick(5);
        Assert.Equal(1, finished);
        Assert.False(typewriter.Enabled);

        typewriter.Restart();
        test.Tick(2);
        Assert.Equal(2, label.Shown);
        typewriter.ImmediatelyCompleteAnime();
        Assert.Equal(-1, label.Shown);
    }
}
