using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.Shop;

namespace Game.Rewards;

/// <summary>The row of items in <see cref="UIPiggyInfo"/>. Those that are still to be earned are locked, and say so when tapped.</summary>
internal sealed class PiggyGifts
{
    public const int Places = 3;

    /// <summary>Where the row stands with one, two and three items, so that they are centred.</summary>
    private static readonly float[] Shifts = [95, 45, 0];

    private static readonly Vector3 TipOffset = new(0, 30, 0);

    private readonly Node _container;
    private readonly TweenScale _itemTips;
    private readonly (GoodsSlot Gift, Node Mark)[] _places = new (GoodsSlot, Node)[Places];

    public PiggyGifts(Node board)
    {
        _container = board.Find("Container")!;
        _itemTips = board.Find<TweenScale>("ItemTip")!;
        for (int i = 0; i < Places; i++)
        {
            GoodsSlot gift = board.Find<GoodsSlot>($"GiftItem{i + 1}")!;
            Button mark = board.Find<Button>($"NotHave{i + 1}")!;
            mark.OnClick = () => ShowItemTips(gift.Node);
            _places[i] = (gift, mark.Node);
        }
    }

    public void Show(PiggyData tier, int coins)
    {
        int count = Math.Min(tier.GetRewardsCount(), Places);
        int earned = coins >= tier.minOpenCoin ? tier.ItemsAt(coins).Count : 0;
        _container.Position = _container.Position with { X = Shifts[count - 1] };
        _itemTips.Node.Active = false;
        foreach ((int i, (GoodsSlot gift, Node mark)) in _places.Index())
        {
            gift.Node.Active = i < count;
            if (i < count)
            {
                (PurchasedItem item, int amount) = (i < earned ? tier.ItemsAt(coins) : tier.fullReward).GetAt(i);
                gift.Show(RewardValue.Item(item, amount));
                gift.Amount?.Node.Active = i < earned;
                mark.Active = i >= earned;
            }
        }
    }

    private void ShowItemTips(Node gift)
    {
        _itemTips.Node.Position = gift.Position + TipOffset;
        _itemTips.Node.Active = true;
        _itemTips.Restart();
    }
}
