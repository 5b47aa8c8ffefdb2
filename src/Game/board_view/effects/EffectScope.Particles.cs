using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;

namespace Game.BoardView;

/// <content>
/// The templates of the folder Effects, by name. An empty or unknown name shows nothing. What is returned is only
/// lent: it may be turned or stopped, and goes back to the pool as soon as nothing of it is left to see.
/// </content>
public partial class EffectScope
{
    /// <summary>Shows an effect at a place.</summary>
    /// <param name="parent">In place of the scope's layer: the effect moves with it, and ends when it is hidden.</param>
    /// <param name="depth">Is added to the depths that its template gives.</param>
    public ParticleEffect? AddEffect(
        string name, FlyPoint at, float delay = 0, Rgba? color = null, float scale = 1, float angle = 0, string? audio = null, Node? parent = null, int depth = 0)
    {
        parent ??= LayerOf(EffectSprite.Particle);
        if (Take(name, parent, color) is not { } effect)
        {
            return null;
        }

        effect.Node.Scale *= new Vector3(scale, scale, 1);
        effect.Node.Angle += angle;
        effect.Raise(depth);
        new DelayParticle(this, effect, at, delay, audio).Start();
        return effect.Root;
    }

    /// <param name="y">Counts downward.</param>
    /// <param name="layer">Any but 0 lies in front of 0.</param>
    public ParticleEffect? AddPartile(string name, string? audio, int x, int y, Node? trans, float delay = 0, int layer = 0) =>
        AddEffect(name, new Vector2(x, -y), delay, audio: audio, parent: trans, depth: layer == 0 ? 0 : 1);

    public ParticleEffect? AddPartileWithScale(string name, string? audio, int x, int y, Node? trans, float delay, int layer, Vector3 scale)
    {
        ParticleEffect? effect = AddPartile(name, audio, x, y, trans, delay, layer);
        effect?.Node.Scale = scale;
        return effect;
    }

    /// <summary>Moves an effect straight and evenly. Its sound is heard at once.</summary>
    /// <param name="lifeTime">Seconds for which it emits; 0 is as long as it moves.</param>
    public ParticleEffect? AddFlyPartile(
        string name, FlyPoint from, FlyPoint to, float duration, Node? parant = null, float startDelay = 0, float lifeTime = 0, string? audio = null, Rgba? color = null)
    {
        if (Take(name, parant ?? LayerOf(EffectSprite.Particle), color) is not { } effect)
        {
            return null;
        }

        PlaySound(audio);
        new StraightFlight(this, effect, from, to, duration, startDelay, lifeTime == 0 ? duration : lifeTime).Start();
        return effect.Root;
    }

    public void AddFlyPartileWithAttractor(FlyAttractor attractor, string name, FlyPoint startPos, Action? action = null)
    {
        if (Take(name, LayerOf(EffectSprite.Particle), null) is { } effect)
        {
            new AttractorFlight(this, effect.Node, attractor, startPos, action).Start();
        }
    }

    /// <summary>A hidden effect that is the caller's own, until it destroys it or gives it back.</summary>
    public ParticleEffect? GetAPartile(string name, Node trans)
    {
        Node? made = name.Length == 0 ? null : App.ResourceManager.Singleton.Create(Manager.Stock.PathOf(name), trans);
        made?.Active = false;
        return made?.GetOrAdd<ParticleEffect>();
    }

    private static PooledEffect? Take(string name, Node parent, Rgba? color)
    {
        PooledEffect? effect = string.IsNullOrEmpty(name) ? null : Manager.Stock.Take(Manager.Stock.PathOf(name), parent);
        if (color is { } tint)
        {
            effect?.Tint(tint);
        }

        return effect;
    }
}
