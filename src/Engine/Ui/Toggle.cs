using Engine.Motion;
using Engine.Scenes;
using Engine.Touch;
using Foundation;

namespace Engine.Ui;

/// <summary>A switch that a finger turns on and off.</summary>
public sealed class Toggle : Component, ITouchTarget
{
    private bool _value;

    /// <summary>
    /// Shows that the switch is on. If it or something below it has tweens, they play forward when the
    /// switch goes on and backward when it goes off; else it is shown and hidden.
    /// </summary>
    public Node? Mark { get; set; }

    /// <summary>Of the switches with the same group, one at most is on, and a finger can't turn it off.</summary>
    public Node? Group { get; set; }

    /// <summary>Setting another value calls <see cref="OnChange"/>.</summary>
    public bool Value
    {
        get => _value;
        set => Change(value, silently: false);
    }

    /// <summary>Called for a real change only, and never while the handler of another switch runs.</summary>
    public Action<Toggle>? OnChange { get; set; }

    public void SetSilently(bool value) => Change(value, silently: true);

    void ITouchTarget.OnClick()
    {
        if (!_value || !Group.Exists())
        {
            Value = !_value;
        }
    }

    protected override void OnCreate() => ShowMark(atOnce: true);

    private void Change(bool value, bool silently)
    {
        if (_value == value)
        {
            return;
        }

        _value = value;
        if (Node is null)
        {
            return;
        }

        ShowMark(atOnce: !Running);
        if (value && Group.Exists())
        {
            SwitchOthersOff(Group, silently);
        }

        if (!silently)
        {
            Tell();
        }
    }

    private void SwitchOthersOff(Node group, bool silently)
    {
        foreach (Toggle toggle in group.AllBelow<Toggle>())
        {
            if (toggle != this && toggle.Group == group)
            {
                toggle.Change(value: false, silently);
            }
        }
    }

    private void ShowMark(bool atOnce)
    {
        if (!Mark.Exists())
        {
            return;
        }

        List<Tween> tweens = Mark.AllBelow<Tween>();
        if (tweens.Count == 0)
        {
            Mark.Active = _value;
        }

        foreach (Tween tween in tweens)
        {
            if (!atOnce)
            {
                tween.Play(forward: _value);
            }
            else if (_value)
            {
                tween.StopAtEnd();
            }
            else
            {
                tween.StopAtStart();
            }
        }
    }

    private void Tell()
    {
        if (OnChange is { } handler && Scene.ChangingToggle is null)
        {
            Scene.ChangingToggle = this;
            Guard.Run($"the switch {Node}", () => handler(this));
            Scene.ChangingToggle = null;
        }
    }
}
