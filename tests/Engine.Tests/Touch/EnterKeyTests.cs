/*
 * Sends Enter key events to a simulated screen and checks which Button gets clicked. The Button
 * helper places a main button that writes its name into _clicked, and Send runs one tick per
 * event. The click comes when the key is released, so Enter sends both halves.
 */
using Engine.Device;
using Engine.Ui;

namespace Engine.Tests.Touch;

public sealed class EnterKeyTests
{
    private const int HalfASecond = 25;

    private readonly TouchScreen _screen = new();
    private readonly List<string> _clicked = [];

    [Fact]
    public void ItPressesTheLargestMainButtonInReachOnceHoweverLongItIsHeld()
    {
        Button("small", 0, 200, 60);
        Button("main", 0, 0, 100);
        // Larger than main but not a main button, so its size must not count.
        Button("other", 0, -200, 140).Main = false;
        // The cover is 190 wide in front of a button of 180 at the same place, which leaves no
        // part of that button in reach.
        _screen.Box("Cover", 200, 0, depth: 5, size: 190);
        Button("covered", 200, 0, 180);

        Send(InputKind.KeyDown);
        // A second KeyDown without a KeyUp stands for a key that is held and repeats.
        Send(InputKind.KeyDown);
        Assert.Empty(_clicked);
        Send(InputKind.KeyUp);

        Assert.Equal(["main"], _clicked);
    }

    [Fact]
    public void OfSeveralAlikeItPressesNone()
    {
        Button("one", 0, 0, 100);
        Button("two", 0, 200, 100);
        Enter();
        Assert.Empty(_clicked);
    }

    [Fact]
    public void WhatSomebodyElseWatchesIsLeftToTheFinger()
    {
        Button("main", 0, 0, 100).Node.Add<TouchProbe>();
        Enter();
        Assert.Empty(_clicked);
    }

    [Fact]
    public void WhoHurriesDoesntPressWhatTheFirstPressHasOpened()
    {
        Button first = Button("first", 0, 0, 100);
        first.Clicked += () =>
        {
            first.Node.Active = false;
            // Opened inside the click, so the Enter that follows at once must not reach it. After
            // the pause it may.
            Button("second", 100, 300, 100);
        };
        Enter();
        Enter();
        Assert.Equal(["first"], _clicked);

        _screen.Tick(HalfASecond);
        Enter();
        Assert.Equal(["first", "second"], _clicked);
    }

    [Fact]
    public void TheEnterThatEndsWritingPressesNothing()
    {
        Button("main", 0, 0, 100);
        TextInput field = _screen.Box("Field", 0, 300).Add<TextInput>();
        _screen.Tap(0, 300);
        Assert.Equal(field, _screen.Touches.Keyboard);

        // The field still has the keyboard when Enter first comes down, so the repeat and the
        // release belong to that same press and must not click main.
        Send(InputKind.KeyDown);
        Send(InputKind.KeyDown);
        Send(InputKind.KeyUp);
        Assert.Null(_screen.Touches.Keyboard);
        Assert.Empty(_clicked);
    }

    private Button Button(string name, float x, float y, float size)
    {
        var button = _screen.Box(name, x, y, size: size).Add<Button>();
        button.Main = true;
        button.OnClick = () => _clicked.Add(name);
        return button;
    }

    private void Enter()
    {
        Send(InputKind.KeyDown);
        Send(InputKind.KeyUp);
    }

    private void Send(InputKind kind) => _screen.Do(new InputEvent(kind) { Key = Key.Enter });
}
