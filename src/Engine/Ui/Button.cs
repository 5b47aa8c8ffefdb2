using Engine.Scenes;
using Engine.Templates;
using Engine.Touch;

namespace Engine.Ui;

/// <summary>
/// Something to press, on an object with a <see cref="BoxCollider"/>. Switched off it does nothing but still
/// lies in front of what is behind it; whether it also looks so is up to <see cref="Grey"/>.
/// </summary>
public sealed class Button : Component, ITouchTarget
{
    /// <summary>A press is seen for this long, however fast the finger was.</summary>
    private const int ShortestPress = 4;

    private const int RiseTicks = 12;

    private const float LightTicks = 5;

    /// <summary>What has nothing to sink onto shrinks by this part.</summary>
    private const float Shrink = 0.08f;

    private Sprite? _target;
    private bool _grey;

    [NotCopied]
    private bool _down;

    [NotCopied]
    private bool _moves;

    [NotCopied]
    private bool _pointed;

    [NotCopied]
    private float _light;

    [NotCopied]
    private long _pressedAt;

    [NotCopied]
    private long _risesSince;

    public override TickPhase Phase => TickPhase.Behaviour;

    /// <summary>The sprite that shows the button: the first one on the object or below, if none is named.</summary>
    public Sprite? Target
    {
        get => _target.Exists() ? _target : Node?.GetBelow<Sprite>();
        set => _target = value;
    }

    /// <summary>Takes the colour from the whole button, as for what can't be had now.</summary>
    public bool Grey
    {
        get => _grey;
        set
        {
            _grey = value;
            ShowGrey();
        }
    }

    /// <summary>The one that its window is there for. Never one that costs coins or money, since the Enter key presses it.</summary>
    public bool Main { get; set; }

    [Names(ContentKind.Sound)]
    public string Sound { get; set; } = "";

    /// <inheritdoc cref="ITouchTarget.LeadsOn"/>
    public bool LeadsOn { get; set; }

    /// <inheritdoc cref="ITouchTarget.Closes"/>
    public bool Closes { get; set; }

    /// <summary>What a click does. Setting it replaces what was set before.</summary>
    public Action? OnClick { get; set; }

    /// <summary>For those who want to know of a click beside what it does.</summary>
    public event Action? Clicked;

    /// <summary>Switches it on or off, and lets it look so.</summary>
    public void SetUsable(bool usable)
    {
        Enabled = usable;
        Grey = !usable;
    }

    /// <summary>All that a click with a finger does.</summary>
    public void Click()
    {
        Scene.Services.Sounds?.PlaySound(Sound);
        try
        {
            OnClick?.Invoke();
        }
        finally
        {
            Clicked?.Invoke();
        }
    }

    void ITouchTarget.OnPress(bool pressed) => SetDown(pressed);

    void ITouchTarget.OnOver(bool over) => SetDown(over);

    void ITouchTarget.OnPoint(bool pointed) => _pointed = pointed;

    void ITouchTarget.OnClick() => Click();

    protected override void OnCreate()
    {
        if (_grey)
        {
            ShowGrey();
        }
    }

    protected override void OnTick()
    {
        Shine();
        if (!_moves)
        {
            return;
        }

        long now = Scene.Clock.Tick;
        if (_down || now - _pressedAt < ShortestPress)
        {
            _risesSince = now;
            return;
        }

        // Comes up fast, a little too far, and settles.
        float way = (now - _risesSince) / (float)RiseTicks;
        _moves = way < 1;
        Sink(_moves ? MathF.Cos(way * MathF.PI * 1.5f) * (1 - way) * (1 - way) : 0);
    }

    protected override void OnDisable()
    {
        _down = _pointed = false;
        if (_light > 0)
        {
            SetLight(0);
        }

        if (_moves)
        {
            _moves = false;
            Sink(0);
        }
    }

    private void Shine()
    {
        float light = _pointed ? 1 : 0;
        if (light != _light)
        {
            SetLight(_light + Math.Clamp(light - _light, -1 / LightTicks, 1 / LightTicks));
        }
    }

    private void SetLight(float light)
    {
        _light = light;
        Target?.Light = light;
    }

    private void SetDown(bool down)
    {
        _down = down;
        if (down)
        {
            _moves = true;
            _pressedAt = Scene.Clock.Tick;
            Sink(1);
        }
    }

    /// <param name="depth">0 is at rest, 1 is pressed.</param>
    private void Sink(float depth)
    {
        Sprite? target = Target;
        if (target is { Thickness: > 0 })
        {
            target.Sunk = depth;
            Node.Displace(-target.SunkBy, 1);
        }
        else
        {
            Node.Displace(0, 1 - (depth * Shrink));
        }
    }

    private void ShowGrey()
    {
        if (Node is null)
        {
            return;
        }

        foreach (Widget widget in Node.AllBelow<Widget>())
        {
            widget.Grey = _grey;
        }
    }
}
