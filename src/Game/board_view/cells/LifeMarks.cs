using System.Globalization;
using System.Numerics;
using Engine.Scenes;
using Engine.Ui;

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

    /// <summary>More than this are one mark with a number beside it.</summary>
    public int Most { get; set; } = int.MaxValue;

    public Label? Number { get; set; }

    internal int Count => _lamps.Count;

    internal int Left
    {
        get => HasNumber ? int.Parse(Number!.Text, CultureInfo.InvariantCulture) : _lamps.Count(static lamp => lamp.Active);
        set
        {
            Number?.Write($"{value}");
            for (int i = 0; i < _lamps.Count; i++)
            {
                _lamps[i].Active = i < value;
            }
        }
    }

    private bool HasNumber => Number is { Node.Active: true };

    /// <summary>The mark that goes out when so many hits are left.</summary>
    internal Node this[int left] => _lamps[Math.Clamp(left, 0, _lamps.Count - 1)].Parent!;

    internal void Lay(int count)
    {
        Number?.Node.Active = count > Most;
        if (HasNumber)
        {
            AddMark(-Number!.Node.Position.X);
            return;
        }

        float spacing = Math.Min(Spacing, Width / count);
        for (int i = 0; i < count; i++)
        {
            AddMark((i - ((count - 1) / 2f)) * spacing);
        }
    }

    private void AddMark(float x)
    {
        Node mark = Mark.Copy();
        mark.Name = $"Life{_lamps.Count}";
        mark.Position = new Vector3(x, 0, 0);
        mark.Active = true;
        _lamps.Add(mark.Children[0]);
    }
}
