namespace Game.Events;

/// <summary>The tree is closed; nothing leads to it.</summary>
public sealed class TreeManager
{
    public TreeManager() => Only<TreeManager>.Set(this);
}
