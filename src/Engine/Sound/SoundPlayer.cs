using Foundation;

namespace Engine.Sound;

/// <summary>
/// What the game calls to be heard: effects and music by name. Everything runs on ticks, so a run without
/// loudspeakers takes the same course.
/// </summary>
public sealed class SoundPlayer(ISoundDevice device, Clock clock, string folder) : IDisposable
{
    /// <summary>Of the sounds in a game that is handed on: a fifth of the room, and loops still join to the sample.</summary>
    public const string PackedExtension = ".qoa";

    /// <summary>Long enough not to click, short enough to answer a switch at once.</summary>
    private const double ShortFade = 0.3;

    /// <summary>Music that goes on in the middle of a phrase comes in like this.</summary>
    private const double SoftEntry = 1;

    private readonly string _extension = Directory.Exists(folder) && Directory.EnumerateFiles(folder, "*" + PackedExtension).Any() ? PackedExtension : ".wav";
    private readonly Dictionary<string, SoundEffect?> _effects = [];
    private readonly List<DelayedSound> _delayed = [];

    /// <summary>All that was ever played. What gave way rests where it was, and goes on from there.</summary>
    private readonly List<MusicTrack> _tracks = [];
    private ISoundDevice _device = device;
    private MusicTrack? _music;
    private string _musicName = "";
    private bool _useSfx = true;
    private bool _useMusic = true;
    private long _pausedTicks;
    private long? _pausedSince;

    /// <summary>The master switch of all effects.</summary>
    public bool UseSFX
    {
        get => _useSfx;
        set
        {
            _useSfx = value;
            if (!value)
            {
                _delayed.Clear();
                EachEffect(static voice => voice.Stop());
            }
        }
    }

    /// <summary>The master switch of music. Switched on, the music that was last asked for begins.</summary>
    public bool UseMusic
    {
        get => _useMusic;
        set
        {
            if (value == _useMusic)
            {
                return;
            }

            _useMusic = value;
            if (value)
            {
                PlayMusic(_musicName);
            }
            else
            {
                Leave(ShortFade);
            }
        }
    }

    /// <summary>The names of all effects.</summary>
    public IEnumerable<string> Effects => Directory.Exists(folder)
        ? Directory.EnumerateFiles(folder, "*" + _extension).Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal)
        : [];

    /// <summary>Ticks that stand still while everything is paused.</summary>
    private long Now => (_pausedSince ?? clock.Tick) - _pausedTicks;

    /// <summary>An empty name is silence. What is asked for while everything is paused is never heard.</summary>
    public void PlaySound(string? name, double delay = 0, float volume = 1)
    {
        if (!_useSfx || string.IsNullOrEmpty(name) || _pausedSince is not null)
        {
            return;
        }

        long ticks = (long)Math.Round(delay * Ticks.PerSecond);
        if (ticks > 0)
        {
            _delayed.Add(new DelayedSound(name, Now + ticks, volume));
        }
        else
        {
            Find(name)?.Play(Now, volume);
        }
    }

    public void StopSound(string name)
    {
        _delayed.RemoveAll(sound => sound.Name == name);
        if (_effects.TryGetValue(name, out SoundEffect? effect))
        {
            effect?.Each(static voice => voice.Stop());
        }
    }

    /// <summary>Music that is playing already goes on; other music gives way, and rests until it is asked for again.</summary>
    /// <param name="anew">From its first bar, for what has to keep in step with a picture.</param>
    public void PlayMusic(string name, bool anew = false)
    {
        _musicName = name;
        if (!_useMusic || name.Length == 0)
        {
            return;
        }

        if (_music?.Name == name && !anew)
        {
            _music.WakeUp(ShortFade);
            return;
        }

        Leave(ShortFade);
        MusicTrack? known = _tracks.Find(track => track.Name == name);
        _music = known ?? Load(name);
        if (known is null || anew)
        {
            _music?.Play();
        }
        else
        {
            known.WakeUp(SoftEntry);
        }

        if (_pausedSince is not null)
        {
            _music?.Pause();
        }
    }

    public void StopMusic(double fade = 0)
    {
        _musicName = "";
        Leave(fade);
    }

    public void PauseMusic(double fade = 0) => _music?.Rest(fade);

    public void UnpauseMusic(double fade = 0) => _music?.WakeUp(fade);

    /// <summary>For a program that goes out of sight: all that sounds, fades or waits stands still.</summary>
    public void PauseAll()
    {
        if (_pausedSince is null)
        {
            _pausedSince = clock.Tick;
            EachEffect(static voice => voice.Pause());
            _tracks.ForEach(static track => track.Pause());
        }
    }

    public void ResumeAll()
    {
        if (_pausedSince is { } since)
        {
            _pausedTicks += clock.Tick - since;
            _pausedSince = null;
            EachEffect(static voice => voice.Resume());
            _tracks.ForEach(static track => track.Resume());
        }
    }

    /// <summary>Called by the main loop at the end of each tick.</summary>
    public void Update()
    {
        if (_pausedSince is not null)
        {
            return;
        }

        StartDelayed();
        foreach (MusicTrack track in _tracks)
        {
            track.Update();
        }
    }

    /// <summary>Leaves the loudspeakers to the machine, or comes back to them. What rang is over, and the music begins anew.</summary>
    public void MoveTo(ISoundDevice other)
    {
        Dispose();
        _effects.Clear();
        _tracks.Clear();
        _music = null;
        _device = other;
        PlayMusic(_musicName);
    }

    public void Dispose()
    {
        EachEffect(static voice => voice.Dispose());
        _tracks.ForEach(static track => track.Dispose());
        _device.Dispose();
    }

    private void StartDelayed()
    {
        long now = Now;
        for (int i = 0; i < _delayed.Count;)
        {
            DelayedSound sound = _delayed[i];
            if (sound.Tick <= now)
            {
                _delayed.RemoveAt(i);
                Find(sound.Name)?.Play(now, sound.Volume);
            }
            else
            {
                i++;
            }
        }
    }

    private SoundEffect? Find(string name)
    {
        if (!_effects.TryGetValue(name, out SoundEffect? effect))
        {
            IReadOnlyList<IVoice>[] recipes = [.. RecipesOf(name).Select(file => _device.LoadEffect(file, SoundEffect.Voices))];
            if (recipes[0].Count > 0)
            {
                effect = SoundEffect.InTurn(recipes);
            }
            else
            {
                Log.Error("sound can't be played", ("file", FileOf(name)));
            }

            _effects.Add(name, effect);
        }

        return effect;
    }

    /// <summary>What is heard again and again has further recipes beside its own: Eat, Eat-2, Eat-3.</summary>
    private IEnumerable<string> RecipesOf(string name)
    {
        yield return FileOf(name);
        for (int number = 2; File.Exists(FileOf($"{name}-{number}")); number++)
        {
            yield return FileOf($"{name}-{number}");
        }
    }

    private MusicTrack? Load(string name)
    {
        string file = FileOf($"Music/{name}");
        if (_device.LoadMusic(file) is not { } voice)
        {
            Log.Error("music can't be played", ("file", file));
            return null;
        }

        Log.Info("music", ("name", name));
        var track = new MusicTrack(name, voice);
        _tracks.Add(track);
        return track;
    }

    private void Leave(double fade)
    {
        _music?.Rest(fade);
        _music = null;
    }

    private string FileOf(string name) => Path.Combine(folder, name + _extension);

    private void EachEffect(Action<IVoice> action)
    {
        foreach (SoundEffect? effect in _effects.Values)
        {
            effect?.Each(action);
        }
    }
}
