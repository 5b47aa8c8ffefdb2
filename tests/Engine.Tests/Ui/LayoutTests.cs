/*
 * Checks how nodes find their place and size from the screen, from a parent or from their
 * siblings. The tests build a small tree under the root of one TouchScreen, tick it so that
 * sticks, covers and fits can work, and compare positions with numbers worked out by hand. Units
 * have their origin at the middle of the screen with y upwards, and a window scaled by 0.5 needs
 * twice the units for the same room. Some checks leave out the tick on purpose, because a resize
 * has to take effect by itself.
 */
using System.Numerics;
using Engine.Scenes;
using Engine.Tests.Touch;
using Engine.Ui;

namespace Engine.Tests.Ui;

public sealed class LayoutTests
{
    private readonly TouchScreen _screen = new();

    [Fact]
    public void AnchorsAndWhatSticksToTheScreenFollowItsSize()
    {
        Node corner = _screen.Root.Get<UiRoot>()!.Anchor(Pivot.TopRight);
        // The screen starts 640 by 1136 units large, so its top right corner lies half of that
        // from the middle.
        Assert.Equal(("TopRightAnchor", new Vector3(320, 568, 0)), (corner.Name, corner.Position));

        Node window = corner.AddChild("Window");
        window.Scale = new Vector3(0.5f);
        Node back = _screen.Box("Back", parent: window);
        // The width is counted in the units of the half-size window: 640 / 0.5 = 1280. The bottom
        // gap of 20 becomes 10 on the screen and half the height of 100 becomes 25, hence -568 +
        // 10 + 25.
        Stick(back, stick => (stick.To, stick.Left, stick.Right, stick.Bottom) = (StickTo.Screen, 0, 0, 20));
        _screen.Tick();
        Assert.Equal((1280f, 100f), (back.Get<Sprite>()!.Width, back.Get<Sprite>()!.Height));
        Assert.Equal(new Vector2(0, -568 + 10 + 25), Place(back));

        window.Active = false;
        // 1280 by 800 pixels give 1536 by 960 units. The window is hidden and no tick follows, yet
        // the width must already be 1536 / 0.5 = 3072, so that nothing is out of place when the
        // window shows again.
        _screen.Scene.Services.Screen.Resize(1280, 800);
        Assert.Equal(new Vector3(768, 480, 0), corner.Position);
        Assert.Equal((3072f, new Vector2(0, -445)), (back.Get<Sprite>()!.Width, Place(back)));

        // The limit is in the node's own units, before the window's scale: 2000 is less than the
        // 3072 that the screen would give.
        back.Get<Stick>()!.MostWidth = 2000;
        window.Active = true;
        _screen.Tick();
        Assert.Equal((2000f, new Vector2(0, -445)), (back.Get<Sprite>()!.Width, Place(back)));
    }

    [Fact]
    public void SceneryCoversAnyScreenAndWhatIsTooWideShrinks()
    {
        Node window = _screen.Root.Get<UiRoot>()!.Anchor(Pivot.Center).AddChild("Window");
        window.Scale = new Vector3(0.5f);
        Node scenery = _screen.Box("Scenery", parent: window, size: 100);
        scenery.Get<Sprite>()!.Pivot = Pivot.Bottom;
        scenery.Add<Cover>();
        Node name = window.AddChild("Name");
        name.Add<Fit>().Width = 2560;
        _screen.Tick();
        // The height decides here: 1136 / 0.5 / 100 = 22.72, more than the 12.8 the width needs.
        // The name has 1280 units of room for its 2560 and so shrinks to 0.5.
        Assert.Equal((new Vector3(0, -1136, 0), 22.72f, 0.5f), (scenery.Position, scenery.Scale.X, name.Scale.X));

        _screen.Scene.Services.Screen.Resize(1280, 800);
        _screen.Tick();
        // Now the width decides, 3072 / 100 = 30.72, and the name has room enough to return to
        // full size. The pivot stays on the lower edge, at -480 / 0.5.
        Assert.Equal((new Vector3(0, -960, 0), 30.72f, 1), (scenery.Position, scenery.Scale.X, name.Scale.X));

        scenery.Get<Cover>()!.Head = 75;
        _screen.Tick();
        // The point 75 units above the pivot comes to the upper edge of the screen: -1344 + 75 *
        // 30.72 = 960.
        Assert.Equal(-960 - (75 * 30.72f) + 1920, scenery.Position.Y, tolerance: 0.01f);

        // Half of it is cut off on a tall screen. There its left end comes into view, half as large again.
        scenery.Get<Cover>()!.Turn = 1;
        _screen.Tick();
        Assert.Equal((0, 30.72f), (scenery.Position.X, scenery.Scale.X));
        _screen.Scene.Services.Screen.Resize(640, 1280);
        _screen.Tick();
        // Covering 2560 units of height takes a scale of 25.6, and half as much again is 38.4. The
        // left end then lies on the screen's left edge, at -320 / 0.5 = -640.
        Assert.Equal((-640 + (50 * 38.4f), 38.4f), (scenery.Position.X, scenery.Scale.X));
    }

    [Fact]
    public void TheNextPictureShowsAllWhereItBelongsOnAScreenOfAnotherSize()
    {
        Node corner = _screen.Root.Get<UiRoot>()!.Anchor(Pivot.TopRight);
        Node scenery = _screen.Box("Scenery", size: 100);
        scenery.Add<Cover>();
        _screen.Tick();

        _screen.Scene.Services.Screen.Resize(1280, 800);
        // No tick comes between the resize and this check. What is drawn at blend 0 must equal the
        // new place already, or a picture would show the old layout.
        Assert.Equal((corner.World, scenery.World), (corner.Drawn(frame: 1, blend: 0), scenery.Drawn(frame: 1, blend: 0)));
    }

    [Fact]
    public void WhatSticksToItsParentFollowsItsSizeAndIsCarriedByWhatIsBetween()
    {
        Node board = _screen.Box("Board", x: 50, size: 300);
        Node group = board.AddChild("Group");
        Node badge = _screen.Box("Badge", parent: group, size: 40);
        badge.Get<Sprite>()!.Pivot = Pivot.TopLeft;
        // The group between has no size of its own, so the badge measures from the board. Its
        // right edge goes 10 beyond the board's, and its pivot on the left takes off its width of
        // 40.
        Stick(badge, stick => (stick.Right, stick.Top) = (-10, 5));
        _screen.Tick();
        Assert.Equal(new Vector2(50 + 150 + 10 - 40, 145), Place(badge));

        board.Get<Sprite>()!.Width = 500;
        group.Position = new Vector3(0, 7, 0);
        _screen.Tick();
        // The group's shift of 7 is added to 145 and not evened out by the stick.
        Assert.Equal(new Vector2(50 + 250 + 10 - 40, 152), Place(badge));
    }

    [Fact]
    public void AListThatGrowsWithItsFrameStillBeginsAtItsFirstRow()
    {
        Node frame = _screen.Box("Frame", size: 300);
        Node list = frame.AddChild("List");
        var panel = new Panel { Clip = true };
        list.Add(panel);
        var scroll = list.Add<ScrollView>();
        Node row = _screen.Box("Row", y: 100, parent: list);
        _screen.Box("Last", y: -500, parent: list);
        Stick(list, stick => (stick.Left, stick.Right, stick.Top, stick.Bottom) = (0, 0, 0, 0));
        _screen.Tick();
        Assert.Equal((new Vector2(300), new Vector2(0, 100)), (panel.ClipSize, Place(row)));

        frame.Get<Sprite>()!.Height = 400;
        _screen.Tick(50);
        // The window's upper edge rises from 150 to 200, so the first row must rise by the same 50
        // while the offset stays zero.
        Assert.Equal((400f, new Vector2(0, 150), Vector2.Zero), (panel.ClipSize.Y, Place(row), scroll.Offset));
    }

    [Fact]
    public void AGridFillsRowsAndSkipsWhatIsHidden()
    {
        Node node = _screen.Root.AddChild("Grid");
        Node[] cells = [.. Enumerable.Range(0, 5).Select(i => node.AddChild($"Cell{i}"))];
        cells[1].Active = false;
        var grid = new Grid { CellWidth = 100, CellHeight = 60, Columns = 3, Pivot = Pivot.TopLeft };
        node.Add(grid);
        // Adding the grid lays it out without a tick. The hidden cell leaves no gap, so the fourth
        // visible one starts the second row.
        Assert.Equal([new(50, -30), new(150, -30), new(250, -30), new(50, -90)], Places(cells));

        grid.Pivot = Pivot.Bottom;
        cells[1].Active = true;
        grid.Reposition();
        // Two rows of 60 stand on the pivot, with centres at 90 and 30. The short last row begins
        // at the left and is not centred.
        Assert.Equal([new(-100, 90), new(0, 90), new(100, 90), new(-100, 30), new(0, 30)], Places(cells));
    }

    [Fact]
    public void ATableGivesEachCellTheRoomItNeeds()
    {
        Node node = _screen.Root.AddChild("Table");
        Node[] cells = [Cell(100), Cell(50), Cell(20), Cell(60)];
        cells[1].Scale = new Vector3(2);
        cells[1].Get<Sprite>()!.Pivot = Pivot.Left;
        var table = new Table { Gap = 10, Pivot = Pivot.Left };
        node.Add(table);
        // The second cell is 50 * 2 = 100 wide and placed by its left edge: 100 + 10 = 110. The
        // third follows at 110 + 100 + 10 + 10 = 230.
        Assert.Equal([new(50, 0), new(110, 0), new(230, 0), new(280, 0)], Places(cells));

        cells[1].Active = false;
        table.Columns = 2;
        table.Pivot = Pivot.TopLeft;
        table.Reposition();
        // A column is as wide as its widest cell and a row as high as its highest. The last cell
        // is centred in a column of 100, at -(100 + 10 + 30) = -140.
        Assert.Equal([new(50, -50), new(120, -50), new(50, -140)], Places(cells));

        Node Cell(float size) => _screen.Box("Cell", parent: node, size: size);
    }

    private static void Stick(Node node, Action<Stick> set)
    {
        // The values are set before the node gets the stick, so it is complete when it is added.
        var stick = new Stick();
        set(stick);
        node.Add(stick);
    }

    private static IEnumerable<Vector2> Places(Node[] nodes) =>
        nodes.Where(node => node.Active).Select(node => new Vector2(node.Position.X, node.Position.Y));

    /// <summary>
    /// Rounding keeps small float errors of scaled parents from failing an exact comparison.
    /// </summary>
    private static Vector2 Place(Node node) => new(MathF.Round(node.WorldPosition.X, 2), MathF.Round(node.WorldPosition.Y, 2));
}
