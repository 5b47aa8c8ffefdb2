using System.Numerics;
using Engine.Scenes;

namespace Engine.Ui;

/// <summary>A bar that fills with a value from 0 to 1.</summary>
public class ProgressBar : Component
{
    private float _value;

    public override TickPhase Phase => TickPhase.Layout;

    /// <summary>The sprite whose fill is the value; else the first one here or below.</summary>
    public Sprite? Bar { get; set; }

    /// <summary>Rides on the end of the filled part.</summary>
    public Node? Head { get; set; }

    public float Value
    {
        get => _value;
        set
        {
            _value = Math.Clamp(value, 0, 1);
            if (Node is not null)
            {
                Show();
            }
        }
    }

    protected Sprite? Filled => Bar.Exists() ? Bar : Node.GetBelow<Sprite>();

    protected override void OnCreate() => Show();

    /// <summary>The bar may have changed its size.</summary>
    protected override void OnTick() => PlaceHead();

    private void Show()
    {
        if (Filled is { } bar)
        {
            bar.Fill = _value;
            PlaceHead();
        }
    }

    private void PlaceHead()
    {
        if (!Head.Exists() || Filled is not { } bar)
        {
            return;
        }

        Vector2 part = bar.FillFrom switch
        {
            FillFrom.Left => new Vector2(_value, 0.5f),
            FillFrom.Right => new Vector2(1 - _value, 0.5f),
            FillFrom.Top => new Vector2(0.5f, 1 - _value),
            _ => new Vector2(0.5f, _value),
        };
        Vector2 end = bar.Min + (part * (bar.Max - bar.Min));
        Vector3 place = Head.Parent!.ToLocal(bar.Node.ToWorld(new Vector3(end, 0)));
        Head.Position = bar.FillFrom is FillFrom.Left or FillFrom.Right
            ? Head.Position with { X = place.X }
            : Head.Position with { Y = place.Y };
    }
}
