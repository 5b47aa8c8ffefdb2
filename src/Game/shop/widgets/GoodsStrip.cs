using System.Numerics;
using Engine.Scenes;
using Engine.Ui;

namespace Game.Shop;

/// <summary>Fits the slots that are shown below it on a low board: a few in one line, more in two, with the amounts beside the pictures.</summary>
public sealed class GoodsStrip : Component
{
    private const int MostInLine = 4;

    public void Reposition()
    {
        GoodsSlot[] slots = [.. Node.Children.Where(child => child.Active).Select(child => child.Get<GoodsSlot>()).OfType<GoodsSlot>()];
        bool twoLines = slots.Length > MostInLine;
        (int columns, float step, float scale) = twoLines ? (3, 126, 0.66f) : slots.Length == MostInLine ? (MostInLine, 94, 0.82f) : (slots.Length, 122, 0.98f);
        foreach ((int i, GoodsSlot slot) in slots.Index())
        {
            float x = ((i % columns) - ((columns - 1) / 2f)) * step;
            slot.Node.Position = twoLines ? new Vector3(x - 14, i < columns ? 28 : -40, 0) : new Vector3(x, 0, 0);
            slot.Node.Scale = new Vector3(scale, scale, 1);
            slot.Amount!.Pivot = twoLines ? Pivot.Left : Pivot.Center;
            slot.Amount.Node.Position = twoLines ? new Vector3(44, -14, 0) : new Vector3(0, -54, 0);
            slot.Time!.Node.Position = twoLines ? new Vector3(80, 30, 0) : new Vector3(26, 50, 0);
        }
    }

    protected override void OnCreate() => Reposition();
}
