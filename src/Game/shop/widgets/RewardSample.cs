/*
 * Fills a gallery sample with fixed prices, two countdowns and a changing list of rewards.
 * OnCreate sets up the price tags and ends with one call of AddReward, so rewards show before the
 * first click. Each price button then runs AddReward, which moves _count on and redraws both lists
 * and the goal bar from it.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.App;

namespace Game.Shop;

/// <summary>For the gallery: what reward windows share. Each of its buttons adds a reward.</summary>
public sealed class RewardSample : Component
{
    private static readonly RewardValue[] Samples =
    [
        RewardValue.Coins(120),
        RewardValue.PetPoints(15),
        RewardValue.FreeHearts(minutes: 180),
        RewardValue.Item(PurchasedItem.ItemInGame_Hammer, 2),
        RewardValue.Item(PurchasedItem.ItemInGame_Rainbow, 1, timeLimit: 24),
        RewardValue.Item(PurchasedItem.ItemPreGame_AddBomb),
        RewardValue.Item(PurchasedItem.ItemInGame_Resort, 3),
        RewardValue.Item(PurchasedItem.Item_Hearts),
    ];

    /// <summary>
    /// AddReward steps before it draws, so the first view holds 5 rewards.
    /// </summary>
    private int _count = 4;

    protected override void OnCreate()
    {
        Price("ForCoins").ShowCoins(120);
        Price("ForPoints").ShowPetPoints(40);
        Price("ForMoney").ShowText("$0.99");
        Price("ForVideo").ShowVideo();
        Node.Find("Hours")!.GetBelow<Countdown>()!.Left = () => TimeSpan.FromHours(5) - TimeSpan.FromSeconds(Scene.Clock.RealTime);
        Node.Find("Days")!.GetBelow<Countdown>()!.Show(TimeSpan.FromHours(77));
        AddReward();
    }

    private PriceTag Price(string name)
    {
        Node.Find<Button>(name)!.OnClick = AddReward;
        return Node.Find<PriceTag>(name)!;
    }

    private void AddReward()
    {
        // Stays within 1 to 8: 7 gives 8, and 8 wraps to 1, so the slice is never empty or too
        // long.
        _count = (_count % Samples.Length) + 1;
        Node.Find<GoodsRows>("Grid")!.Show(Samples[.._count]);
        Node.Find<GoodsRows>("Line")!.Show(Samples[.._count]);
        Node.GetBelow<GoalBar>()!.Show(_count, Samples.Length);
    }
}
