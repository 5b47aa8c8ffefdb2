using Engine.Scenes;
using Foundation;

namespace Game.App;

/// <summary>
/// Keeps copies of things that come and go all the time, such as effects and flying sprites, so that showing
/// one again makes nothing new. Copies are handed out switched off, and whoever takes one gives it back.
/// </summary>
public sealed class GameObjectPool
{
    /// <summary>Seconds between two looks for copies that were forgotten.</summary>
    private const double SweepInterval = 1;

    /// <summary>A copy that is still hidden by then was forgotten.</summary>
    private const double LongestHidden = 10;

    private readonly Scene _scene;

    /// <summary>Free copies by what they are copies of.</summary>
    private readonly Dictionary<Node, Queue<Node>> _free = [];
    private readonly Dictionary<Node, double> _handedOut = [];

    /// <summary>What each copy is a copy of.</summary>
    private readonly Dictionary<Node, Node> _originals = [];
    private readonly Dictionary<string, Node> _resources = [];
    private readonly List<Node> _forgotten = [];
    private double _lastSweep;

    public GameObjectPool(Scene scene)
    {
        Only<GameObjectPool>.Set(this);
        _scene = scene;
    }

    public static GameObjectPool Instance => Only<GameObjectPool>.Needed;

    /// <summary>A copy beside its original, with the same place.</summary>
    public Node Instantiate(Node template, CacheLevel level) =>
        level == CacheLevel.NoCache ? template.Copy() : Take(template, template.Parent ?? _scene.Root);

    /// <summary>A copy of what a template makes; null when there is no such template.</summary>
    public Node? InstantiateResource(string resourcePath, CacheLevel cacheLevel)
    {
        if (cacheLevel == CacheLevel.NoCache || GlobalVars.LowMemMode)
        {
            return Load(resourcePath);
        }

        if (!_resources.TryGetValue(resourcePath, out Node? template) || template.Destroyed)
        {
            template = Load(resourcePath);
            if (template is null)
            {
                return null;
            }

            template.Active = false;
            _resources[resourcePath] = template;
        }

        return Take(template, _scene.Root);
    }

    /// <summary>Makes copies before they are needed, and one more.</summary>
    public void PreLoadResource(string resourcepath, Node parent, int cacheCount, CacheLevel cacheLevel)
    {
        var copies = new List<Node>();
        for (int i = 0; i <= cacheCount; i++)
        {
            if (InstantiateResource(resourcepath, cacheLevel) is { } copy)
            {
                copy.SetParent(parent);
                copies.Add(copy);
            }
        }

        copies.ForEach(FreeToPool);
    }

    /// <summary>Gives a copy back. Anything else is left alone.</summary>
    public void FreeToPool(Node copy)
    {
        if (!_handedOut.Remove(copy))
        {
            return;
        }

        if (copy.Destroyed)
        {
            _originals.Remove(copy);
            return;
        }

        copy.Active = false;
        Node original = _originals[copy];
        if (!_free.TryGetValue(original, out Queue<Node>? free))
        {
            free = new Queue<Node>();
            _free.Add(original, free);
        }

        free.Enqueue(copy);
    }

    /// <summary>Gives up a template; copies of it live on.</summary>
    public void FreeResource(string resourcePath)
    {
        if (_resources.Remove(resourcePath, out Node? template))
        {
            template.Destroy();
        }
    }

    /// <summary>Destroys a copy instead of keeping it.</summary>
    public void FreeToDispose(Node copy)
    {
        if (_originals.Remove(copy))
        {
            _handedOut.Remove(copy);
            copy.Destroy();
        }
    }

    public bool IsCacheObject(Node node) => _originals.ContainsKey(node);

    public bool IsCacheResource(string resourcePath) => _resources.ContainsKey(resourcePath);

    /// <summary>Once a fixed step: takes back what its user has hidden and forgotten.</summary>
    public void PoolUpdate()
    {
        double now = Timer.GetSysTimeSinceStartUp();
        if (_handedOut.Count == 0 || now <= _lastSweep + SweepInterval)
        {
            return;
        }

        _lastSweep = now;
        foreach ((Node copy, double since) in _handedOut)
        {
            if (now > since + LongestHidden && !copy.ActiveInTree)
            {
                _forgotten.Add(copy);
            }
        }

        foreach (Node copy in _forgotten)
        {
            FreeToPool(copy);
        }

        _forgotten.Clear();
    }

    private Node Take(Node original, Node parent)
    {
        Node? copy = null;
        if (_free.TryGetValue(original, out Queue<Node>? free))
        {
            while (copy is null && free.TryDequeue(out Node? next))
            {
                if (next.Destroyed)
                {
                    _originals.Remove(next);
                }
                else
                {
                    copy = next;
                }
            }
        }

        if (copy is null)
        {
            copy = original.Copy(parent);
            _originals.Add(copy, original);
        }
        else
        {
            copy.SetParent(parent);
            copy.Position = original.Position;
            copy.Rotation = original.Rotation;
            copy.Scale = original.Scale;
        }

        _handedOut.Add(copy, Timer.GetSysTimeSinceStartUp());
        return copy;
    }

    private Node? Load(string path)
    {
        Node? made = ResourceManager.Singleton.Create(path, _scene.Root);
        if (made is null)
        {
            Log.Error($" res {path} not exist!");
        }

        return made;
    }
}
