/*
 * Supplies ready-made openings of the item, unlock, reward, bag and heart windows as named
 * examples. Each example carries a lambda that prepares the player's belongings and then opens the
 * window, so the state is set up when the example runs and not when the list is built. The helpers
 * overwrite the global item and heart state.
 */
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.Shop;
using Game.Tests.AllWindows;

namespace Game.Tests.Belongings;

/// <summary>Every item with its name and its use, and the faces of hearts and rewards.</summary>
public sealed class BelongingsWindowExamples : IWindowExamples
{
    private static readonly int[] Boosters = [0, 1, 4, 5, 12, 13, 14];
    /// <summary>
    /// These numbers are PurchasedItem values; the bag examples use them together and one at a
    /// time.
    /// </summary>
    private static readonly int[] InBag = [.. Boosters, 8, 10, 11, 21, 28];

    public IEnumerable<WindowExample> Examples =>
    [
        .. Enum.GetValues<PurchasedItem>().Where(item => item.IsItem()).Select(item => WindowExample.Of<UIGetItem>($"{item}", _ => UIGetItem.PopUp(item))),
        .. Boosters.Select(item => WindowExample.Of<UIUnlockItem>($"item {item}", _ => Unlock($"item:{item}-3"))),
        WindowExample.Of<UIUnlockItem>("three", _ => Unlock("gold:1200,item:5-10,petpoint:40")),
        WindowExample.Of<UINewItem>("eight", _ => UINewItem.Show(Bundle("gold:12000,petpoint:40,item:0-1,item:1-1-45,item:4-2-48,item:5-12,item:10-1,item:29-1-24"))),
        WindowExample.Of<UIBaggage>("empty", _ => Bag([])),
        WindowExample.Of<UIBaggage>("overfull", _ => Bag(InBag)),
        .. InBag.Select(item => WindowExample.Of<UIBaggage>($"item {item}", _ => Bag([item]).GetChildComponent<Button>("ItemBtn").OnClick!())),
        WindowExample.Of<UINoMoreHearts>("none", _ => Hearts(0)),
        WindowExample.Of<UINoMoreHearts>("full", _ => Hearts(5)),
    ];

    private static GameRewards Bundle(string text) => CapsConfig.TranslateStrToRewards(text);

    private static void Unlock(string bundle) => Windows.Open<UIUnlockItem>(window => window.SetRewards(Bundle(bundle)));

    private static UIBaggage Bag(int[] items)
    {
        // The array is indexed by item number and holds 128 for each listed item and 0 for the
        // rest. Bag([]) therefore gives an empty bag, whatever an earlier example left there.
        GameUserItemManager.Instance.LoadItemFromServer([.. Enumerable.Range(0, (int)PurchasedItem.None).Select(item => items.Contains(item) ? 128 : 0)]);
        return Windows.Open<UIBaggage>();
    }

    private static void Hearts(int count)
    {
        GameUserItemManager.Instance.LoadItemFromServer([]);
        // Hearts are spent until none can be used, so that adding count afterwards does not build
        // on what was there before.
        while (HeartManager.CanUseHeart())
        {
            HeartManager.UseHeart();
        }

        HeartManager.AddHeart(count);
        UINoMoreHearts.PopUp(1);

        // Other examples need a heart to enter their stage.
        Timer.AddDelayFunc(() => !Windows.IsVisible<UINoMoreHearts>(), () => HeartManager.AddHeart(HeartManager.MaxHeartCount));
    }
}
