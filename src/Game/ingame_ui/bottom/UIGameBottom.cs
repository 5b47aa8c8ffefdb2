using Engine.Scenes;
using Game.App;
using Game.Board;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>The bar of items below the board.</summary>
public sealed class UIGameBottom : UIWindow
{
    /// <summary>An item is being aimed.</summary>
    public bool IsItemShown { get; private set; }

    /// <summary>An item that the board gave was spent in this try.</summary>
    public bool IsFreeItemUsed { get; private set; }

    /// <summary>What draws in the pieces that the colour item takes.</summary>
    public Node? ColorItemPlace => null;

    public override WindowCamera GetDefaultCamera() => WindowCamera.GameCamera;

    public override UIWindowManager.Anchor GetDefaultAnchor() => UIWindowManager.Anchor.BottomLeft;

    /// <summary>A try has been set up.</summary>
    public void Reset() => (IsItemShown, IsFreeItemUsed) = (false, false);

    public void UpdateItemButtons()
    {
    }

    /// <summary>A cell was tapped that the item in use can be aimed at.</summary>
    public void SelectTarget(Position pos)
    {
    }

    /// <summary>Puts the item back; false when none was aimed, or it can't be now.</summary>
    public bool HideUseItemState() => false;

    public Node? GetItemTransByItem(PurchasedItem item) => UIObject;

    /// <summary>An item that the board gave has landed on its button.</summary>
    public void OnItemArrived() => UpdateItemButtons();

    /// <summary>Play has begun.</summary>
    public void AlertTimeOutItem()
    {
    }
}
