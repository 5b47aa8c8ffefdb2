using Engine.Scenes;
using Engine.Touch;
using Engine.Ui;
using Game.App;

namespace Game.IngameUi;

/// <summary>
/// The objects of the HUD, and which of them a finger can reach. It is no window: it stands over all screens
/// from the moment the title is left, and nothing closes it.
/// </summary>
internal sealed class UIHud
{
    private readonly List<BoxCollider> _colliders = [];

    public UIHud()
    {
        Node = ResourceManager.Singleton.CreateUI(nameof(UIHud), UIWindowManager.Singleton.UIAnchorObject(UIWindowManager.Anchor.Center));
        Node.CollectBelow(_colliders);
    }

    public Node Node { get; }

    /// <summary>All fingers pass through it.</summary>
    public bool IsLocked
    {
        get;
        set
        {
            field = value;
            RefreshColliders();
        }
    }

    public Node Child(string name) => Node.Find(name) ?? throw new InvalidOperationException($"The HUD has no {name}");

    public T Get<T>(string name)
        where T : Component => Child(name).Get<T>() ?? throw new InvalidOperationException($"The HUD's {name} has no {typeof(T).Name}");

    public void OnClick(string name, Action action) => Get<Button>(name).OnClick = action;

    /// <summary>For a button that opens a window. The HUD leaves a tick after another window has come, and must not push that away.</summary>
    public void OnClickWithoutWindow(string name, Action action) => OnClick(name, () =>
    {
        if (Windows.Front is null)
        {
            action();
        }
    });

    /// <summary>What is on its way out, or has faded, takes no finger any more.</summary>
    public void RefreshColliders()
    {
        foreach (BoxCollider collider in _colliders)
        {
            collider.Enabled = !IsLocked && !IsLeaving(collider.Node);
        }
    }

    private static bool IsLeaving(Node? node) => node is not null && (node.Get<HudSlide>() is { IsIn: false } || node.Get<Panel>() is { Alpha: < 1 } || IsLeaving(node.Parent));
}
