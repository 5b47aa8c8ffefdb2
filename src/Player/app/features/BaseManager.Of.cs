namespace Game.App;

/// <summary>What all managers have in common but their class: each exists once.</summary>
public abstract class BaseManager<T> : BaseManager
    where T : BaseManager<T>, new()
{
    protected BaseManager() => Only<T>.Set((T)this);

    public override void Reload()
    {
        Only<T>.Clear();
        Create<T>();
    }
}
