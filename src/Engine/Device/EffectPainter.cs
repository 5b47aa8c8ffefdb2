using System.Numerics;
using Engine.Cameras.Effects;
using Engine.Drawing;
using Engine.Ui;
using Raylib_cs;

namespace Engine.Device;

/// <summary>Draws one camera's picture by itself first, then lays it over the others with its effects.</summary>
internal sealed class EffectPainter
{
    private readonly Lazy<ShaderProgram> _shrink = new(() => new ShaderProgram("screen.vert", "shrink.frag"));
    private readonly Lazy<ShaderProgram> _blur = new(() => new ShaderProgram("screen.vert", "blur.frag"));
    private readonly Lazy<ShaderProgram> _effects = new(CompileEffects);
    private readonly Lazy<ShaderProgram>[] _programs;
    private readonly uint _noVertices = Rlgl.LoadVertexArray();
    private readonly Dictionary<ScreenEffects, SoftSheet> _soft = [];
    private Canvas? _sharp;
    private Canvas? _halfSoft;
    private bool _isPainting;

    public EffectPainter() => _programs = [_shrink, _blur, _effects];

    /// <summary>One program at a time, or the first effect would hold up its picture.</summary>
    public void CompileNext() => _ = Array.Find(_programs, static program => !program.IsValueCreated)?.Value;

    /// <summary>Until <see cref="End"/>, what is drawn comes onto a sheet of its own. False if nothing needs to be drawn.</summary>
    /// <param name="picture">Its number.</param>
    /// <param name="isSettled">All pages look as they did in the picture before.</param>
    public bool Begin(Canvas target, ScreenEffects effects, DesignScreen screen, long picture, bool isSettled)
    {
        Canvas sharp = SheetFor(target);
        float blur = PixelsOfBlur(effects, screen);
        _isPainting = blur < 1 || SoftSheetOf(effects).IsDue(blur, picture, isSettled);
        if (_isPainting)
        {
            sharp.Use();
            sharp.Clear(alpha: 0);
        }

        return _isPainting;
    }

    public void End(Canvas target, ScreenEffects effects, DesignScreen screen)
    {
        float blur = PixelsOfBlur(effects, screen);
        Canvas from = _sharp!;
        Canvas to = _sharp!;
        float fade = 0;
        if (blur > 0)
        {
            SoftSheet soft = SoftSheetOf(effects);
            if (_isPainting)
            {
                Soften(soft.Next, MathF.Max(1, blur));
            }

            (from, to, fade) = blur < 1 ? (_sharp!, soft.Next, blur) : (soft.Last, soft.Next, soft.Fade);
        }

        target.Use();
        ShaderProgram program = _effects.Value;
        program.Use();
        program.Set("size", new Vector2(target.Width, target.Height));
        program.Set("width", screen.Width / (float)DesignScreen.WidthWhenNarrow);
        program.Set("fade", fade);
        program.Set("mask", Multiplied(effects.Mask));
        program.Set("shift", effects.Shift);
        program.Set("rush", effects.Rush);
        program.Set("bars", effects.Bars);
        program.Set("twirls", effects.Twirls);
        program.Set("twirlCount", effects.TwirlCount);
        program.Set("waves", effects.Waves);
        program.Set("waveCount", effects.WaveCount);
        Bind(1, to.Texture);
        Cover(from);
        Bind(1, 0);
    }

    private static ShaderProgram CompileEffects()
    {
        var program = new ShaderProgram("screen.vert", "effects.frag");
        program.Use();
        program.Set("from", 0);
        program.Set("to", 1);
        return program;
    }

    /// <summary>On the soft sheet. With less than one, the sharp picture still shines through.</summary>
    private static float PixelsOfBlur(ScreenEffects effects, DesignScreen screen) => effects.Blur * screen.PixelsPerUnit / SoftSheet.Shrink;

    private static Vector4 Multiplied(Rgba color) =>
        new Vector4(color.R * color.A / 255f, color.G * color.A / 255f, color.B * color.A / 255f, color.A) / 255;

    private static void Bind(int slot, uint texture)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
    }

    private Canvas SheetFor(Canvas target)
    {
        if (_sharp is not null && _sharp.Width == target.Width && _sharp.Height == target.Height)
        {
            return _sharp;
        }

        _sharp?.Dispose();
        _halfSoft?.Dispose();
        foreach (SoftSheet soft in _soft.Values)
        {
            soft.Dispose();
        }

        _soft.Clear();
        _halfSoft = SoftSheet.CreateCanvas(target.Width, target.Height);
        return _sharp = new Canvas(target.Width, target.Height);
    }

    private SoftSheet SoftSheetOf(ScreenEffects effects) =>
        _soft.TryGetValue(effects, out SoftSheet? sheet) ? sheet : _soft[effects] = new SoftSheet(_sharp!.Width, _sharp.Height);

    private void Soften(Canvas soft, float sigma)
    {
        Rlgl.DisableColorBlend();
        soft.Use();
        _shrink.Value.Use();
        Cover(_sharp!);
        _blur.Value.Use();
        _blur.Value.Set("sigma", sigma);
        _halfSoft!.Use();
        _blur.Value.Set("direction", Vector2.UnitX);
        Cover(soft);
        soft.Use();
        _blur.Value.Set("direction", Vector2.UnitY);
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
