using System.Collections;
using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>What the player owns: items, their time limits and hearts.</summary>
internal sealed class BelongingsFeature : Feature
{
    public override void Listen() => News.Listen<BelongingsNews>(static _ => GlobalVars.Sounds?.PlaySound("Purchase"));

    public override void AddTo(Dump dump)
    {
        dump.Add("items", () => ByItem(Items, item => Only<GameUserItemManager>.Instance?.GetItemCount(item) ?? 0));
        dump.Add("timedItems", () => new JsonArray([.. (Only<GameUserItemManager>.Instance?.GetItems(UserItemType.Time) ?? []).Select(Timed)]));
        dump.Add("timeLimits", () => ByItem([PurchasedItem.ItemPreGame_AddEatColor], item => Seconds(Only<ItemTimeLimitManager>.Instance?.GetLeftTime(item) ?? default)));
        dump.Add("hearts", Hearts);
    }

    public override void AddTo(Script script, InputCommands hand) => script.Add("price", SetPrice);

    public override void Check(ConfigCheck check)
    {
        check.That(CapsConfig.GameItems.Select(row => row.Item).SequenceEqual(Items), "Items: row i must be item i, up to the last item");
        foreach (PurchasedItem item in Items)
        {
            check.Picture("Items", item.ToString());
            check.Text("Items", item.NameKey());
            check.Text("Items", item.IntroKey());
        }
    }

    private static IEnumerable<PurchasedItem> Items => Enum.GetValues<PurchasedItem>().Where(item => item.IsItem());

    /// <summary>A script counts on a price, whatever the tables say.</summary>
    private static IEnumerator SetPrice(ScriptLine line)
    {
        string name = line.Word(1);
        int coins = (int)Script.Number(line.Word(2));
        IEnumerator loading = GameCommands.Until(line, 3, static () => Only<BaseApplication>.Instance?.CurGameState is not null, static () => "the game still loads");
        while (loading.MoveNext())
        {
            yield return null;
        }

        if (CapsConfig.GameItems.Find(row => $"{row.Item}" == name) is { } item)
        {
            CapsConfig.SetItemPrice(item.Item, coins);
        }
        else if (CapsConfig.GiftBags.FindIndex(pack => GiftPacks.CostsCoins(pack) && pack.Name.Replace(' ', '_') == name) is >= 0 and var pack)
        {
            CapsConfig.GiftBags[pack] = CapsConfig.GiftBags[pack] with { Price = coins };
        }
        else
        {
            throw new ScriptException($"neither an item nor a pack that costs coins is called '{name}'");
        }
    }

    private static JsonObject ByItem(IEnumerable<PurchasedItem> items, Func<PurchasedItem, long> value) =>
        new(items.Select(item => KeyValuePair.Create<string, JsonNode?>(item.ToString(), value(item))));

    private static JsonObject Timed(GameUserItem entry) => new()
    {
        ["item"] = entry.Item.ToString(),
        ["count"] = entry.Count,
        ["seconds"] = Seconds(entry.LeftTime),
    };

    private static JsonObject Hearts() => new()
    {
        ["count"] = HeartManager.HeartCount,
        ["max"] = HeartManager.MaxHeartCount,
        ["nextIn"] = HeartManager.IsFull ? 0 : HeartManager.GetHeartInterval() - (long)HeartManager.GetNextHeartSpan().TotalSeconds,
        ["freeFor"] = Seconds(HeartManager.FreeHeartLeft),
    };

    private static long Seconds(TimeSpan span) => (long)Math.Ceiling(span.TotalSeconds);
}
