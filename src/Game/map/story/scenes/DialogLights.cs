using System.Numerics;
using Engine.Drawing;
using Engine.Ui;
using Foundation;

namespace Game.Map;

/// <summary>The mood of a scene: a tint over speakers and scenery, a flash behind the speakers and one in front of all.</summary>
internal sealed class DialogLights(Sprite flash, Sprite frontFlash)
{
    /// <summary>With the colours of their own, which the tint is laid over.</summary>
    private readonly Dictionary<Sprite, Rgba> _tinted = [];
    private Vector3 _color = Vector3.One;
    private Vector3 _targetColor = Vector3.One;
    private float _colorSpeed;
    private float _flashAlpha;
    private float _flashTarget;
    private float _flashSpeed = 1;
    private float _frontFrom;
    private float _frontTarget;

    public void Include(IEnumerable<Sprite> sprites)
    {
        foreach (Sprite sprite in sprites)
        {
            _tinted.TryAdd(sprite, sprite.Color);
        }
    }

    public void Reset()
    {
        Tint(Vector3.One);
        _flashAlpha = _flashTarget = _frontFrom = _frontTarget = flash.Alpha = frontFlash.Alpha = 0;
    }

    /// <summary>At once, and for good.</summary>
    public void Tint(Vector3 color)
    {
        _targetColor = color;
        ChangeSpritesColor(color);
    }

    /// <summary>Softly, but before the speakers have left.</summary>
    public void ClearTint()
    {
        _targetColor = Vector3.One;
        _colorSpeed = 12;
    }

    /// <summary>What the last line has left of its flashes doesn't outlast the scene.</summary>
    public void EndFlashes()
    {
        _frontFrom = 0;
        _frontTarget = 0;
        _flashTarget = 0;
        _flashSpeed = 10;
    }

    public void BeginLine() => _frontFrom = _frontTarget;

    public void Apply(EffectData effect)
    {
        switch (effect.m_effectCase)
        {
            case DialogEffectCase.FlashFrontColorIn:
                frontFlash.Color = ToRgba(effect.Color).WithAlpha(0);
                _frontFrom = 0;
                _frontTarget = 1;
                break;
            case DialogEffectCase.FlashFrontColorOut:
                _frontTarget = 0;
                break;
            case DialogEffectCase.ChangeColorTo:
                _targetColor = effect.Color;
                _colorSpeed = effect.Speed;
                break;
            case DialogEffectCase.FlashColorIn:
                flash.Color = ToRgba(effect.Color).WithAlpha(_flashAlpha);
                _flashTarget = 1;
                _flashSpeed = effect.Speed;
                break;
            case DialogEffectCase.FlashColorOut:
                _flashTarget = 0;
                break;
        }
    }

    /// <param name="waited">The part of the line's wait time that has passed.</param>
    public void Tick(float waited)
    {
        if (_color != _targetColor)
        {
            ChangeSpritesColor(Vector3.Lerp(_color, _targetColor, Step(_colorSpeed)));
        }

        flash.Alpha = _flashAlpha = float.Lerp(_flashAlpha, _flashTarget, Step(_flashSpeed));
        frontFlash.Alpha = float.Lerp(_frontFrom, _frontTarget, waited);
    }

    private static float Step(float speed) => Math.Clamp((float)Ticks.Seconds * speed, 0, 1);

    private static Rgba ToRgba(Vector3 color)
    {
        Vector3 bytes = Vector3.Round(Vector3.Clamp(color, Vector3.Zero, Vector3.One) * 255);
        return new Rgba((byte)bytes.X, (byte)bytes.Y, (byte)bytes.Z);
    }

    private void ChangeSpritesColor(Vector3 color)
    {
        _color = color;
        foreach ((Sprite sprite, Rgba own) in _tinted)
        {
            sprite.Color = own.Times(ToRgba(color)) with { A = sprite.Color.A };
        }
    }
}
