namespace Game.App;

/// <summary>What all managers have in common but their class: each exists once.</summary>
public abstract class BaseManager<T> : BaseManager
    where T : BaseManager<T>, new()
{
    protected BaseManager() => Only<T>.Set((T)this);

    /// <summary>None until the game has loaded that far.</summary>
    public static T? Instance => Only<T>.Instance;

    public override void Reload()
    {
        Only<T>.Clear();
        Create<T>();
    }
}
