using Engine.Drawing;
using Engine.Scenes;

namespace Engine.Cameras.Effects;

/// <summary>
/// Changes the picture of one camera, and of no other: the one on its own object or right above it.
/// Several of them, also of one kind, work together; what they show is up to their fields, which somebody
/// else moves.
/// </summary>
public abstract class ScreenEffect : Component
{
    internal abstract void AddTo(ScreenEffects effects, float blend);

    protected void Set(ref BlendedFloat field, float value) => field.Set(value, Node is null ? -1 : Scene.Clock.Tick);

    protected float Drawn(in BlendedFloat field, float blend) => field.At(Scene.Clock.Tick, blend);
}
