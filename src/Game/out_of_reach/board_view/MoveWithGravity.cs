using System.Numerics;
using Engine.Scenes;
using Engine.Ui;
using Foundation;

namespace Game.OutOfReach;

/// <summary>Lets its object lean away from the pointer, as it would with the tilt of a phone, so that it seems to lie deeper.</summary>
public sealed class MoveWithGravity : Component
{
    /// <summary>How far it goes to either side.</summary>
    public float Width { get; set; } = 100;

    public float Up { get; set; } = 100;

    public float Down { get; set; } = 100;

    /// <summary>Leans towards the pointer instead.</summary>
    public bool bInvert { get; set; }

    /// <summary>Its sprite grows by the way that it can go, so that no edge comes into sight.</summary>
    public bool bScale { get; set; } = true;

    public override TickPhase Phase => TickPhase.Motion;

    /// <summary>From -1 to 1 over the screen, x to the right and y up.</summary>
    private Vector2 Tilt => Scene.Touches.Pointer is { } pointer
        ? ((2 * pointer / Scene.Services.Screen.Size) - Vector2.One) * new Vector2(1, -1)
        : Vector2.Zero;

    protected override void OnStart()
    {
        if (bScale && Node.Get<Sprite>() is { } sprite)
        {
            sprite.Width += 2 * (int)Width;
            sprite.Height += (int)(Up + Down);
        }
    }

    protected override void OnTick()
    {
        Vector2 target = Tilt * new Vector2(Width, Up) * (bInvert ? 1 : -1);
        Vector2 place = Vector2.Lerp(Node.Position.AsVector2(), target, (float)Ticks.Seconds * 10);
        Node.Position = new Vector3(Vector2.Clamp(place, new Vector2(-Width, -Down), new Vector2(Width, Up)), Node.Position.Z);
    }
}
