using System.Numerics;
using Engine.Scenes;
using Engine.Ui;

namespace Game.Shop;

/// <summary>A heart of glass that fills while the next one is on its way, with a glint on the surface.</summary>
public sealed class FillingHeart : Component
{
    private const float HalfHeight = 72;

    /// <summary>Below this the surface is too narrow for the glint, and above the other the heart's cleft cuts it.</summary>
    private const float Tip = 0.13f;
    private const float Cleft = 0.86f;

    public Sprite? Front { get; set; }

    public Sprite? Line { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float Fill
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            Pour();
        }
    }

    protected override void OnCreate() => Pour();

    private void Pour()
    {
        Front?.Fill = Fill;
        Line?.Node.Position = new Vector3(float.Lerp(25, 7, Math.Min(Fill / Tip, 1)), float.Lerp(-HalfHeight, HalfHeight, Fill), 0);
        Line?.Node.Scale = new Vector3(float.Lerp(0.1f, 1.4f, Fill), 1, 1);
        Line?.Alpha = Math.Clamp(Math.Min(Fill - Tip, Cleft - Fill) * 12, 0, 1);
    }
}
