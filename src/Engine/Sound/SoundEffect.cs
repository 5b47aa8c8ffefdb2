namespace Engine.Sound;

/// <summary>
/// A loaded effect. Its voices take turns, so that it can ring on while it is struck again.
/// </summary>
internal sealed class SoundEffect(IReadOnlyList<IVoice> voices)
{
    /// <summary>Enough for a row of pieces that vanish one after the other.</summary>
    public const int Voices = 8;

    private int _current;
    private long _lastStart = -1;
    private float _lastVolume;

    /// <summary>With several recipes, those take turns as well.</summary>
    /// <param name="recipes">The voices of each.</param>
    public static SoundEffect InTurn(IEnumerable<IReadOnlyList<IVoice>> recipes) =>
        new([.. recipes.SelectMany(static voices => voices.Index()).OrderBy(static voice => voice.Index).Select(static voice => voice.Item)]);

    /// <summary>
    /// Asked for several times in one tick it sounds once, at the greatest volume: equal waves laid on
    /// each other are no richer, only too loud.
    /// </summary>
    public void Play(long tick, float volume)
    {
        if (tick == _lastStart)
        {
            if (volume > _lastVolume)
            {
                _lastVolume = volume;
                voices[_current].Volume = volume;
            }

            return;
        }

        _lastStart = tick;
        _lastVolume = volume;
        _current = (_current + 1) % voices.Count;
        voices[_current].Volume = volume;
        voices[_current].Play();
    }

    public void Each(Action<IVoice> action)
    {
        foreach (IVoice voice in voices)
        {
            action(voice);
        }
    }
}
