/*
 * Covers the ways numbers reach the screen: rows of digit sprites, rolling counters, floating
 * scores and the Drawer that is called anew in every frame. Rows are judged by what can be seen:
 * Glyphs collects the filled slots from left to right and Read turns their picture names into text
 * such as "4 0 5". Timed behaviour is driven by Play, so the order of setting a number, playing
 * and reading matters.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Board;
using Game.BoardView;

namespace Game.Tests.Effects;

public sealed class NumberTests : EffectScene
{
    private Node Corner => Roots.GameAnchorObject(UIWindowManager.Anchor.TopLeft);

    /// <summary>
    /// The row has three slots, 20 apart. A longer number keeps its last three digits, so 1234
    /// shows 234, and 1007 shows just 7 because leading zeros are dropped unless FilledWithZero is
    /// set. Centred, 45 stands at -10 and 10; aligned right, 405 begins at -40 and ends at 0.
    /// </summary>
    [Theory]
    [InlineData(0, NumberAlign.Left, false, "0", 0)]
    [InlineData(0, NumberAlign.Center, true, "0 0 0", -20)]
    [InlineData(45, NumberAlign.Center, false, "4 5", -10)]
    [InlineData(45, NumberAlign.Left, false, "4 5", 0)]
    [InlineData(405, NumberAlign.Right, false, "4 0 5", -40)]
    [InlineData(1234, NumberAlign.Left, false, "2 3 4", 0)]
    [InlineData(1007, NumberAlign.Center, false, "7", 0)]
    public void DigitsStandInTheirSlots(int number, NumberAlign align, bool zeros, string shown, float left)
    {
        NumberDrawer drawer = Make("Digits").Get<NumberDrawer>()!;
        drawer.Align = align;
        drawer.FilledWithZero = zeros;
        drawer.NumberInterval = 20;
        // Fills all three slots first, so that a digit left over from the longer number would show
        // up in the result.
        drawer.SetNumberRapid(888);
        drawer.SetNumberRapid(number);

        Assert.Equal((shown, left), (Read(drawer.Node), Glyphs(drawer.Node).First().Node.Position.X));
    }

    [Fact]
    public void SignsStandBetweenTheDigits()
    {
        Node digits = Make("Digits"), fraction = Make("Fraction"), time = Make("TimeDigits");
        digits.Get<NumberDrawer>()!.SetNumberX(12);
        fraction.Get<FractionNumber>()!.SetNumber(10_012, 345);
        // 360,000 seconds are 100 hours, which need a third digit for the hours. The 3725 seconds
        // set later are 1:02:05, and the row must shrink back to two.
        time.Get<TimeNumber>()!.SetSecond(360_000);
        Assert.Equal(["X 1 2", "1 2 Part 3 4 5", "1 0 0 Colon 0 0 Colon 0 0"], [Read(digits), Read(fraction), Read(time)]);

        time.Get<TimeNumber>()!.SetSecond(3725);
        Assert.Equal("0 1 Colon 0 2 Colon 0 5", Read(time));
    }

    [Theory]
    [InlineData(10, 900, 0)]
    [InlineData(10, 900, 5)]
    [InlineData(900, 10, 5)]
    public void ARollNeverPassesItsTargetHoweverLongItWasHidden(int from, int to, double hidden)
    {
        NumberDrawer drawer = Make("Digits").Get<NumberDrawer>()!;
        int finished = 0;
        drawer.OnNumberChangeFinished = () => finished++;
        drawer.SetSpaceNumber(from, to, 0.2f);
        Play(0.04);
        Assert.InRange(drawer.GetNumber(), 11, 899);
        // The node is hidden in the middle of the roll. However much time passes meanwhile, the
        // number must stay within 10 and 900 afterwards and report its end once.
        drawer.Node.Active = false;
        Play(hidden);
        drawer.Node.Active = true;
        for (int tick = 0; tick < 150; tick++)
        {
            Play(0.02);
            Assert.InRange(drawer.GetNumber(), 10, 900);
        }

        Assert.Equal((to, 1), (drawer.GetNumber(), finished));
        drawer.SetNumberRapid(3);
        // The number shown is now 3, but the target is the one the last roll ended on, so
        // SetNumber starts no new roll and 3 stays.
        drawer.SetNumber(to, 0.2f);
        Play(1);
        Assert.Equal(3, drawer.GetNumber());
    }

    [Fact]
    public void AJumpEndsTheRollThatAClosedWindowLeftAndItsTargetIsNewsAgain()
    {
        NumberDrawer drawer = Make("Digits").Get<NumberDrawer>()!;
        drawer.SetSpaceNumber(10, 900, 0.2f);
        Play(0.04);
        drawer.Jump(55);
        Play(1);
        Assert.Equal("5 5", Read(drawer.Node));

        // Unlike SetNumberRapid in the test above, Jump also forgets the old target: 900 was the
        // goal of the broken roll and is still accepted as a new one.
        drawer.SetNumber(900, 0.05f);
        Play(1);
        Assert.Equal(900, drawer.GetNumber());
    }

    [Fact]
    public void ScoresAtOnePlaceDontCoverEachOtherAndAreUsedAgain()
    {
        FloatingNumbers numbers = Make("FloatingNumbers").Get<FloatingNumbers>()!;
        // Both scores are added at the same point and must end up about 42 apart. After 0.9 s they
        // are gone, and later rounds take the same labels again, which the child count at the end
        // proves.
        for (int round = 0; round < 3; round++)
        {
            numbers.AddNumber(60, new Vector2(10, 20), TBlockColor.Red, 40);
            numbers.AddNumber(120, new Vector2(10, 20), TBlockColor.Blue);
            Play(0.3);
            List<Label> shown = Shown<Label>(numbers.Node);
            Assert.Equal([("60", 40f), ("120", 28f)], shown.Select(label => (label.Text, label.FontSize)));
            Assert.InRange(shown[0].Node.Position.Y - shown[1].Node.Position.Y, 38, 46);
            Play(0.6);
            Assert.False(numbers.IsBusy);
        }

        Assert.Equal(3, numbers.Node.Children.Count);
    }

    [Fact]
    public void ALongScoreKeepsItsNeighbourAtADistanceAndInACrowdTheOlderOnesGo()
    {
        FloatingNumbers numbers = Make("FloatingNumbers").Get<FloatingNumbers>()!;
        numbers.AddNumber(12_000, Vector2.Zero, TBlockColor.Red);
        for (int number = 500; number < 503; number++)
        {
            numbers.AddNumber(number, new Vector2(68, 0), TBlockColor.Blue);
        }

        Play(0.02);
        // Rows are 42 high. The wide 12,000 reaches over to x = 68, so 500 moves a row down and
        // 501 a row up; 502 finds no free row and takes the middle one, for which the oldest score
        // goes.
        Assert.Equal([("501", 1), ("502", 0), ("500", -1)], Shown<Label>(numbers.Node)
            .OrderByDescending(label => label.Node.Position.Y).Select(label => (label.Text, (int)MathF.Round(label.Node.Position.Y / 42))));
    }

    [Fact]
    public void TheDrawerKeepsWhatIsDrawnAndLetsTheRestGo()
    {
        int before = Corner.Children.Count;
        for (int frame = 0; frame < 30; frame++)
        {
            // The same key stands for the same sprite in every frame. Its position follows the
            // latest call, but it keeps the picture it was made with, so Item2 has no effect here.
            Drawer.DrawSprite("icon", 100, frame, frame == 0 ? "Item1" : "Item2");
            for (int i = 0; i < 150; i++)
            {
                Drawer.DrawText($"text{i}", i, 0, $"{frame}", null, 20);
            }

            Play(0.02);
        }

        Sprite icon = Assert.Single(Shown<Sprite>(Corner));
        Assert.Equal(("Item1", new Vector3(100, -29, 0), Vector3.One), (icon.Picture, icon.Node.Position, icon.Node.Scale));
        Assert.Equal(150, Shown<Label>(Corner).Count(label => label.Text == "29"));
        // From here on nothing is drawn, so the Drawer lets go. 100 of the 150 labels vanish in
        // the first frame, while the icon shrinks for a moment before it is removed.
        Play(0.02);
        Assert.Equal(50, Shown<Label>(Corner).Count);
        Play(0.04);
        Assert.InRange(icon.Node.Scale.X, 0.2f, 0.95f);
        Play(0.3);
        Assert.Equal(before, Corner.Children.Count);

        Assert.Null(Drawer.DrawSprite("icon", 0, 0, "Item1", 7, 0, 0, null));
        Assert.StartsWith("Use Undefine PrefabID : 7 When Draw icon", Assert.Single(Errors), StringComparison.Ordinal);
    }

    [Fact]
    public void TheDrawerCountsFromTheAnchorThatIsSet()
    {
        Drawer.DefaultAnchor = UIWindowManager.Anchor.Center;
        Drawer.CurZ = -3;

        // Y counts downwards for the Drawer and upwards in the scene, so 20 becomes -20.
        AssertNear(new Vector3(10, -20, -3), Drawer.DrawSprite("icon", 10, 20, "Item1")!.Node.WorldPosition);
    }

    [Theory]
    [InlineData(0, 3, 0, "0")]
    [InlineData(1234, 3, 0, "2 3 4")]
    [InlineData(3.75f, 2, 2, "3 Point 7 5")]
    public void TheDrawerWritesNumbers(float number, int whole, int decimals, string shown)
    {
        Drawer.DrawNumber("number", 0, 0, number, "Number", 20, whole, decimals);

        Assert.Equal(shown, Read(Corner));
    }

    /// <summary>
    /// Unused slots stay in the row with an empty picture and have to be skipped. Sorting by X
    /// gives the order a player reads, whatever the order of the nodes.
    /// </summary>
    private static IEnumerable<Sprite> Glyphs(Node row) => Shown<Sprite>(row).Where(slot => slot.Picture.Length > 0).OrderBy(slot => slot.Node.Position.X);

    private static string Read(Node row) => string.Join(' ', Glyphs(row).Select(slot => slot.Picture["Number".Length..]));
}
