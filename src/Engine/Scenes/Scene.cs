using Engine.Touch;
using Engine.Ui;
using Foundation;

namespace Engine.Scenes;

/// <summary>The tree of all objects, and the lists of components that tick.</summary>
public sealed class Scene
{
    private readonly List<Component>[] _scheduled = [.. Enum.GetValues<TickPhase>().Select(_ => new List<Component>())];
    private readonly HashSet<(Type Component, string Hook)> _reported = [];
    private int _lastId;

    public Scene(Services services)
    {
        Services = services;
        Root = new Node(this, "", 0);
        Root.RefreshActive();
        Touches = new Touches(this);
        services.Pictures.Language = services.Texts.Language;
        services.Pictures.Changed += () => Looks++;
        services.Texts.Changed += () =>
        {
            services.Pictures.Language = services.Texts.Language;
            Looks++;
        };
    }

    public Services Services { get; }

    public Clock Clock => Services.Clock;

    /// <summary>Fingers and keys on the objects of this scene.</summary>
    public Touches Touches { get; }

    /// <summary>Has no name of its own in paths.</summary>
    public Node Root { get; }

    /// <summary>Grows whenever objects come, go, are shown, hidden or reordered: what depends on tree order asks it.</summary>
    public int TreeVersion { get; private set; }

    /// <summary>The last tick in which something was on its way to where it then stays, and didn't just sway.</summary>
    public long LastStir { get; private set; }

    /// <summary>Grows when the same names stand for other pictures or texts than before.</summary>
    internal int Looks { get; private set; }

    /// <summary>The switch whose handler is being called; no other one calls its own meanwhile.</summary>
    internal Toggle? ChangingToggle { get; set; }

    public Node Create(string name, Node? parent = null)
    {
        var node = new Node(this, name, ++_lastId);
        node.SetParent(parent ?? Root);
        return node;
    }

    /// <summary>The first active object of that name, or at that path, in the whole scene.</summary>
    public Node? Find(string path)
    {
        int slash = path.IndexOf('/');
        if (slash < 0)
        {
            return FindActive(Root, path);
        }

        Node? found = FindActive(Root, path[..slash])?.Find(path[(slash + 1)..]);
        return found is { ActiveInTree: true } ? found : null;
    }

    public void Tick(TickPhase phase)
    {
        List<Component> components = _scheduled[(int)phase];
        int kept = 0;

        // What is switched on meanwhile joins in: else it would be drawn once before its tweens put it at their start.
        for (int i = 0; i < components.Count; i++)
        {
            Component component = components[i];
            if (!component.Running)
            {
                component.Scheduled = false;
                continue;
            }

            component.Tick();
            components[kept++] = component;
        }

        components.RemoveRange(kept, components.Count - kept);
    }

    /// <summary>To be called in each tick by what moves once and then stays: on a screen where nothing does, fewer pictures are painted.</summary>
    public void Stir() => LastStir = Clock.Tick;

    internal void Schedule(Component component)
    {
        if (!component.Scheduled)
        {
            component.Scheduled = true;
            _scheduled[(int)component.Phase].Add(component);
        }
    }

    internal void TreeChanged() => TreeVersion++;

    /// <summary>A failing component goes on being called, but is named in the log only once.</summary>
    internal void ReportFailure(Component component, string hook, Exception exception)
    {
        if (_reported.Add((component.GetType(), hook)))
        {
            Log.Error($"{component.GetType().Name} of {component.Node} failed in its {hook}", exception);
        }
    }

    private static Node? FindActive(Node below, string name)
    {
        foreach (Node child in below.Children)
        {
            if (!child.ActiveInTree)
            {
                continue;
            }

            if (child.Name == name)
            {
                return child;
            }

            if (FindActive(child, name) is { } found)
            {
                return found;
            }
        }

        return null;
    }
}
