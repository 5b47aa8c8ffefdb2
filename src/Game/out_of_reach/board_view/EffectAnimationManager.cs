using Engine.Motion;
using Game.BoardView;

namespace Game.OutOfReach;

/// <summary>Lets the next step of a show wait for the end of a clip, for callers without an <see cref="EffectScope"/>.</summary>
public static class EffectAnimationManager
{
    /// <inheritdoc cref="EffectScope.PlayAnim"/>
    public static void PlayAnim(ClipPlayer anim, string animName, Action? onPlayed) => FlyEffectManager.Singleton.PlayAnim(anim, animName, onPlayed);
}
