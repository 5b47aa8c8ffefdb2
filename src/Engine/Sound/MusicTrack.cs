using Foundation;

namespace Engine.Sound;

/// <summary>A piece of music that is playing, resting where it was left, or fading from one to the other.</summary>
internal sealed class MusicTrack(string name, IVoice voice) : IDisposable
{
    private float _level = 1;
    private float _goal = 1;
    private int _ticksToGoal;
    private bool _rests;

    public string Name => name;

    /// <summary>Begins at its first bar, at full loudness.</summary>
    public void Play()
    {
        _level = 1;
        _goal = 1;
        _ticksToGoal = 0;
        _rests = false;
        voice.Volume = 1;
        voice.Play();
    }

    /// <summary>Fades out, then rests where it is.</summary>
    public void Rest(double seconds) => FadeTo(0, seconds);

    public void WakeUp(double seconds)
    {
        if (_rests)
        {
            _rests = false;
            voice.Resume();
        }

        FadeTo(1, seconds);
    }

    /// <summary>One tick.</summary>
    public void Update()
    {
        if (_ticksToGoal > 0)
        {
            _level = _ticksToGoal == 1 ? _goal : _level + (_goal - _level) / _ticksToGoal;
            _ticksToGoal--;
            // The ear hears loudness in ratios: a straight line would seem to drop only at its end.
            voice.Volume = _level * _level;
        }

        if (_level == 0 && !_rests)
        {
            _rests = true;
            voice.Pause();
        }

        if (!_rests)
        {
            voice.ReadAhead();
        }
    }

    public void Pause() => voice.Pause();

    public void Resume()
    {
        if (!_rests)
        {
            voice.Resume();
        }
    }

    public void Dispose() => voice.Dispose();

    private void FadeTo(float goal, double seconds)
    {
        _goal = goal;
        _ticksToGoal = Math.Max(1, (int)Math.Round(seconds * Ticks.PerSecond));
    }
}
