namespace Engine.Sound;

/// <summary>For tests, for runs without a window, and for machines that have no loudspeakers.</summary>
public sealed class SilentSoundDevice : ISoundDevice
{
    public IReadOnlyList<IVoice> LoadEffect(string file, int voices) => LoadMusic(file) is { } voice ? [voice] : [];

    /// <summary>Asks for the file all the same, so that a missing one is found without listening.</summary>
    public IVoice? LoadMusic(string file) => File.Exists(file) ? new SilentVoice() : null;

    public void Dispose()
    {
    }

    private sealed class SilentVoice : IVoice
    {
        public float Volume { set { } }

        public void Play()
        {
        }

        public void Stop()
        {
        }

        public void Pause()
        {
        }

        public void Resume()
        {
        }

        public void Dispose()
        {
        }
    }
}
