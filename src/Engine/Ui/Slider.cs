using System.Numerics;
using Engine.Touch;

namespace Engine.Ui;

/// <summary>A progress bar that a finger can set, anywhere on the collider of its object.</summary>
public sealed class Slider : ProgressBar, IDragTarget
{
    /// <summary>Called with the new value when a finger has changed it.</summary>
    public Action<float>? OnChange { get; set; }

    bool IDragTarget.CanDrag => true;

    bool IDragTarget.OnHold(Vector3 at)
    {
        MoveTo(at);
        return true;
    }

    void IDragTarget.OnDrag(Vector3 at) => MoveTo(at);

    void IDragTarget.OnLetGo()
    {
    }

    private void MoveTo(Vector3 world)
    {
        if (Filled is not { } bar)
        {
            return;
        }

        Vector3 point = bar.Node.ToLocal(world);
        Vector2 part = (new Vector2(point.X, point.Y) - bar.Min) / (bar.Max - bar.Min);
        float before = Value;
        Value = bar.FillFrom switch
        {
            FillFrom.Left => part.X,
            FillFrom.Right => 1 - part.X,
            FillFrom.Top => 1 - part.Y,
            _ => part.Y,
        };
        if (Value != before)
        {
            OnChange?.Invoke(Value);
        }
    }
}
