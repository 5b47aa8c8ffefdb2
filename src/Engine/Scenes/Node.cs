using System.Numerics;
using Engine.Motion;

namespace Engine.Scenes;

/// <summary>
/// An object of the scene: a name, a place in the tree and in space, and components.
/// Space has x to the right, y up and z away from the viewer; angles are degrees.
/// </summary>
public sealed partial class Node
{
    private readonly List<Node> _children = [];
    private readonly List<Component> _components = [];
    private bool _active = true;

    internal Node(Scene scene, string name, int id)
    {
        Scene = scene;
        Name = name;
        Id = id;
    }

    public Scene Scene { get; }

    /// <summary>Unique for the run.</summary>
    public int Id { get; }

    public string Name { get; set; }

    public Node? Parent { get; private set; }

    public IReadOnlyList<Node> Children => _children;

    public IReadOnlyList<Component> Components => _components;

    public bool Destroyed { get; private set; }

    /// <summary>The object's own switch.</summary>
    public bool Active
    {
        get => _active;
        set
        {
            if (_active != value)
            {
                _active = value;
                RefreshActive();
            }
        }
    }

    /// <summary>Active, and so are all parents.</summary>
    public bool ActiveInTree { get; private set; }

    /// <summary>The place among the siblings; later ones are drawn in front where depths are equal.</summary>
    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is { } parent)
            {
                parent._children.Remove(this);
                parent._children.Insert(Math.Clamp(value, 0, parent._children.Count), this);
                Scene.TreeChanged();
            }
        }
    }

    /// <summary>Switches it on or off in a way that the player can follow, unless all around it comes or goes too.</summary>
    public void Show(bool shown) => GetOrAdd<Entrance>().Show(shown);

    public Node AddChild(string name) => Scene.Create(name, this);

    /// <summary>Keeps the local place; <paramref name="keepWorld"/> keeps the place on screen instead.</summary>
    public void SetParent(Node parent, bool keepWorld = false)
    {
        for (Node? above = parent; above is not null; above = above.Parent)
        {
            if (above == this)
            {
                throw new ArgumentException($"{Name} can't be moved below itself");
            }
        }

        Matrix4x4 world = World;
        Parent?._children.Remove(this);
        Parent = parent;
        parent._children.Add(this);
        MarkMoved();
        if (keepWorld && Matrix4x4.Invert(parent.World, out Matrix4x4 toParent))
        {
            SetLocal(world * toParent);
        }

        Jump();
        RefreshActive();
        Scene.TreeChanged();
    }

    /// <summary>A copy beside this object, with the same parent, place and switches.</summary>
    public Node Copy() => Copier.Copy(this, Parent ?? Scene.Root);

    /// <summary>A copy below another object.</summary>
    public Node Copy(Node parent) => Copier.Copy(this, parent);

    public void Destroy()
    {
        if (Destroyed)
        {
            return;
        }

        if (Parent is { Destroyed: false } parent)
        {
            parent._children.Remove(this);
            Scene.TreeChanged();
        }

        Destroyed = true;
        ActiveInTree = false;
        for (int i = _children.Count - 1; i >= 0; i--)
        {
            _children[i].Destroy();
        }

        for (int i = _components.Count - 1; i >= 0; i--)
        {
            _components[i].Dispose();
        }
    }

    public void DestroyChildren()
    {
        foreach (Node child in _children.ToArray())
        {
            child.Destroy();
        }
    }

    public T Add<T>()
        where T : Component, new() => (T)Add(new T());

    public Component Add(Component component)
    {
        Attach(component);
        component.Create();
        return component;
    }

    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first component of a kind on this object.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (Component component in _components)
        {
            if (component is T found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>The first component of a kind here or below, in tree order, on inactive objects too.</summary>
    public T? GetBelow<T>()
        where T : class
    {
        if (Get<T>() is { } here)
        {
            return here;
        }

        foreach (Node child in _children)
        {
            if (child.GetBelow<T>() is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>The nearest component of a kind here or among the parents.</summary>
    public T? GetAbove<T>()
        where T : class
    {
        for (Node? node = this; node is not null; node = node.Parent)
        {
            if (node.Get<T>() is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>All components of a kind here and below, in tree order.</summary>
    public List<T> AllBelow<T>()
        where T : class
    {
        List<T> found = [];
        CollectBelow(found);
        return found;
    }

    /// <summary>The same without garbage.</summary>
    public void CollectBelow<T>(List<T> into)
        where T : class
    {
        foreach (Component component in _components)
        {
            if (component is T found)
            {
                into.Add(found);
            }
        }

        foreach (Node child in _children)
        {
            child.CollectBelow(into);
        }
    }

    /// <summary>
    /// A direct child of that name, else what its children find, one after another; inactive ones count.
    /// With slashes each part is a direct child of the one before.
    /// </summary>
    public Node? Find(string path) => Find(path.Split('/'));

    public T? Find<T>(string path)
        where T : class => Find(path)?.Get<T>();

    public override string ToString() => Parent is null || Parent == Scene.Root ? Name : $"{Parent}/{Name}";

    internal void Attach(Component component)
    {
        _components.Add(component);
        component.Attach(this);
    }

    /// <summary>Runs the creation hooks of a tree that was put together with its fields first.</summary>
    internal void FinishCreation()
    {
        Each(_components, static component => component.Create());
        Each(_children, static child => child.FinishCreation());
    }

    internal void RefreshActive()
    {
        bool active = _active && !Destroyed && (Parent?.ActiveInTree ?? true);
        if (active == ActiveInTree)
        {
            return;
        }

        ActiveInTree = active;
        if (active)
        {
            Jump();
        }

        Scene.TreeChanged();
        Each(_components, static component => component.RefreshRunning());
        Each(_children, static child => child.RefreshActive());
    }

    /// <summary>Misses nobody when one takes itself or another out of the list.</summary>
    private static void Each<T>(List<T> list, Action<T> action)
        where T : class
    {
        for (int i = 0; i < list.Count; i++)
        {
            T item = list[i];
            action(item);
            if (i < list.Count && list[i] != item)
            {
                i--;
            }
        }
    }

    private Node? Find(string[] path)
    {
        Node? found = this;
        foreach (string part in path)
        {
            found = found?.FindChild(part);
        }

        for (int i = 0; found is null && i < _children.Count; i++)
        {
            found = _children[i].Find(path);
        }

        return found;
    }

    private Node? FindChild(string name)
    {
        foreach (Node child in _children)
        {
            if (child.Name == name)
            {
                return child;
            }
        }

        return null;
    }
}
