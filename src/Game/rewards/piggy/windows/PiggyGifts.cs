using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Game.App;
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

    public PiggyGifts(UIWindow window)
    {
        _container = window.GetChild("Container");
        _itemTips = window.GetChildComponent<TweenScale>("ItemTip");
        for (int i = 0; i < Places; i++)
        {
            GoodsSlot gift = window.GetChildComponent<GoodsSlot>($"GiftItem{i + 1}");
            _places[i] = (gift, window.AddButtonClick($"NotHave{i + 1}", () => ShowItemTips(gift.Node)).Node);
        }
    }

    public void Show(PiggyManager piggy)
    {
        int count = Math.Min(piggy.GetRewardsCount(), Places);
        int earned = piggy.IsCanOpen() ? piggy.GetRewardItem().Count : 0;
        _container.Position = _container.Position with { X = Shifts[count - 1] };
        _itemTips.Node.Active = false;
        foreach ((int i, (GoodsSlot gift, Node mark)) in _places.Index())
        {
            gift.Node.Active = i < count;
            if (i < count)
            {
                (PurchasedItem item, int amount) = (i < earned ? piggy.GetRewardItem() : piggy.Tier.fullReward).GetAt(i);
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
