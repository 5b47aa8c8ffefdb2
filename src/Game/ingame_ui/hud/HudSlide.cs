using System.Numerics;
using Engine.Motion;
using Engine.Scenes;

namespace Game.IngameUi;

/// <summary>Brings its object in and takes it away with the tweens of place and alpha that it has. Once away, it is switched off.</summary>
public sealed class HudSlide : Component
{
    /// <summary>It leaves in this part of the time in which it came.</summary>
    private const float Haste = 0.6f;

    [NotCopied]
    private Tween[] _tweens = [];

    /// <summary>It is there, or on its way there.</summary>
    public bool IsIn { get; private set; } = true;

    public bool IsMoving => Node.ActiveInTree && _tweens[0].Enabled;

    /// <summary>How long it takes to come.</summary>
    public float Seconds { get; private set; }

    /// <summary>Turns round wherever it is.</summary>
    public void Show(bool shown)
    {
        if (shown == IsIn)
        {
            return;
        }

        if (!shown && !Node.ActiveInTree)
        {
            HideAtOnce();
            return;
        }

        IsIn = shown;
        Node.Active = true;
        foreach (Tween tween in _tweens)
        {
            tween.Duration = shown ? Seconds : Seconds * Haste;
            tween.Play(shown);
        }
    }

    public void HideAtOnce()
    {
        IsIn = Node.Active = false;
        foreach (Tween tween in _tweens)
        {
            tween.StopAtStart();
        }
    }

    /// <summary>Gives it another way, and keeps one that has arrived at its end.</summary>
    public void SetWay(Vector3 from, Vector3 to)
    {
        TweenPosition way = Node.Get<TweenPosition>()!;
        way.From = from;
        way.To = to;
        if (!way.Enabled)
        {
            Node.Position = IsIn ? to : from;
        }
    }

    protected override void OnCreate()
    {
        _tweens = [.. Node.Components.OfType<Tween>().Where(static tween => tween is TweenPosition or TweenAlpha)];
        Seconds = _tweens[0].Duration;
        _tweens[^1].Finished.Add(() => Node.Active = IsIn);
    }
}
