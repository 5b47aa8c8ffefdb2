using System.Numerics;
using Engine.Cameras;
using Engine.Cameras.Effects;
using Engine.Ui;
using Foundation;
using Game.App;

namespace Game.BoardView;

/// <summary>
/// Changes how the cameras see the board and the map, while windows stay as they are. An effect at an object stays on
/// it when the window changes its shape; a bare place counts from the left top corner of the screen.
/// </summary>
public sealed class CameraEffectManager
{
    private const float ShockWaveTime = 0.7f;
    private const float ShpereTime = 0.45f;
    private const float ShpereSize = 0.1f;
    private const float FrameEffectStartTime = 0.3f;
    private const float FrameEffectEndTime = 0.2f;
    private const float FrameClosed = 0.55f;

    private readonly BackgroundBlur _blur = new();
    private readonly List<CustomCameraEffect> _running = [];
    private bool _focused;

    public CameraEffectManager() => Only<CameraEffectManager>.Set(this);

    public static CameraEffectManager Singleton => Only<CameraEffectManager>.Needed;

    /// <summary>The field of view of the map's camera.</summary>
    public static float BaseFOV => IsWide ? 23 : 28;

    /// <summary>The same while a window draws the map nearer.</summary>
    public static float FocusFOV => IsWide ? 21 : 24;

    /// <summary>A blur or a mask was asked for last.</summary>
    public bool Blured => _blur.IsWanted;

    /// <summary>Something shakes, bends or smears the picture, or the bars move.</summary>
    public bool IsBusy => _running.Exists(static effect => !effect.HasRun);

    private static bool IsWide => GlobalVars.cameraGame?.Scene.Services.Screen.IsWide ?? false;

    private static Camera? MapCamera => GlobalVars.cameraMap is { Destroyed: false } map ? map.Get<Camera>() : null;

    /// <summary>A sprite that darkens the picture in place of the camera's own mask.</summary>
    public void SetColorMask(Sprite? mask) => _blur.MaskSprite = mask;

    /// <summary>Makes what lies behind the windows soft, darker, nearer, or clear again.</summary>
    public void BlurGameArea(bool bBlur, bool bFocus, bool bShowColorMask)
    {
        _focused = bFocus;
        _blur.Want(bBlur, bShowColorMask);
    }

    public void EndBlurRapid()
    {
        _focused = false;
        _blur.End();
        MapCamera?.FieldOfView = BaseFOV;
    }

    /// <summary>An earthquake that dies down. It takes the place of one that runs.</summary>
    public void AddShakeCameraEffect(float xShake, float yShake, float shakeSpeed, float shakeTime) =>
        Restart<Shake>(shakeTime, (shake, age) =>
        {
            float left = 1 - (age / shakeTime);
            shake.X = xShake * left;
            shake.Y = yShake * left;
            shake.Speed = shakeSpeed * left;
        });

    /// <summary>Brings in the bars above and below, which stay until <see cref="EndFrameEffect"/>.</summary>
    public void StartFrameEffect() =>
        Restart<WideScreenBars>(FrameEffectStartTime, static (bars, age) => bars.Size = float.Lerp(WideScreenBars.Open, FrameClosed, age / FrameEffectStartTime), stays: true);

    public void EndFrameEffect()
    {
        if (_running.Find(static effect => effect.Stays) is { Filter: WideScreenBars { Size: float size } })
        {
            Restart<WideScreenBars>(FrameEffectEndTime, (bars, age) => bars.Size = float.Lerp(size, WideScreenBars.Open, age / FrameEffectEndTime));
        }
    }

    public void AddForcusEffect(int xPos, int yPos, float startDuration, float endDuration, float intensity, float delay) =>
        AddForcusEffect(new Vector2(xPos, -yPos), startDuration, endDuration, intensity, delay);

    /// <summary>Smears the picture away from a point, more and more and then less. It takes the place of one that runs.</summary>
    public void AddForcusEffect(FlyPoint at, float startDuration, float endDuration, float intensity, float delay = 0)
    {
        var center = new FilterCenter(at);
        float peak = delay + startDuration;
        Restart<RadialBlur>(peak + endDuration, (blur, age) =>
        {
            blur.Center = center.InWidths(blur.Node);
            blur.Intensity = intensity * (age <= delay ? 0 : age <= peak ? (age - delay) / startDuration : 1 - ((age - peak) / endDuration));
        });
    }

    public void AddShpereEffect(int xPos, int yPos) => AddShpereEffect(new Vector2(xPos, -yPos));

    /// <summary>A small twirl that unwinds.</summary>
    public void AddShpereEffect(FlyPoint at)
    {
        var center = new FilterCenter(at);
        Start<Twirl>(ShpereTime, (twirl, age) =>
        {
            float left = 1 - (age / ShpereTime);
            twirl.Center = center.InScreen(twirl.Node);
            twirl.Radius = ShpereSize * left;
            twirl.Angle = 180 * left;
        });
    }

    public void AddShockWavesEffect(int xPos, int yPos) => AddShockWavesEffect(new Vector2(xPos, -yPos));

    public void AddShockWavesEffect(FlyPoint at)
    {
        var center = new FilterCenter(at);
        Start<ShockWave>(ShockWaveTime, (wave, age) =>
        {
            wave.Center = center.InWidths(wave.Node);
            wave.Time = age;
        });
    }

    /// <summary>Ends at once all that a game has started; the blur behind windows stays.</summary>
    public void Clear()
    {
        _running.ForEach(static effect => effect.End());
        _running.Clear();
    }

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        _blur.Update();
        float wanted = _focused ? FocusFOV : BaseFOV;
        if (MapCamera is { } map && MathF.Abs(map.FieldOfView - wanted) > 0.05f)
        {
            map.FieldOfView = float.Lerp(map.FieldOfView, wanted, (float)Ticks.Seconds * 5);
        }

        _running.RemoveAll(static effect => !effect.Update());
    }

    private void Restart<T>(float duration, Action<T, float> show, bool stays = false)
        where T : ScreenEffect, new()
    {
        if (_running.Find(static effect => effect.Filter is T) is { } old)
        {
            old.End();
            _running.Remove(old);
        }

        Start(duration, show, stays);
    }

    private void Start<T>(float duration, Action<T, float> show, bool stays = false)
        where T : ScreenEffect, new()
    {
        if (duration > 0 && GlobalVars.cameraGame is { Destroyed: false } camera)
        {
            T filter = camera.Components.OfType<T>().FirstOrDefault(static idle => !idle.Enabled) ?? camera.Add<T>();
            _running.Add(new CustomCameraEffect(filter, duration, stays, age => show(filter, age)));
        }
    }
}
