/*
 * Checks scrolling by finger and wheel, and a list that reuses a few row objects for many entries.
 * The constructor builds a clipped window with a ScrollView and a collider, and the tests fill it
 * with rows 100 high, the first at y 100. Scrolling towards the end makes Offset.Y negative and
 * moves the node up by the same amount, while the clip centre moves against it so that the window
 * stays in place. Gliding and springing back need ticks after the release.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Tests.Touch;
using Engine.Ui;

namespace Engine.Tests.Ui;

public sealed class ScrollTests
{
    private readonly TouchScreen _screen = new();
    private readonly Node _node;
    private readonly Panel _panel;
    private readonly ScrollView _scroll;

    /// <summary>A window of 200 by 300 on the middle of the screen.</summary>
    public ScrollTests()
    {
        _node = _screen.Root.AddChild("List");
        _panel = _node.Add<Panel>();
        _panel.Clip = true;
        _panel.ClipSize = new Vector2(200, 300);
        _scroll = _node.Add<ScrollView>();
        _node.Add<Engine.Touch.BoxCollider>();
    }

    [Fact]
    public void DraggingMovesTheContentAndPressesNoRow()
    {
        var clicks = new List<string>();
        AddRows(10, clicks);
        _screen.Tap(0, 100);
        Assert.Equal(["Row0"], clicks);

        _screen.Press(0, 0);
        for (int y = 10; y <= 150; y += 10)
        {
            _screen.Move(0, y);
        }

        Assert.Equal(-150, _scroll.Offset.Y);
        Assert.Equal(150, _node.Position.Y);
        // The clip centre belongs to the moving node, so it must go down by 150 as the node goes
        // up by 150.
        Assert.Equal((0, 150), (_panel.ClipCenter.Y + _node.Position.Y, -_panel.ClipCenter.Y));

        _screen.Release(0, 150);
        _screen.Tick(5);
        Assert.True(_scroll.Offset.Y < -180, "it glides on");
        float stopped = _scroll.Offset.Y;
        // This tap lands while the content glides. It has to stop the list and must not count as a
        // press on a row.
        _screen.Tap(0, 100);
        Assert.Equal(["Row0"], clicks);
        Assert.InRange(_scroll.Offset.Y, stopped - 20, stopped);
    }

    [Fact]
    public void BeyondItsEndsTheContentResistsAndSpringsBack()
    {
        AddRows(10);
        Drag(-200);
        // A pull of 200 past the start moves the content by less than that, and after the release
        // it returns to 0.
        Assert.InRange(_scroll.Offset.Y, 50, 150);
        _screen.Release(0, -200);
        _screen.Tick(60);
        Assert.Equal(0, _scroll.Offset.Y);

        _screen.Wheel(0, 0, -100);
        _screen.Tick(200);
        // Ten rows are 1000 high and the window shows 300, so the end lies at -700. Without the
        // last row it is -600.
        Assert.Equal(-700, _scroll.Offset.Y);

        // When rows go, the end comes nearer.
        _node.Find("Row9")!.Destroy();
        _screen.Tick(60);
        Assert.Equal(-600, _scroll.Offset.Y);
        _scroll.Reset();
        Assert.Equal(Vector3.Zero, _node.Position);
    }

    [Fact]
    public void ALockedListAndOneThatFitsStayWhereTheyAre()
    {
        AddRows(3);
        Drag(100);
        Assert.Equal(0, _scroll.Offset.Y);
        _screen.Release(0, 100);

        // Ten more rows make the content too high for the window, so now the lock alone holds it
        // still.
        AddRows(10);
        _scroll.Locked = true;
        Drag(100);
        Assert.Equal(0, _scroll.Offset.Y);
    }

    [Fact]
    public void HundredsOfRowsShareAFewObjects()
    {
        Node row = _screen.Box("Row", y: 100, parent: _node);
        row.Add<Button>();
        var list = _node.Add<ScrollList>();
        list.Row = row;
        int filled = 0;
        list.Show(300, (node, index) =>
        {
            filled++;
            node.Get<Sprite>()!.Picture = $"{index}";
        });
        // The window shows three rows at once, and the few more objects are reused as the list
        // moves.
        Assert.InRange(_node.Children.Count, 4, 8);
        Assert.Equal("0", PictureAt(100));

        _scroll.Offset = new Vector2(0, -20_000);
        _screen.Tick();
        // Rows are 100 high, so an offset of -20,000 brings row 200 to the top.
        Assert.Equal(("200", "201", "202"), (PictureAt(100), PictureAt(0), PictureAt(-100)));
        int before = filled;
        _screen.Tick(10);
        // Ticks without scrolling must not fill rows again.
        Assert.Equal(before, filled);

        _scroll.Offset = new Vector2(0, -40_000);
        _screen.Tick(100);
        // The offset lies beyond the end at 30,000 - 300 = 29,700, so the list springs back until
        // row 299 is the lowest.
        Assert.Equal("299", PictureAt(-100));

        list.Show(2, (node, index) => node.Get<Sprite>()!.Picture = $"new {index}");
        _scroll.Reset();
        _screen.Tick();
        // Two entries leave the third place empty, and no old row may remain there.
        Assert.Equal(("new 0", "new 1", null), (PictureAt(100), PictureAt(0), PictureAt(-100)));
    }

    private void AddRows(int count, List<string>? clicks = null)
    {
        for (int i = 0; i < count; i++)
        {
            string name = $"Row{i}";
            _screen.Box(name, y: 100 - (100 * i), parent: _node).Add<Button>().OnClick = () => clicks?.Add(name);
        }
    }

    /// <summary>
    /// Moves in ten steps from the middle and leaves the finger down, so a caller that wants to see
    /// the release must do it.
    /// </summary>
    private void Drag(float to)
    {
        _screen.Press(0, 0);
        for (int i = 1; i <= 10; i++)
        {
            _screen.Move(0, to * i / 10);
        }
    }

    /// <summary>
    /// Turns a height above the middle into a point counted from the top left: y 100 becomes 568 -
    /// 100 = 468. The result is null if nothing is hit or the node hit has no sprite.
    /// </summary>
    private string? PictureAt(float y) =>
        _screen.Touches.Under(new Vector2(320, 568 - y))?.Collider.Node.Get<Sprite>()?.Picture;
}
