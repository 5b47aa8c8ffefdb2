using Engine.Scenes;

namespace Game.BoardView;

/// <summary>
/// Starts effects for one owner, a game on a board or a window, who can ask whether any still runs and end them all at once.
/// </summary>
/// <param name="layer">
/// The object that they live under, so that they take its scale and depth and are cut off with it. Without one they
/// fly over the whole screen, where places count from the left top corner, with y below 0.
/// </param>
public partial class EffectScope(Node? layer = null)
{
    /// <summary>Its effects make no sound.</summary>
    public bool Silent { get; init; }

    /// <summary>Something waits or plays that will end by itself.</summary>
    public bool IsBusy => Count(static effect => !effect.Loops) > 0;

    /// <summary>All that waits, plays or loops.</summary>
    public int EffectCount => Count(static _ => true);

    private static FlyEffectManager Manager => FlyEffectManager.Singleton;

    private static IReadOnlyList<FlyEffectData> AllEffects => Only<FlyEffectManager>.Instance?.Effects ?? [];

    /// <summary>Flights and attachments; particles that stay in their place don't count.</summary>
    public int GetFlyingEffectCount() => Count(static effect => effect is not (DelayParticle or AwaitedClip));

    /// <summary>Ends everything at once: nobody is called back, and what was hidden is shown. The scope can be used again.</summary>
    public void Clear() => Cancel(static (_, _) => true, null);

    /// <summary>The same for the attachments and particles on one object, before it is put to another use.</summary>
    public void ClearOn(Node target) => Cancel(static (effect, node) => effect.Target == node, target);

    internal Node LayerOf(EffectSprite kind) => layer ?? Manager.FlyObjOf(kind).Parent!;

    internal void PlaySound(string? name)
    {
        if (!Silent && !string.IsNullOrEmpty(name))
        {
            Manager.flyPanel.Scene.Services.Sounds?.PlaySound(name);
        }
    }

    private protected virtual bool Owns(FlyEffectData effect) => effect.Scope == this;

    private int Count(Func<FlyEffectData, bool> counts)
    {
        IReadOnlyList<FlyEffectData> all = AllEffects;
        int count = 0;
        for (int i = 0; i < all.Count; i++)
        {
            count += !all[i].HasEnded && Owns(all[i]) && counts(all[i]) ? 1 : 0;
        }

        return count;
    }

    private void Cancel(Func<FlyEffectData, Node?, bool> ends, Node? node)
    {
        // From the last one, which may play on an object of an earlier one.
        IReadOnlyList<FlyEffectData> all = AllEffects;
        for (int i = all.Count - 1; i >= 0; i--)
        {
            if (Owns(all[i]) && ends(all[i], node))
            {
                all[i].Cancel();
            }
        }
    }
}
