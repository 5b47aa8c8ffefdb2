using System.Numerics;
using Engine.Cameras.Effects;
using Engine.Drawing;
using Engine.Ui;
using Raylib_cs;

namespace Engine.Device;

/// <summary>Draws one camera's picture by itself first, then lays it over the others with its effects.</summary>
internal sealed class EffectPainter
{
    /// <summary>Soft pictures need few pixels: one in this many, on both axes.</summary>
    private const int Shrink = 4;

    private readonly ShaderProgram _shrink = new("screen.vert", "shrink.frag");
    private readonly ShaderProgram _blur = new("screen.vert", "blur.frag");
    private readonly ShaderProgram _effects = new("screen.vert", "effects.frag");
    private readonly uint _noVertices = Rlgl.LoadVertexArray();
    private Canvas? _sharp;
    private Canvas? _soft;
    private Canvas? _halfSoft;

    public EffectPainter()
    {
        _effects.Use();
        _effects.Set("sharp", 0);
        _effects.Set("soft", 1);
    }

    /// <summary>Until <see cref="End"/>, what is drawn comes onto a sheet of its own.</summary>
    public void Begin(Canvas target)
    {
        if (_sharp is null || _sharp.Width != target.Width || _sharp.Height != target.Height)
        {
            _sharp?.Dispose();
            _soft?.Dispose();
            _halfSoft?.Dispose();
            int width = (target.Width + Shrink - 1) / Shrink;
            int height = (target.Height + Shrink - 1) / Shrink;
            _sharp = new Canvas(target.Width, target.Height);
            _soft = new Canvas(width, height);
            _halfSoft = new Canvas(width, height);
        }

        _sharp.Use();
        _sharp.Clear(alpha: 0);
    }

    public void End(Canvas target, ScreenEffects effects, DesignScreen screen)
    {
        float blur = effects.Blur * screen.PixelsPerUnit / Shrink;
        if (blur > 0)
        {
            Soften(MathF.Max(1, blur));
        }

        target.Use();
        _effects.Use();
        _effects.Set("width", screen.Width / (float)DesignScreen.WidthWhenNarrow);
        _effects.Set("softness", MathF.Min(1, blur));
        _effects.Set("mask", Multiplied(effects.Mask));
        _effects.Set("shift", effects.Shift);
        _effects.Set("rush", effects.Rush);
        _effects.Set("bars", effects.Bars);
        _effects.Set("twirls", effects.Twirls);
        _effects.Set("twirlCount", effects.TwirlCount);
        _effects.Set("waves", effects.Waves);
        _effects.Set("waveCount", effects.WaveCount);
        Bind(1, (blur > 0 ? _soft! : _sharp!).Texture);
        Cover(_sharp!);
        Bind(1, 0);
    }

    private static Vector4 Multiplied(Rgba color) =>
        new Vector4(color.R * color.A / 255f, color.G * color.A / 255f, color.B * color.A / 255f, color.A) / 255;

    private static void Bind(int slot, uint texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
    }

    private void Soften(float sigma)
    {
        Rlgl.DisableColorBlend();
        _soft!.Use();
        _shrink.Use();
        Cover(_sharp!);
        _blur.Use();
        _blur.Set("sigma", sigma);
        _halfSoft!.Use();
        _blur.Set("direction", Vector2.UnitX);
        Cover(_soft);
        _soft.Use();
        _blur.Set("direction", Vector2.UnitY);
        Cover(_halfSoft);
        Rlgl.EnableColorBlend();
    }

    /// <summary>Draws the texture over the whole canvas in use, with the program in use.</summary>
    private void Cover(Canvas source)
    {
        Bind(0, source.Texture);
        Rlgl.EnableVertexArray(_noVertices);
        Rlgl.DrawVertexArray(0, 3);
    }
}
