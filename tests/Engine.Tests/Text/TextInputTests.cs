/*
 * Drives a TextInput through a simulated screen: taps give it the keyboard, and Type and Press
 * send text and keys. Both helpers run a tick per event, so the field has dealt with one before
 * the next arrives. The label gets a fixed size and font size because the finger test aims at
 * places between its letters.
 */
using System.Text;
using Engine.Device;
using Engine.Scenes;
using Engine.Tests.Touch;
using Engine.Ui;

namespace Engine.Tests.Text;

public sealed class TextInputTests
{
    private readonly TouchScreen _screen = new();
    private readonly TextInput _input;

    public TextInputTests()
    {
        Node box = _screen.Box("Name");
        Label label = box.AddChild("Text").Add<Label>();
        label.FontSize = 10;
        label.Width = 100;
        label.Height = 10;
        _input = box.Add<TextInput>();
    }

    private string Clipboard => _screen.Scene.Services.Input.Clipboard;

    [Fact]
    public void ItTakesWhatIsTypedFromAPressUntilEnterEscapeOrAPressElsewhere()
    {
        // Only b and d come while the field has the keyboard. The other letters follow no press
        // yet, Enter, a press elsewhere and Escape, in that order.
        Type("a");
        _screen.Tap(0, 0);
        Type("b");
        Press(Key.Enter);
        Type("c");
        _screen.Tap(0, 0);
        Type("d");
        _screen.Tap(200, 200);
        Type("e");
        _screen.Tap(0, 0);
        Press(Key.Escape);
        _screen.Do(new InputEvent(InputKind.KeyUp) { Key = Key.Escape });
        Type("f");

        Assert.Equal("bd", _input.Value);
        Assert.False(_input.HasKeyboard);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheBackKeyLeavesAFieldThatWasOfferedTogetherWithItsWindow(bool isOffered)
    {
        // With Focus called before the tap, Escape also counts as the back key once it is
        // released. Without it, Escape only ends the writing.
        if (isOffered)
        {
            _input.Focus();
        }

        _screen.Tap(0, 0);
        Type("a");
        Press(Key.Escape);
        _screen.Do(new InputEvent(InputKind.KeyUp) { Key = Key.Escape });
        Assert.Equal((false, isOffered), (_input.HasKeyboard, _screen.Touches.BackKey));
    }

    [Fact]
    public void KeysMoveSelectAndDelete()
    {
        _screen.Tap(0, 0);
        Type("hello");
        // The steps give ello, Jello, Jell, then the last l is selected and replaced, which leaves
        // Jely!.
        Press(Key.Home);
        Press(Key.Delete);
        Type("J");
        Press(Key.End);
        Press(Key.Backspace);
        Press(Key.Left, shift: true);
        Type("y!");
        Assert.Equal("Jely!", _input.Value);

        // Three code points that form one visible letter, so a single Backspace has to remove them
        // together.
        _input.Value = "กี่";
        Press(Key.Backspace);
        Assert.Equal("", _input.Value);
    }

    [Fact]
    public void ItCutsCopiesAndPastesNoMoreThanItMayHold()
    {
        _screen.Tap(0, 0);
        _input.MaxLength = 6;
        Type("abc");
        Press(Key.A, control: true);
        Press(Key.X, control: true);
        Assert.Equal(("", "abc"), (_input.Value, Clipboard));

        // The line break is dropped and the rest is cut at six characters, which leaves onetwo.
        _screen.Scene.Services.Input.Clipboard = "one\ntwo three";
        Press(Key.V, control: true);
        Assert.Equal("onetwo", _input.Value);

        Press(Key.Backspace);
        // Five characters are left and the emoji takes two UTF-16 units, seven in all, so it is
        // refused whole rather than split.
        Type("😀");
        Assert.Equal("onetw", _input.Value);
    }

    [Fact]
    public void AFailingHandlerLosesNothingThatWasTypedInTheSameTick()
    {
        _screen.Tap(0, 0);
        _input.OnChange = _ => throw new InvalidOperationException("a test's own failure");
        // Goes to the queue directly because Do runs a tick after each event, and here both
        // letters must wait for the same tick.
        var hand = (InputQueue)_screen.Scene.Services.Input;
        hand.Add(new InputEvent(InputKind.Text) { Text = new Rune('a') });
        hand.Add(new InputEvent(InputKind.Text) { Text = new Rune('b') });
        _screen.Tick();

        Assert.Equal("ab", _input.Value);
    }

    [Fact]
    public void AFingerSetsTheCursorAndSelects()
    {
        _input.Value = "abcd";
        _screen.Tap(-1, 0);
        Type("-");
        Assert.Equal("ab-cd", _input.Value);

        // Dragging from left of the text to between c and d selects ab-c, which x then replaces.
        _screen.Press(-40, 0);
        _screen.Move(8, 0);
        _screen.Release(8, 0);
        Type("x");
        Assert.Equal("xd", _input.Value);
    }

    [Fact]
    public void OnlyWhatThePlayerChangesIsTold()
    {
        var told = new List<string>();
        _input.OnChange = told.Add;
        _input.Value = "a";
        _screen.Tap(0, 0);
        Type("[ff0000]");
        Press(Key.Delete);

        // Eight typed characters make eight calls. Setting Value from code tells nothing, and
        // neither does Delete at the end of the text.
        Assert.Equal(8, told.Count);
        Assert.Equal("a[ff0000]", told[^1]);
        Assert.Equal("a[ff0000]".Length, _input.Label!.Quads.Count);
    }

    private void Type(string text)
    {
        foreach (Rune rune in text.EnumerateRunes())
        {
            _screen.Do(new InputEvent(InputKind.Text) { Text = rune });
        }
    }

    private void Press(Key key, bool shift = false, bool control = false) =>
        _screen.Do(new InputEvent(InputKind.KeyDown) { Key = key, Shift = shift, Control = control });
}
