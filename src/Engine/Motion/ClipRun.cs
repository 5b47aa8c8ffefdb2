using Engine.Scenes;
using Foundation;

namespace Engine.Motion;

/// <summary>A clip on one owner, with its tracks bound to the objects there.</summary>
internal sealed class ClipRun
{
    private readonly List<ClipChannel> _channels = [];

    /// <summary>A track that fits nothing is named in the log and left out.</summary>
    public ClipRun(Node owner, Clip clip)
    {
        Clip = clip;
        foreach (ClipTrack track in clip.Tracks)
        {
            try
            {
                _channels.Add(ClipChannel.Open(owner, track));
                Duration = MathF.Max(Duration, track.End);
            }
            catch (Exception problem) when (problem is FormatException or OverflowException)
            {
                Log.Error("clip track", ("clip", clip.Name), ("object", owner.ToString()), ("problem", problem.Message));
            }
        }

        if (clip.Length > 0)
        {
            Duration = clip.Length;
        }
    }

    public Clip Clip { get; }

    public float Duration { get; }

    /// <summary>False once something it moved was destroyed: then it must be bound anew.</summary>
    public bool IsWhole
    {
        get
        {
            foreach (ClipChannel channel in _channels)
            {
                if (!channel.Exists)
                {
                    return false;
                }
            }

            return true;
        }
    }

    public void Remember()
    {
        foreach (ClipChannel channel in _channels)
        {
            channel.Remember();
        }
    }

    public void Apply(double time, float share, bool leaps)
    {
        for (int i = 0; i < _channels.Count; i++)
        {
            if (_channels[i].Exists)
            {
                _channels[i].Apply((float)time, share, leaps);
            }
        }
    }
}
