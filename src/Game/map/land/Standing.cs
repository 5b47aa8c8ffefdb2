using System.Numerics;
using Engine.Scenes;
using Engine.Ui;

namespace Game.Map;

/// <summary>Gives a thing of the map a shadow at its foot, as wide as its picture.</summary>
public sealed class Standing : Component
{
    private const float Flatness = 0.36f;

    /// <summary>The lamp stands at the left.</summary>
    private static readonly Vector3 Cast = new(0.09f, 0.02f, 0);

    /// <summary>The shadow's width, as a part of the picture's; 0 for none.</summary>
    public float Shadow { get; set; } = 1.15f;

    protected override void OnCreate()
    {
        Node shadow = Node.Find("Shadow")!;
        float width = Shadow * Node.Get<Sprite>()!.Width;
        shadow.Active = width > 0;
        shadow.Position = Cast * width;
        Sprite blot = shadow.GetBelow<Sprite>()!;
        blot.Width = width;
        blot.Height = Flatness * width;
        blot.Color = Node.GetAbove<MapArea>()?.Shade ?? blot.Color;
    }
}
