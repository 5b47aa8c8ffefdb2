using Engine.Motion;
using Game.BoardView;

namespace Game.OutOfReach;

/// <summary>Lets the next step of a show wait for the end of a clip, for callers without an <see cref="EffectScope"/>.</summary>
public static class EffectAnimationManager
{
    /// <summary>
    /// Calls back in the first update in which the clip no longer plays. While another one is awaited on the same player
    /// the request is ignored, and never answered.
    /// </summary>
    public static void PlayAnim(ClipPlayer anim, string animName, Action? onPlayed) => FlyEffectManager.Singleton.PlayAnim(anim, animName, onPlayed);
}
