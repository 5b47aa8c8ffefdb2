namespace Engine.Sound;

/// <summary>The one door to the machine's loudspeakers.</summary>
public interface ISoundDevice : IDisposable
{
    /// <summary>
    /// As many voices of one effect as may ring at once. None when the file can't be played.
    /// </summary>
    IReadOnlyList<IVoice> LoadEffect(string file, int voices);

    /// <summary>A voice that begins anew at its end. Null when the file can't be played.</summary>
    IVoice? LoadMusic(string file);
}
