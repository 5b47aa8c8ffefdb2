using System.Numerics;
using Engine.Drawing;
using Engine.Scenes;

namespace Engine.Cameras.Effects;

/// <summary>
/// All effects of one camera in one picture, as the graphics card takes them. Places are those that the
/// effects themselves name; lengths are parts of 640 units, the width of a narrow screen.
/// </summary>
internal sealed class ScreenEffects
{
    public const int MaxWarps = 16;

    private readonly Vector4[] _twirls = new Vector4[MaxWarps];
    private readonly Vector4[] _waves = new Vector4[MaxWarps];

    public bool Any { get; private set; }

    /// <summary>Design units that a point is smeared over.</summary>
    public float Blur { get; set; }

    public Rgba Mask { get; set; }

    public Vector2 Shift { get; set; }

    /// <summary>Where it comes from, and how strong it is.</summary>
    public Vector3 Rush { get; set; }

    /// <summary>Height of each bar, in parts of the screen's height.</summary>
    public float Bars { get; set; }

    /// <summary>Place, radius and radians.</summary>
    public ReadOnlySpan<Vector4> Twirls => _twirls.AsSpan(0, TwirlCount);

    /// <summary>Place, radius and push.</summary>
    public ReadOnlySpan<Vector4> Waves => _waves.AsSpan(0, WaveCount);

    public int TwirlCount { get; private set; }

    public int WaveCount { get; private set; }

    public void Collect(Camera camera, float blend)
    {
        Any = false;
        Blur = 0;
        Mask = Rgba.Clear;
        Shift = Vector2.Zero;
        Rush = Vector3.Zero;
        Bars = 0;
        TwirlCount = 0;
        WaveCount = 0;
        AddFrom(camera.Node, blend);
        IReadOnlyList<Node> children = camera.Node.Children;
        for (int i = 0; i < children.Count; i++)
        {
            AddFrom(children[i], blend);
        }
    }

    /// <summary>More than can be told apart are left out.</summary>
    public void AddTwirl(Vector4 twirl)
    {
        if (TwirlCount < MaxWarps)
        {
            _twirls[TwirlCount++] = twirl;
        }
    }

    public void AddWave(Vector4 wave)
    {
        if (WaveCount < MaxWarps)
        {
            _waves[WaveCount++] = wave;
        }
    }

    private void AddFrom(Node node, float blend)
    {
        IReadOnlyList<Component> components = node.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is ScreenEffect { Running: true } effect)
            {
                Any = true;
                effect.AddTo(this, blend);
            }
        }
    }
}
