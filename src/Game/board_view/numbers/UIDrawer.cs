using Game.App;

namespace Game.BoardView;

/// <summary>Nothing draws numbers over the board yet.</summary>
public sealed class UIDrawer
{
    public UIDrawer() => Only<UIDrawer>.Set(this);
}
