/*
 * Show keeps the two ends of the selection and the blink state; Build turns them into at most two
 * plain quads, placed by the label on the parent node.
 */
using System.Numerics;
using Engine.Drawing;

namespace Engine.Ui;

/// <summary>Shows in the label above it where the next letter goes, and which ones are selected.</summary>
internal sealed class TextCursor : Widget
{
    private const float Thickness = 2.5f;
    private const float SelectionAlpha = 0.35f;

    private int _from;
    private int _to;
    private bool _visible;

    /// <param name="to">Where the cursor stands.</param>
    /// <param name="visible">Blinking switches it off now and then.</param>
    public void Show(int from, int to, bool visible)
    {
        Set(ref _from, from);
        Set(ref _to, to);
        Set(ref _visible, visible);
    }

    protected override void Build(QuadList quads)
    {
        if (Node.Parent?.Get<Label>() is not { } label)
        {
            return;
        }

        // The selection may run backward: from 5 to 2, start is the place of 2 and end that of 5,
        // so the width isn't negative.
        Vector2 start = label.PlaceOf(Math.Min(_from, _to));
        Vector2 end = label.PlaceOf(Math.Max(_from, _to));
        if (start != end)
        {
            Add(quads, label, start, end.X - start.X, label.Color.WithAlpha(SelectionAlpha));
        }

        if (_visible)
        {
            // The cursor stands at _to, which is the start only when selecting backward.
            Vector2 at = _to < _from ? start : end;
            Add(quads, label, at - new Vector2(Thickness / 2, 0), Thickness, label.Color with { A = 255 });
        }
    }

    private static void Add(QuadList quads, Label label, Vector2 at, float width, Rgba color)
    {
        ref Quad quad = ref quads.Add();
        // At font size 20 this reaches from 4 below the place to 18 above.
        quad.Min = at - new Vector2(0, label.FontSize * 0.2f);
        quad.Max = at + new Vector2(width, label.FontSize * 0.9f);
        quad.Look = QuadLook.Plain;
        quad.Top = quad.Bottom = color;
    }
}
