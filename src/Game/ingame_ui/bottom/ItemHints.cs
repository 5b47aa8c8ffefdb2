using Engine.Scenes;
using Game.App;
using Game.Board;
using Game.Config;
using Game.Play;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>What the bar says about its items by itself: which would help, which is free, and which runs out.</summary>
internal sealed class ItemHints(UIWindow bar, IReadOnlyList<ItemButton> buttons)
{
    private const double TipTime = 3;
    private const double IntroTime = 5;

    private static readonly TimeSpan Soon = TimeSpan.FromHours(24);

    private readonly HintBubble _tip = bar.GetChildComponent<HintBubble>("TipBoard");
    private readonly HintBubble _intro = bar.GetChildComponent<HintBubble>("IntroBoard");

    /// <summary>The button that the last tip was for. It keeps glowing.</summary>
    public ItemButton? Suggested { get; private set; }

    /// <summary>The key of what is being said, or nothing.</summary>
    public string Key => _tip.IsShown ? _tip.Text.Key : _intro.IsShown ? _intro.Text.Key : "";

    /// <summary>Leaves the board free, whose edge is at this height.</summary>
    public void StayBelow(float board) => _tip.Ceiling = _intro.Ceiling = board;

    public void Reset()
    {
        Suggested = null;
        Clear();
    }

    public void Clear() => _tip.Node.Active = _intro.Node.Active = false;

    public void Hide()
    {
        _tip.Hide();
        _intro.Hide();
    }

    /// <summary>Points at the item that suits the goals best. A glowing button speaks for itself.</summary>
    public void ShowTip(IReadOnlyList<TBlockColor> goals)
    {
        if (buttons.Where(button => Suits(button.Item, goals) && BarItems.IsItemUnlocked(button.Item)).LastOrDefault() is not { } best)
        {
            return;
        }

        Suggested = best;
        if (!buttons.Any(button => button.Glows))
        {
            best.Glows = true;
            Say(_tip, best, TipTime, "UIGameBottomItemTip");
        }
    }

    /// <summary>Once a day for each item. Where a lesson speaks, it waits for a try without one.</summary>
    public void AlertTimeOutItem()
    {
        if (StageTry.Current is { Lesson.Holds: false }
            && buttons.FirstOrDefault(button => button.Node.Active && GameUserItemManager.Instance.GetTimeItem(button.Item)?.LeftTime < Soon) is { } ending
            && LocalUser.Current.CheckEveryDayFlag($"ItemCheckFlag{(int)ending.Item}"))
        {
            Say(_intro, ending, IntroTime, "ItemHammerTimeOut");
        }
    }

    /// <summary>For a player who lets free items pile up.</summary>
    public void UpdateFreeItemHint()
    {
        if (buttons.FirstOrDefault(button => button.Node.Active && GameUserItemManager.Instance.GetItemCountByItemType(button.Item, UserItemType.FreeBox) > 1) is { } unused)
        {
            Say(_intro, unused, IntroTime, "UIGameBottomFreeItemTip");
        }
    }

    /// <summary>Of those that suit, the one farther right is the stronger help.</summary>
    private static bool Suits(PurchasedItem item, IReadOnlyList<TBlockColor> goals) => item switch
    {
        PurchasedItem.ItemInGame_Exchange => goals.Any(kind => kind is TBlockColor.Nut1 or TBlockColor.Nut2 or (>= TBlockColor.Bomb and <= TBlockColor.ColorBomb_ColorBomb)),
        PurchasedItem.ItemInGame_Rainbow => goals.Any(GameUitil.IsPlainColor),
        _ => item == PurchasedItem.ItemInGame_Hammer,
    };

    private void Say(HintBubble bubble, ItemButton about, double seconds, string key)
    {
        Hide();
        Node place = bar.GetChild($"TipTag{about.Index}");
        bubble.ShowOver(place, seconds, key, Localization.Get(about.Item.NameKey()));
    }
}
