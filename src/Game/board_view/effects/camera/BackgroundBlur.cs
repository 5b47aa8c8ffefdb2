/*
 * Keeps one strength between 0 and 1 and derives the whole look behind a window from it. Want sets
 * the direction and the kind of look, Update moves the strength once a frame, and Apply writes it
 * to the mask sprite and to the Blur filter of the camera that Follow chose. End skips the fade
 * and clears at once.
 */
using Engine.Cameras.Effects;
using Engine.Drawing;
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.App;

namespace Game.BoardView;

/// <summary>Lets the board or the map grow soft and dark behind a window, and clear again.</summary>
internal sealed class BackgroundBlur
{
    private const double SecondsToBlur = 0.5;
    private const double SecondsToClear = 0.35;

    private static readonly Rgba Mask = Rgba.Parse("#140a36b0");

    private Blur? _blur;
    private float _strength;
    private bool _softens;
    private bool _masks;

    public bool IsWanted { get; private set; }

    public Sprite? MaskSprite { get; set; }

    public void Want(bool soft, bool masked)
    {
        IsWanted = soft || masked;
        // When nothing is wanted, the kind of look and the camera stay as they were, so that the
        // old look can fade out in Update.
        if (IsWanted)
        {
            _softens = soft && !GlobalVars.LowMemMode;
            _masks = masked;
            Follow(GlobalVars.CurAppFlow == TAppFlow.Map && GlobalVars.cameraMap.Exists() ? GlobalVars.cameraMap : GlobalVars.cameraGame);
            // Update applies only a changed strength, so at full strength a new look or camera
            // would otherwise not show.
            Apply();
        }
    }

    public void End()
    {
        IsWanted = false;
        _strength = 0;
        Apply();
    }

    public void Update()
    {
        double step = IsWanted ? Ticks.Seconds / SecondsToBlur : -Ticks.Seconds / SecondsToClear;
        float strength = (float)Math.Clamp(_strength + step, 0, 1);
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
            // Apply reaches only the current filter, so the one on the camera left behind must be
            // switched off here.
            _blur?.Enabled = false;
            _blur = camera.GetOrAdd<Blur>();
        }
    }

    private void Apply()
    {
        if (MaskSprite.Exists())
        {
            MaskSprite.Node.Active = _masks && _strength > 0;
            MaskSprite.Alpha = _strength * (_softens ? 0.4f : 0.5f);
        }

        if (_blur.Exists())
        {
            _blur.Enabled = _strength > 0;
            _blur.Iterations = !_softens ? 0 : _strength < 0.1f ? 1 : _strength < 0.2f ? 2 : 3;
            // Spread starts at 0.0625 when the strength reaches 0.3, and grows to 0.5 at full
            // strength.
            _blur.Spread = _softens && _strength >= 0.3f ? (_strength - 0.2f) / 0.8f * 0.5f : 0;
            // The filter darkens only without a mask sprite, else the picture would be darkened
            // twice.
            _blur.Mask = _masks && !MaskSprite.Exists() ? Mask.WithAlpha(_strength * Mask.A / 255) : Rgba.Clear;
        }
    }
}
