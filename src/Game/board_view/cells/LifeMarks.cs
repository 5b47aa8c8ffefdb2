using System.Numerics;
using Engine.Scenes;

namespace Game.BoardView;

/// <summary>A row of lamps that go out from the right, so that the hits left are seen as a length.</summary>
public sealed class LifeMarks : Component
{
    private const float Spacing = 19;

    [NotCopied]
    private readonly List<Node> _lamps = [];

    public Node Mark { get; set; } = null!;

    /// <summary>Many marks move closer together rather than reach farther than this.</summary>
    public float Width { get; set; } = 100;

    internal int Count => _lamps.Count;

    internal int Left
    {
        get => _lamps.Count(static lamp => lamp.Active);
        set
        {
            for (int i = 0; i < _lamps.Count; i++)
            {
                _lamps[i].Active = i < value;
            }
        }
    }

    /// <summary>The mark that goes out when so many hits are left.</summary>
    internal Node this[int left] => _lamps[Math.Clamp(left, 0, _lamps.Count - 1)].Parent!;

    internal void Lay(int count)
    {
        float spacing = Math.Min(Spacing, Width / count);
        for (int i = 0; i < count; i++)
        {
            Node mark = Mark.Copy();
            mark.Name = $"Life{i}";
            mark.Position = new Vector3((i - ((count - 1) / 2f)) * spacing, 0, 0);
            mark.Active = true;
            _lamps.Add(mark.Children[0]);
        }
    }
}
