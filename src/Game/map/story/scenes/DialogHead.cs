using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;

namespace Game.Map;

/// <summary>The speaker at one side of a scene: slides in and out, and steps forward to speak.</summary>
internal sealed class DialogHead(Node scene, string side, Action<double, Action> after)
{
    private const double SlideTime = 0.2;

    private readonly Tween _slide = scene.Find<Tween>($"ShowHide{side}Node")!;
    private readonly ClipPlayer _clips = scene.Find<ClipPlayer>($"{side}Head")!;
    private string _head = DialogData.None;
    private bool _speaks;

    public Sprite Sprite { get; } = scene.Find<Sprite>($"{side}Head")!;

    /// <summary>It has stayed for the last line, and begun or ceased to speak.</summary>
    public bool HasTurned { get; private set; }

    public void Reset()
    {
        _head = DialogData.None;
        _speaks = false;
        _slide.StopAtStart();
    }

    public void Leave() => _slide.PlayBackward();

    /// <summary>Seconds until the head is in its place.</summary>
    public double Show(string head, bool speaks)
    {
        string before = _head;
        bool spoke = _speaks;
        _head = head;
        _speaks = speaks;
        HasTurned = head == before && speaks != spoke;
        if (head == before)
        {
            if (HasTurned)
            {
                _clips.Play(ClipTo(speaks));
            }

            return 0;
        }

        if (before == DialogData.None)
        {
            Enter();
            return SlideTime;
        }

        Leave();
        if (head == DialogData.None)
        {
            return SlideTime;
        }

        after(SlideTime, Enter);
        return 2 * SlideTime;
    }

    private string ClipTo(bool speaks) => speaks ? $"{side}HeadActive" : $"{side}HeadDeActive";

    private void Enter()
    {
        Sprite.Picture = _head;
        _clips.Stop();
        _clips.ShowStart(ClipTo(!_speaks));
        _slide.PlayForward();
    }
}
