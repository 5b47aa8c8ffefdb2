using Foundation;

namespace Engine.Sound;

/// <summary>
/// A piece of music that is playing, resting, or fading towards its rest or its end.
/// </summary>
internal sealed class MusicTrack(string name, IVoice voice) : IDisposable
{
    private float _level = 1;
    private float _goal = 1;
    private int _ticksToGoal;
    private bool _endsWhenSilent;
    private bool _rests;

    public string Name => name;

    public void Play() => voice.Play();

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

    /// <summary>Fades out; then <see cref="Update"/> says that the track is done with.</summary>
    public void End(double seconds)
    {
        _endsWhenSilent = true;
        FadeTo(0, seconds);
    }

    /// <summary>One tick. False when the track has come to its end.</summary>
    public bool Update()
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

        voice.ReadAhead();
        return !(_rests && _endsWhenSilent);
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
