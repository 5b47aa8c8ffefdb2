using System.Runtime.InteropServices;
using Engine.Sound;
using Foundation;

namespace Engine.Tests.Sound;

public sealed class SoundRecorderTests : IDisposable
{
    private const int HeaderBytes = 44;
    private const int SamplesPerTick = 1920;

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("recorder-");
    private readonly ScriptedClock _clock = new();

    public void Dispose() => _folder.Delete(recursive: true);

    [Fact]
    public void EachSoundStandsWhereItWasPlayedAndMusicLoops()
    {
        string effect = Write("effect", 1000, SamplesPerTick / 2);
        string music = Write("music", 100, SamplesPerTick);
        string file = PathOf("recording");
        using (var recorder = new SoundRecorder(_clock, file))
        {
            recorder.LoadMusic(music)!.Play();
            _clock.Advance();
            IVoice voice = recorder.LoadEffect(effect, voices: 2)[0];
            voice.Volume = 0.5f;
            voice.Play();
            _clock.Advance();
            _clock.Advance();
        }

        short[] samples = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file).AsSpan(HeaderBytes)).ToArray();
        Assert.Equal(3 * SamplesPerTick, samples.Length);
        Assert.Equal([100, 600, 100, 100], new[] { 0, SamplesPerTick, SamplesPerTick * 3 / 2, SamplesPerTick * 2 }.Select(at => (int)samples[at]));
    }

    private string PathOf(string name) => Path.Combine(_folder.FullName, $"{name}.wav");

    private string Write(string name, short sample, int samples)
    {
        short[] wave = new short[(HeaderBytes / sizeof(short)) + samples];
        Array.Fill(wave, sample);
        File.WriteAllBytes(PathOf(name), MemoryMarshal.AsBytes(wave.AsSpan()).ToArray());
        return PathOf(name);
    }
}
