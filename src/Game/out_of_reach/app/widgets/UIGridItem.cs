using Engine.Scenes;
using Engine.Ui;

namespace Game.OutOfReach;

/// <summary>What one row of a <see cref="UIGridController{TItem}"/> shows. Two with the same id are the same.</summary>
public class UIGridItem
{
    private object? _controller;

    /// <summary>Given by the controller, each only once.</summary>
    public int Id { get; internal set; }

    /// <summary>Whatever its user wants to find here again.</summary>
    public object? UserState { get; set; }

    /// <summary>Its row.</summary>
    public Node Transform_Prop { get; private set; } = null!;

    /// <summary>Once, when the row exists: fills it.</summary>
    public virtual void InitUI()
    {
    }

    /// <summary>The row is gone.</summary>
    public virtual void Dispose()
    {
    }

    public virtual void ChangeSprite(string name)
    {
    }

    public void SetTransform(Node transform) => Transform_Prop = transform;

    public void SetController(object controller) => _controller = controller;

    public UIGridController<TItem>? GetController<TItem>()
        where TItem : UIGridItem => _controller as UIGridController<TItem>;

    /// <summary>Sets what a button of the row does.</summary>
    public void AddClickEvent(Node transform, Action? callback)
    {
        if (callback is not null && transform.Get<Button>() is { } button)
        {
            button.OnClick = callback;
        }
    }

    public sealed override bool Equals(object? obj) => obj is UIGridItem other && other.Id == Id;

    public sealed override int GetHashCode() => Id;
}
