using Engine.Drawing;
using Engine.Scenes;
using Engine.Ui;
using Foundation;

namespace Game.BoardView;

/// <summary>Draws the lights of a board, all as one widget and smoothly between the ticks.</summary>
public sealed class LightCanvas : Widget
{
    [NotCopied]
    private readonly List<Light> _lights = [];

    private int _now;

    public IReadOnlyList<Light> Lights => _lights;

    /// <param name="start">The board's time at which it begins.</param>
    public void Add(Light light, int start)
    {
        light.Start = start;
        _lights.Insert(_lights.FindLastIndex(other => other.Layer <= light.Layer) + 1, light);
    }

    /// <summary>Each tick, with the board's time.</summary>
    public void Follow(int now)
    {
        if (_lights.Count > 0 && now != _now)
        {
            Moved();
        }

        _now = now;
        for (int i = _lights.Count - 1; i >= 0; i--)
        {
            if (now - _lights[i].Start > _lights[i].Duration + Ticks.Milliseconds)
            {
                _lights.RemoveAt(i);
            }
        }
    }

    public void Clear()
    {
        _lights.Clear();
        Changed();
    }

    protected override void Build(QuadList quads)
    {
        var brush = new Brush(quads, Scene);
        float time = _now - ((1 - Blend) * Ticks.Milliseconds);
        foreach (Light light in _lights)
        {
            float age = time - light.Start;
            if (age >= 0 && age < light.Duration)
            {
                light.Draw(brush, age);
            }
        }
    }
}
