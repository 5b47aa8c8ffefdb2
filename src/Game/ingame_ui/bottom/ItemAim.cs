using Game.Board;
using Game.Play;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>One item in the player's hand, from being picked up until it is used or put back.</summary>
/// <param name="ended">Called when it is over by itself, with whether the board has taken the item.</param>
internal sealed class ItemAim(StageTry stage, PurchasedItem item, ItemShows shows, Action<bool> ended)
{
    /// <summary>Seconds from the tap to the blow.</summary>
    private const double HammerSwing = 0.5;

    public PurchasedItem Item => item;

    /// <summary>It is on its way, and can neither be aimed anew nor put back.</summary>
    public bool IsLocked { get; private set; }

    /// <summary>The first piece of an exchange is chosen.</summary>
    public bool NeedsSecondTarget => stage.Items.FirstExchangeCell is not null;

    public static bool NeedsTarget(PurchasedItem item) => item != PurchasedItem.ItemInGame_Resort;

    public void UseNotTargetItem()
    {
        if (!NeedsTarget(item) && stage.Items.PlayAutoResortEffect())
        {
            ended(true);
        }
    }

    public void SelectTarget(Position cell)
    {
        switch (item)
        {
            case PurchasedItem.ItemInGame_Hammer when stage.Items.CanHammerEat(cell):
                IsLocked = true;
                shows.SwingHammer(stage, cell);
                stage.After(HammerSwing, () => End(stage.Items.HammerEat(cell)));
                break;
            case PurchasedItem.ItemInGame_Rainbow when stage.Items.ItemEatAColor(cell):
                shows.OpenRainbow(stage);
                End(used: true);
                break;
            case PurchasedItem.ItemInGame_Exchange:
                Exchange(cell);
                break;
        }
    }

    public void LetGo() => stage.Items.CancelExchangeBlock();

    private void Exchange(Position cell)
    {
        if (!NeedsSecondTarget)
        {
            stage.Items.SelectFirstExchangeBlock(cell);
        }
        else if (cell == stage.Items.FirstExchangeCell)
        {
            End(used: false);
        }
        else
        {
            IsLocked = stage.Items.SelectSecondExchangeBlock(cell, () => End(used: true));
        }
    }

    private void End(bool used)
    {
        IsLocked = false;
        ended(used);
    }
}
