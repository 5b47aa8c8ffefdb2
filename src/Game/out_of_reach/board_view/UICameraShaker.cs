using Engine.Cameras;
using Engine.Scenes;
using Foundation;

namespace Game.OutOfReach;

/// <summary>Lets the camera on its object zoom in and out again, like a jolt towards the picture.</summary>
public sealed class UICameraShaker : Component
{
    private double _time;
    private float _duration;
    private float _nearest;
    private int _level;

    public override TickPhase Phase => TickPhase.Motion;

    /// <summary>Ignored while a shake runs.</summary>
    /// <param name="power">The part of the picture that is cut off at most, 0 to 1.</param>
    /// <param name="shakeLevel">Whole pictures a second.</param>
    public void Shake(float duration, float power, int shakeLevel)
    {
        if (_duration > 0)
        {
            return;
        }

        if (power is < 0 or > 1)
        {
            Log.Error("震动值的范围是(1,0)");
            return;
        }

        _time = 0;
        _duration = duration;
        _nearest = 1 - power;
        _level = shakeLevel;
    }

    protected override void OnStart()
    {
        if (Node.Get<Camera>() is null)
        {
            Log.Error("这个脚本必须挂在摄像机下!");
        }
    }

    protected override void OnTick()
    {
        if (_duration <= 0 || Node.Get<Camera>() is not { } camera)
        {
            return;
        }

        _time += Ticks.Seconds;
        if (_time >= _duration)
        {
            _duration = 0;
            camera.Size = 1;
            return;
        }

        float step = (float)Ticks.Seconds * _level;
        camera.Size = Math.Clamp(camera.Size + (_time < _duration / 2 ? -step : step), _nearest, 1);
    }
}
