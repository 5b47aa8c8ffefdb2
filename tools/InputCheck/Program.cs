using System.Diagnostics;
using Engine.Device;
using Tools.InputCheck;

const int Rounds = 10;

// That of the virtual screen.
const string WholeScreen = "1920x1920";

const string OwnSize = "360x640";

// What xdotool does between two pictures, and what must come of it.
(string Deed, string Events)[] steps =
[
    ("click 1", "Press 0, Release 0"),
    ("click 2", "Press 2, Release 2"),
    ("click 3", "Press 1, Release 1"),
    ("mousedown 1", "Press 0"),
    ("mouseup 1 mousedown 1", "Release 0, Press 0"),
    ("mouseup 1", "Release 0"),
    ("mousedown 1 mousemove_relative 60 5", "Press 0"),
    ("mousemove_relative 10 0 mouseup 1", "Release 0 at 70 5"),
    ("mousemove_relative -- -40 -5 mousedown 1 mousemove_relative -- -30 0", "Press 0 at 30 0"),
    ("mouseup 1", "Release 0"),
    ("mousedown 1 mousemove_relative 60 5 mouseup 1", "Press 0, Release 0 at 60 5"),
    ("click 1 mousemove_relative -- -60 -5", "Press 0 at 60 5, Release 0 at 60 5"),
    ("click 4", "Wheel 1"),
    ("key Escape", "KeyDown Escape, KeyUp Escape"),
    ("key Escape Escape", "KeyDown Escape, KeyUp Escape, KeyDown Escape, KeyUp Escape"),
    ("keydown Escape", "KeyDown Escape"),
    ("keyup Escape", "KeyUp Escape"),
    ("key ctrl+v", "KeyDown Control+V, KeyUp V"),
    ("key v", "KeyDown V, Text v, KeyUp V"),
    ("keydown shift+Left", "KeyDown Shift+Left"),
    ("key Home keyup shift", "KeyDown Shift+Home, KeyUp Home"),
    ("keyup Left", "KeyUp Left"),

    // These fill the screen and come back, and are no Enter for the game.
    ("key alt+Return F11 Escape", "KeyDown Escape, KeyUp Escape"),
    ("key h i Return", "Text h, Text i, KeyDown Enter, KeyUp Enter"),
];

using (var window = new WatchedWindow())
{
    if (window.Clipboard is not "")
    {
        return Fail("An empty clipboard doesn't give an empty text.");
    }

    for (int round = 0; round < Rounds; round++)
    {
        if (FindWrong(window, steps) is { } wrong)
        {
            return Fail(wrong);
        }
    }

    if (window.SizeAfter("key F11", WholeScreen) != WholeScreen || window.SizeAfter("key F11", OwnSize) != OwnSize)
    {
        return Fail("F11 doesn't fill a screen without a desktop, or doesn't give it back.");
    }
}

Console.WriteLine($"All of {Rounds * steps.Length} quick clicks and keys have arrived.");

// What a player may choose in a desktop's settings, with the keys that are Control and Alt then: by their places, as X counts them.
(string Choice, int Control, int Alt)[] keyboards = [("ctrl:swap_lalt_lctl", 64, 37), ("ctrl:swapcaps", 66, 64), ("", 37, 64)];
using (var window = new WatchedWindow())
{
    foreach ((string choice, int control, int alt) in keyboards)
    {
        WatchedWindow.Call("setxkbmap", $"-option -option \"{choice}\"");
        (string Deed, string Events)[] pastes =
        [
            ($"key {control}+v", "KeyDown Control+V, KeyUp V"),
            ($"keydown {control} key v", "KeyDown Control+V, KeyUp V"),
            ("key v", "KeyDown Control+V, KeyUp V"),
            ($"keyup {control} key h", "Text h"),
            ($"keydown {alt} key v", "KeyDown V, KeyUp V"),
            ($"keyup {alt} key v", "KeyDown V, Text v, KeyUp V"),
        ];
        if (FindWrong(window, pastes) is { } wrong)
        {
            return Fail($"With the keyboard's option \"{choice}\", {wrong}");
        }
    }
}

// A desktop keeps the end of its own shortcuts to itself.
(string Deed, string Events)[] shortcuts =
[
    ("keydown alt key Tab keyup alt key Return", "KeyDown Enter, KeyUp Enter"),
    ("keydown ctrl key Tab keyup ctrl key v", "KeyDown V, Text v, KeyUp V"),
    ("key ctrl+v", "KeyDown Control+V, KeyUp V"),
];

// This one also keeps 40 pixels for its bar.
(WindowPlace Place, string Size)[] windows = [(new(100, 100, 600, 500), "600x500"), (new(100, 100, 600, 500, Maximised: true), "1920x1880")];
using Process desktop = Process.Start("openbox", ["--config-file", Path.GetFullPath("tools/InputCheck/desktop.xml")]);
try
{
    foreach ((WindowPlace place, string size) in windows)
    {
        using var window = new WatchedWindow(place);
        string sizes = string.Join(", ", window.SizeAfter("key shift", size), window.SizeAfter("key F11", WholeScreen), window.SizeAfter("key F11", size));
        if (sizes != $"{size}, {WholeScreen}, {size}")
        {
            return Fail($"F11 and F11 again: expected \"{size}, {WholeScreen}, {size}\", but got \"{sizes}\".");
        }

        if (FindWrong(window, shortcuts) is { } wrong)
        {
            return Fail(wrong);
        }
    }

    if (FindLostWindow() is { } lost)
    {
        return Fail(lost);
    }
}
finally
{
    desktop.Kill();
}

Console.WriteLine("F11 fills the whole screen, and gives it back. After its shortcuts each key is only itself, and no window is lost with its monitor.");
return 0;

// The monitor becomes smaller while the window is maximised, and the place to which it goes back is out of sight then.
static string? FindLostWindow()
{
    using var window = new WatchedWindow(new(1500, 1500, 300, 300, Maximised: true));
    window.SizeAfter("key shift", "1920x1880");
    WatchedWindow.Call("xrandr", "--newmode small 100 1280 1281 1282 1283 1024 1025 1026 1027");
    WatchedWindow.Call("xrandr", "--addmode screen small");
    WatchedWindow.Call("xrandr", "--output screen --mode small");
    window.SizeAfter("key shift", "1280x984");
    WindowPlace inTheMiddle = new(490, 362, 300, 300);
    WindowPlace place = window.PlaceAfter("key alt+F10", inTheMiddle);
    return place == inTheMiddle ? null : $"On a smaller monitor a window that was maximised goes back to {place}.";
}

static string? FindWrong(WatchedWindow window, (string Deed, string Events)[] steps)
{
    foreach ((string deed, string expected) in steps)
    {
        string events = string.Join(", ", window.Do(deed, expected.Split(',').Length));
        if (events != expected)
        {
            return $"xdotool {deed}: expected \"{expected}\", but got \"{events}\".";
        }
    }

    return null;
}

static int Fail(string why)
{
    Console.Error.WriteLine(why);
    return 1;
}
