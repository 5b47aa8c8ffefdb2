using System.Globalization;
using System.Numerics;
using Engine.Device;
using Engine.Scenes;
using Engine.Touch;

namespace Engine.Ui;

/// <summary>
/// A line of text that the player writes, on an object with a <see cref="BoxCollider"/>. It has the keyboard
/// from a press until Enter, Escape or a press elsewhere.
/// </summary>
public sealed class TextInput : Component, ITouchTarget, IDragTarget, IKeyTarget
{
    private const int BlinkTicks = 25;

    private string _value = "";
    private Label? _label;

    /// <summary>The selection reaches from here to the cursor.</summary>
    [NotCopied]
    private int _anchor;

    [NotCopied]
    private int _cursor;

    [NotCopied]
    private long _movedAt;

    /// <summary>Its window is there to write in it.</summary>
    [NotCopied]
    private bool _isOffered;

    public override TickPhase Phase => TickPhase.Behaviour;

    /// <summary>Shows the text; else the first label on the object or below.</summary>
    public Label? Label
    {
        get => _label.Exists() ? _label : Node?.GetBelow<Label>();
        set => _label = value;
    }

    /// <summary>Is seen while nothing is written.</summary>
    public Node? Hint { get; set; }

    public string Value
    {
        get => _value;
        set
        {
            _value = value;
            MoveTo(value.Length, selects: false);
            ShowValue();
        }
    }

    /// <summary>In characters; 0 for any.</summary>
    public int MaxLength { get; set; }

    /// <summary>A press selects all, for a short value that is replaced rather than mended.</summary>
    public bool SelectsAll { get; set; }

    /// <summary>Called when the player has changed the text.</summary>
    public Action<string>? OnChange { get; set; }

    public bool HasKeyboard => Scene.Touches.Keyboard == this;

    bool IDragTarget.CanDrag => true;

    bool IKeyTarget.SharesBackKey => _isOffered;

    private int Start => Math.Min(_anchor, _cursor);

    private int End => Math.Max(_anchor, _cursor);

    /// <summary>
    /// Takes the keyboard with all selected, so that the first letter typed replaces what stands there. The player hasn't
    /// asked for that, so the back key leaves field and window together.
    /// </summary>
    public void Focus()
    {
        _isOffered = true;
        Scene.Touches.Keyboard = this;
        SelectAll();
    }

    void IKeyTarget.OnKeyboard(bool has) => ShowCursor();

    void IKeyTarget.OnKey(in InputEvent input)
    {
        if (input.Kind == InputKind.Text)
        {
            Write(input.Text.ToString());
        }
        else if (input.Control)
        {
            UseClipboard(input.Key);
        }
        else
        {
            Press(input.Key, input.Shift);
        }
    }

    bool IDragTarget.OnHold(Vector3 at)
    {
        Scene.Touches.Keyboard = this;
        MoveTo(SelectsAll ? 0 : CharacterAt(at), selects: false);
        ((IDragTarget)this).OnDrag(at);
        return true;
    }

    void IDragTarget.OnDrag(Vector3 at) => MoveTo(SelectsAll ? _value.Length : CharacterAt(at), selects: true);

    void IDragTarget.OnLetGo()
    {
    }

    protected override void OnCreate() => ShowValue();

    protected override void OnTick()
    {
        if (HasKeyboard)
        {
            ShowCursor();
        }
    }

    protected override void OnDisable()
    {
        if (HasKeyboard)
        {
            Scene.Touches.Keyboard = null;
        }
    }

    private void SelectAll()
    {
        _anchor = 0;
        MoveTo(_value.Length, selects: true);
    }

    private void UseClipboard(Key key)
    {
        IInputDevice device = Scene.Services.Input;
        switch (key)
        {
            case Key.A:
                SelectAll();
                break;
            case Key.C or Key.X when Start < End:
                device.Clipboard = _value[Start..End];
                if (key == Key.X)
                {
                    Write("");
                }

                break;
            case Key.V:
                Write(string.Concat(device.Clipboard.Where(character => !char.IsControl(character))));
                break;
        }
    }

    private void Press(Key key, bool shift)
    {
        switch (key)
        {
            case Key.Enter:
                Scene.Touches.Keyboard = null;
                break;
            case Key.Left:
                MoveTo(Start < End && !shift ? Start : Before(_cursor), shift);
                break;
            case Key.Right:
                MoveTo(Start < End && !shift ? End : After(_cursor), shift);
                break;
            case Key.Home or Key.Up:
                MoveTo(0, shift);
                break;
            case Key.End or Key.Down:
                MoveTo(_value.Length, shift);
                break;
            case Key.Backspace or Key.Delete:
                if (Start == End)
                {
                    _anchor = key == Key.Delete ? After(_cursor) : Before(_cursor);
                }

                Write("");
                break;
        }
    }

    /// <summary>Puts a text in the place of the selection.</summary>
    private void Write(string text)
    {
        if (MaxLength > 0)
        {
            text = Shorten(text, MaxLength - _value.Length + End - Start);
        }

        string value = string.Concat(_value.AsSpan(0, Start), text, _value.AsSpan(End));
        bool changes = value != _value;
        int cursor = Start + text.Length;
        _value = value;
        MoveTo(cursor, selects: false);
        if (changes)
        {
            ShowValue();
            OnChange?.Invoke(_value);
        }
    }

    /// <summary>Leaves out whole letters, since a part of one would be another letter or none.</summary>
    private static string Shorten(string text, int room)
    {
        int length = 0;
        while (length < text.Length && length + StringInfo.GetNextTextElementLength(text, length) is int next && next <= room)
        {
            length = next;
        }

        return text[..length];
    }

    private void MoveTo(int cursor, bool selects)
    {
        _cursor = cursor;
        if (!selects)
        {
            _anchor = cursor;
        }

        if (Node is not null)
        {
            _movedAt = Scene.Clock.Tick;
            ShowCursor();
        }
    }

    private int CharacterAt(Vector3 world) => Label is { } label ? label.CharacterAt(label.Node.ToLocal(world).X) : 0;

    /// <summary>A letter with its marks is one step.</summary>
    private int After(int place) => place + StringInfo.GetNextTextElementLength(_value, place);

    private int Before(int place)
    {
        int before = 0;
        while (before < place && After(before) < place)
        {
            before = After(before);
        }

        return before;
    }

    private void ShowValue()
    {
        Hint?.Active = _value.Length == 0;
        if (Node is not null && Label is { } label)
        {
            label.Markup = false;
            label.Text = _value;
        }
    }

    private void ShowCursor()
    {
        if (Label is not { } label)
        {
            return;
        }

        TextCursor cursor = label.Node.GetBelow<TextCursor>() ?? label.Node.AddChild("Cursor").Add<TextCursor>();
        cursor.Node.Active = HasKeyboard;
        cursor.Depth = label.Depth;
        cursor.Show(_anchor, _cursor, visible: (Scene.Clock.Tick - _movedAt) / BlinkTicks % 2 == 0);
    }
}
