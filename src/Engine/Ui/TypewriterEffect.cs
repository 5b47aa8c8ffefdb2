using Engine.Scenes;

namespace Engine.Ui;

/// <summary>Lets the text of a label appear letter by letter, with a rest after each sentence.</summary>
public sealed class TypewriterEffect : Component
{
    private const string SentenceEnds = "\n!.?";
    private const int SentenceRest = 4;

    private Label? _label;

    [NotCopied]
    private string _text = "";

    [NotCopied]
    private int _offset;

    [NotCopied]
    private double _nextCharacter;

    public override TickPhase Phase => TickPhase.Behaviour;

    /// <summary>Else the one on the same object.</summary>
    public Label? Label
    {
        get => _label.Exists() ? _label : Node?.Get<Label>();
        set => _label = value;
    }

    /// <summary>At most one appears in a tick.</summary>
    public int CharsPerSecond { get; set; } = 320;

    /// <summary>Called once, when all is written.</summary>
    public Action? CallWhenFinished { get; set; }

    public void Play(string text, Action? finished)
    {
        if (Label is { } label)
        {
            label.Text = text;
        }

        CallWhenFinished = finished;
        Restart();
    }

    /// <summary>Writes the label's present text once more from its first letter.</summary>
    public void Restart()
    {
        _text = Label?.Text ?? "";
        _offset = 0;
        Show();
        Enabled = true;
    }

    /// <summary>Nobody is told of the end.</summary>
    public void Clear() => CallWhenFinished = null;

    public void ImmediatelyCompleteAnime()
    {
        _offset = _text.Length;
        Show();
    }

    protected override void OnTick()
    {
        if (_offset >= _text.Length)
        {
            Enabled = false;
            Action? finished = CallWhenFinished;
            CallWhenFinished = null;
            finished?.Invoke();
            return;
        }

        double now = Scene.Clock.TickTime;
        if (_nextCharacter >= now)
        {
            return;
        }

        double rest = 1.0 / Math.Max(1, CharsPerSecond);
        char character = _text[_offset];
        _nextCharacter = now + (SentenceEnds.Contains(character) ? rest * SentenceRest : rest);
        int markEnd = character == '[' ? _text.IndexOf(']', _offset) : -1;
        _offset = (markEnd < 0 ? _offset : markEnd) + 1;
        Show();
    }

    private void Show()
    {
        if (Label is { } label)
        {
            label.Shown = _offset < _text.Length ? _offset : -1;
        }
    }
}
