using Engine.Cameras.Effects;
using Foundation;

namespace Game.BoardView;

/// <summary>One run of a filter on the board's camera. The filter is left there, switched off, for the next.</summary>
internal sealed class CustomCameraEffect
{
    private readonly float _duration;
    private readonly Action<float> _show;
    private readonly long _startTick;
    private int _ticks;

    /// <param name="show">Sets the filter for a number of seconds since the start.</param>
    public CustomCameraEffect(ScreenEffect filter, float duration, bool stays, Action<float> show)
    {
        Filter = filter;
        _duration = duration;
        Stays = stays;
        _show = show;
        _startTick = filter.Scene.Clock.Tick;
        filter.Enabled = true;
        show(0);
    }

    public ScreenEffect Filter { get; }

    /// <summary>When it has run it stays as it is.</summary>
    public bool Stays { get; }

    public bool HasRun => Age > _duration;

    private float Age => (float)Ticks.ToSeconds(_ticks);

    /// <summary>False when it is over.</summary>
    public bool Update()
    {
        if (_startTick == Filter.Scene.Clock.Tick)
        {
            return true;
        }

        _ticks++;
        if (HasRun && !Stays)
        {
            End();
            return false;
        }

        _show(MathF.Min(Age, _duration));
        return true;
    }

    public void End()
    {
        Filter.Enabled = false;

        // Else the first picture of its next run would be blended with the last one of this.
        _show(0);
    }
}
