using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;

namespace Game.BoardView;

/// <summary>
/// Makes one thing of an effect's particles and clips, which can be played any number of times: it knows when it is
/// over, and forgets what its last user did to it.
/// </summary>
internal sealed class PooledEffect : Component
{
    [NotCopied]
    private readonly List<ParticleEffect> _particles = [];

    [NotCopied]
    private readonly List<ClipPlayer> _clips = [];

    [NotCopied]
    private readonly List<(Widget Widget, int Depth, Rgba Color)> _looks = [];

    /// <summary>It has only pictures, which nothing of its own would take away.</summary>
    private bool _stands;

    /// <summary>The particles on its top object; without emitters where the template has none there.</summary>
    public ParticleEffect Root => _particles[0];

    /// <summary>It goes on until somebody stops it.</summary>
    public bool Loops => _stands || (!Root.HasStopped && _particles.Exists(static one => one.Loop)) || _clips.Exists(IsLooping);

    /// <summary>So it is when hidden.</summary>
    public bool IsOver => _stands ? !Node.ActiveInTree : Root.HasStopped && !_clips.Exists(static one => one.Running && one.IsPlaying());

    /// <summary>Draws all its parts that much further in front than its template does.</summary>
    public void Raise(int depth)
    {
        foreach ((Widget widget, int own, _) in _looks)
        {
            widget.Depth = own + depth;
        }
    }

    public void Tint(Rgba color)
    {
        foreach (ParticleEffect one in _particles)
        {
            one.Color = color;
        }
    }

    public void Reset()
    {
        foreach ((Widget widget, int depth, Rgba color) in _looks)
        {
            widget.Depth = depth;
            widget.Color = color;
        }

        foreach (ParticleEffect one in _particles)
        {
            one.Emitting = true;
        }
    }

    public void Play()
    {
        Node.Active = true;
        Root.Play();
        foreach (ClipPlayer player in _clips)
        {
            player.Stop();
            player.Play(player.AutoPlay);
        }
    }

    /// <summary>Adds nothing more; what flies flies on.</summary>
    public void Stop()
    {
        Root.Stop();
        foreach (ClipPlayer player in _clips)
        {
            player.Stop();
        }
    }

    protected override void OnCreate()
    {
        if (Node.Get<ParticleEffect>() is null)
        {
            Node.Add<ParticleEffect>().Duration = 0;
        }

        List<Widget> widgets = Node.AllBelow<Widget>();
        _looks.AddRange(widgets.Select(static widget => (widget, widget.Depth, widget.Color)));
        Node.CollectBelow(_particles);
        Node.CollectBelow(_clips);
        _clips.RemoveAll(static player => player.AutoPlay.Length == 0);
        _stands = _clips.Count == 0 && _particles.TrueForAll(static one => one.Emitters.Count == 0);

        // Else it would play again whenever the piece or window above it is shown.
        _particles.ForEach(static one => one.PlayOnShow = false);
    }

    private static bool IsLooping(ClipPlayer player)
    {
        foreach (Clip clip in player.Clips)
        {
            if (clip.Style != PlayStyle.Once && player.IsPlaying(clip.Name))
            {
                return true;
            }
        }

        return false;
    }
}
