using Engine.Scenes;
using Engine.Ui;

namespace Game.Shop;

/// <summary>What one tab of the store shows: goods in a list that scrolls.</summary>
/// <param name="name">Of its object in the store's template.</param>
internal abstract class StoreShelf(UIStore store, string name)
{
    public Node Node { get; } = store.GetChild(name);

    protected UIStore Store => store;

    /// <summary>Shows what is for sale now.</summary>
    public abstract void Refresh();

    public void Rewind() => Node.GetBelow<ScrollView>()?.Reset();
}
