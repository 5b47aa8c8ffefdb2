using Engine.Scenes;
using Game.App;

namespace Game.BoardView;

/// <summary>
/// Lends what effects are made of from the pool. What comes back waits on a shelf, so that it is neither copied nor
/// destroyed with the piece or window that it last played on.
/// </summary>
internal sealed class EffectStock(Node shelf)
{
    private readonly Dictionary<string, string> _paths = [];

    public string PathOf(string effect) => _paths.TryGetValue(effect, out string? path) ? path : _paths[effect] = $"Effects/{effect}";

    /// <summary>Hidden, and looking as its template does. Null for an empty path or a missing template.</summary>
    public PooledEffect? Take(string path, Node parent)
    {
        if (path.Length == 0 || GameObjectPool.Instance.InstantiateResource(path, CacheLevel.NoRelease) is not { } node)
        {
            return null;
        }

        node.Active = false;
        node.SetParent(parent);
        var effect = node.GetOrAdd<PooledEffect>();
        effect.Reset();
        return effect;
    }

    public void GiveBack(Node? node)
    {
        if (node is null)
        {
            return;
        }

        if (!GameObjectPool.Instance.IsCacheObject(node))
        {
            node.Destroy();
        }
        else if (node.Destroyed)
        {
            GameObjectPool.Instance.FreeToDispose(node);
        }
        else
        {
            GameObjectPool.Instance.FreeToPool(node);
            node.SetParent(shelf);
        }
    }

    public void Preload(string path, int count) => GameObjectPool.Instance.PreLoadResource(path, shelf, count, CacheLevel.NoRelease);
}
