/*
 * Fades a blur, with a dark mask if asked for, in and out on one camera at a time. BlurGameArea
 * only sets the target and picks the camera; Update, called once a frame, moves the shared
 * strength between 0 and 1, and Apply writes it to the camera's Blur. EndBlurRapid skips the fade.
 */
using Engine.Cameras.Effects;
using Engine.Drawing;
using Engine.Scenes;
using Foundation;
using Game.App;

namespace Game.BoardView;

/// <summary>Changes how the cameras see the board and the map, while windows stay as they are.</summary>
public sealed class CameraEffectManager
{
    private const double SecondsToBlur = 0.5;
    private const double SecondsToClear = 0.35;

    private static readonly Rgba Mask = Rgba.Parse("#140a36b0");

    private Blur? _blur;
    private double _strength;
    private bool _blurs;
    private bool _masks;

    public CameraEffectManager() => Only<CameraEffectManager>.Set(this);

    public static CameraEffectManager? Singleton => Only<CameraEffectManager>.Instance;

    /// <summary>Makes what lies behind the windows soft, darker, or clear again.</summary>
    public void BlurGameArea(bool bBlur, bool bFocus, bool bShowColorMask)
    {
        // With both false only the target changes: camera and mask choice stay, so the darkness
        // fades out together with the blur.
        _blurs = bBlur || bShowColorMask;
        if (_blurs)
        {
            _masks = bShowColorMask;
            Follow(GlobalVars.CurAppFlow == TAppFlow.Map && GlobalVars.cameraMap.Exists() ? GlobalVars.cameraMap : GlobalVars.cameraGame);
        }
    }

    public void EndBlurRapid()
    {
        _blurs = false;
        _strength = 0;
        // Update applies nothing but a changed strength, and at 0 it would find no change, so the
        // blur is switched off here.
        Apply();
    }

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        double step = _blurs ? Ticks.Seconds / SecondsToBlur : -Ticks.Seconds / SecondsToClear;
        double strength = Math.Clamp(_strength + step, 0, 1);
        if (strength != _strength)
        {
            _strength = strength;
            Apply();
        }
    }

    private void Follow(Node? camera)
    {
        if (camera.Exists() && _blur?.Node != camera)
        {
            _blur?.Enabled = false;
            _blur = camera.GetOrAdd<Blur>();
            // The new camera takes over the present strength at once.
            Apply();
        }
    }

    private void Apply()
    {
        if (_blur.Exists())
        {
            _blur.Enabled = _strength > 0;
            // Strength 0.3 gives one iteration, 0.6 gives two.
            _blur.Iterations = (int)Math.Ceiling(_strength * 2);
            _blur.Spread = (float)_strength * 0.35f;
            _blur.Mask = _masks ? Mask.WithAlpha((float)_strength * Mask.A / 255) : Rgba.Clear;
        }
    }
}
