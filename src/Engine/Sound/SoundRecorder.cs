/*
 * Mixes the voices handed out for effects and music into one stereo WAV file, paced by the clock's
 * ticks. Nothing is mixed as the clock moves; instead each change to a voice first calls CatchUp,
 * which writes the ticks gone by with the state that held until then. The voices share the
 * recorder's writer, mix buffer and tick count. Dispose must come last, as it writes the remaining
 * ticks and then the header with the true length.
 */
using System.Runtime.InteropServices;
using Foundation;

namespace Engine.Sound;

/// <summary>
/// Writes into a file what the loudspeakers would play, so that a run can be measured that nobody hears. Time is
/// that of the clock, however fast the game runs.
/// </summary>
public sealed class SoundRecorder : ISoundDevice
{
    private const int Rate = 48000;
    private const int Sides = 2;
    /// <summary>
    /// The division comes first and drops any remainder, so the tick rate must divide 48000; 60
    /// ticks a second would give 800 * 2 = 1600 samples.
    /// </summary>
    private const int SamplesPerTick = Rate / Ticks.PerSecond * Sides;

    private readonly Clock _clock;
    private readonly BinaryWriter _writer;
    private readonly Dictionary<string, short[]> _files = [];
    private readonly List<Voice> _voices = [];
    private readonly float[] _mix = new float[SamplesPerTick];
    private long _tick;

    public SoundRecorder(Clock clock, string file)
    {
        _clock = clock;
        _tick = clock.Tick;
        _writer = new BinaryWriter(File.Create(file));
        WriteHeader();
    }

    public IReadOnlyList<IVoice> LoadEffect(string file, int voices) =>
        CanRead(file) ? [.. Enumerable.Range(0, voices).Select(_ => Add(file, loops: false))] : [];

    public IVoice? LoadMusic(string file) => CanRead(file) ? Add(file, loops: true) : null;

    public void Dispose()
    {
        CatchUp();
        _writer.Seek(0, SeekOrigin.Begin);
        WriteHeader();
        _writer.Dispose();
    }

    /// <summary>Not the packed sounds of a game that was handed on.</summary>
    private static bool CanRead(string file) => Path.GetExtension(file) == ".wav" && File.Exists(file);

    private Voice Add(string file, bool loops)
    {
        if (!_files.TryGetValue(file, out short[]? samples))
        {
            // The header is skipped unread and samples go out one for one, so a file needs a
            // 44-byte header and 48000 Hz, 16-bit stereo samples.
            samples = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file).AsSpan(WavHeader.Bytes)).ToArray();
            _files.Add(file, samples);
        }

        var voice = new Voice(this, samples, loops);
        _voices.Add(voice);
        return voice;
    }

    /// <summary>Mixes the ticks that have gone by since something last changed.</summary>
    private void CatchUp()
    {
        // A clock three ticks ahead gives three buffers, written even when no voice plays, so that
        // the file's length keeps step with the clock.
        for (; _tick < _clock.Tick; _tick++)
        {
            Array.Clear(_mix);
            _voices.ForEach(voice => voice.AddTo(_mix));
            SoftCeiling.Bend(_mix);
            foreach (float sample in _mix)
            {
                _writer.Write((short)MathF.Round(sample * short.MaxValue));
            }
        }
    }

    /// <summary>
    /// In the constructor the stream is still empty, so the length is held at 0; in Dispose it is
    /// the file's size less the 44 bytes.
    /// </summary>
    private void WriteHeader() =>
        WavHeader.Write(_writer, Rate, (int)Math.Max(0, _writer.BaseStream.Length - WavHeader.Bytes));

    private sealed class Voice(SoundRecorder recorder, short[] samples, bool loops) : IVoice
    {
        private float _volume = 1;
        private int _at;
        private bool _plays;
        private bool _rests;

        public float Volume
        {
            set
            {
                recorder.CatchUp();
                _volume = value;
            }
        }

        public void Play()
        {
            recorder.CatchUp();
            _at = 0;
            _plays = true;
            _rests = false;
        }

        public void Stop()
        {
            recorder.CatchUp();
            _plays = false;
        }

        public void Pause()
        {
            recorder.CatchUp();
            _rests = true;
        }

        public void Resume()
        {
            recorder.CatchUp();
            _rests = false;
        }

        public void Dispose()
        {
            recorder.CatchUp();
            recorder._voices.Remove(this);
        }

        public void AddTo(float[] mix)
        {
            for (int i = 0; i < mix.Length && _plays && !_rests; i++)
            {
                mix[i] += samples[_at] * _volume / short.MaxValue;
                _at++;
                // A looping voice goes on from its first sample within the same tick; an effect
                // stops and leaves the rest of the mix as it is.
                if (_at == samples.Length)
                {
                    _at = 0;
                    _plays = loops;
                }
            }
        }
    }
}
