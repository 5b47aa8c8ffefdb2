namespace Engine.Sound;

/// <summary>Something that can be heard once at a time.</summary>
public interface IVoice : IDisposable
{
    float Volume { set; }

    /// <summary>Begins at the start, also while it is playing.</summary>
    void Play();

    void Stop();

    void Pause();

    /// <summary>Goes on after a pause. A voice that wasn't playing stays silent.</summary>
    void Resume();

    /// <summary>Called each tick while music plays, which is read from its file bit by bit.</summary>
    void ReadAhead()
    {
    }
}
