using Foundation;
using Game.Config;
using Game.Events;
using Game.Shop;

namespace Tools.Years;

/// <summary>
/// What the player of one machine ought to own, added up from the ledger's lines and never from a balance, and which gifts
/// they have had. A tick that the save has lost leaves no trace here either.
/// </summary>
internal sealed class Books
{
    private const string Coins = "coins", PetPoints = "pet points";

    private readonly Dictionary<string, long> _owned = [];
    private readonly HashSet<string> _had = [];
    private readonly List<(string What, long Change)> _changes = [];
    private readonly List<string> _gifts = [];
    private readonly List<string> _reasons = [];
    private readonly Debts _debts = new();
    private string? _undue;
    private string? _unknown;

    /// <summary>At the last look, when all of it was saved.</summary>
    private long[] _standing = [];
    private bool _isInDoubt;

    /// <summary>What the last look has found; none when more may have come since.</summary>
    public long[]? Seen => _isInDoubt ? null : _standing;

    /// <summary>The last one, until the account has been seen to know it.</summary>
    public ReachedRun? Run { get; set; }

    /// <summary>How often the player has got something, by the reason.</summary>
    public Dictionary<string, int> Granted { get; } = [];

    public void Note(LogEntry entry)
    {
        if (entry is { Event: "grant", Values: [("reason", string reason), ("goods", string goods)] })
        {
            Add(goods, 1);
            _reasons.Add(reason);
            _unknown ??= GiftRules.Know(reason) ? null : reason;
            bool isLeftOver = LeftOvers.Next is { } next && (next.Source, $"{next.Goods}") == (reason, goods);
            if (_debts.NameOf(reason, goods, _gifts) is { } name)
            {
                _gifts.Add(name);
            }
            else if ((isLeftOver ? GiftRules.Undue : GiftRules.MarkOf(reason, goods)) is { } mark)
            {
                _gifts.Add($"{reason} {mark}");
            }
        }
        else if (entry is { Event: "spend", Values: [_, ("price", string price)] })
        {
            Add(price, -1);
        }
        else if (entry is { Event: "delivered", Values: [("order", long order), ..] })
        {
            _gifts.Add($"order {order}");
        }
    }

    public void EndTick()
    {
        foreach ((string what, long change) in _changes)
        {
            _owned[what] = _owned.GetValueOrDefault(what) + change;
        }

        foreach (string gift in _gifts)
        {
            _undue ??= gift.EndsWith(GiftRules.Undue, StringComparison.Ordinal) ? $"paid to the wrong one: {gift}. A new gift that an event leaves over needs a line in {nameof(OwedGift)}"
                : _had.Add(gift) ? null : $"paid twice: {gift}";
        }

        _debts.EndTick(_gifts);
        foreach (string reason in _reasons)
        {
            Granted[reason] = Granted.GetValueOrDefault(reason) + 1;
        }

        Run = ReachedRun.Now ?? Run;
        LoseTick();
    }

    public void Die()
    {
        LoseTick();
        Doubt();
    }

    /// <summary>Nobody can say any more what was in the save before the next login.</summary>
    public void Doubt() => _isInDoubt = true;

    /// <summary>The player has logged out, and whoever comes next begins anew.</summary>
    /// <param name="newcomer">Has done nothing yet.</param>
    public void LogOut(long[] newcomer)
    {
        _had.RemoveWhere(GiftRules.LeavesAtLogOut);
        _debts.LogOut();
        _standing = Standing.WithoutAccount(_standing, newcomer);
    }

    private void LoseTick()
    {
        _changes.Clear();
        _gifts.Clear();
        _reasons.Clear();
    }

    /// <summary>What the account has paid to the player, here or elsewhere.</summary>
    public string[] GiftsOfAccount() => [.. _had.Where(GiftRules.IsOfAccount)];

    public void LearnGifts(IEnumerable<string> paidElsewhere) => _had.UnionWith(paidElsewhere);

    /// <summary>What the player would complain of; none when all agrees.</summary>
    public string? FindFault()
    {
        IEnumerable<string> wrong = Owned()
            .Where(entry => entry.Count != _owned.GetValueOrDefault(entry.What))
            .Select(entry => $"{entry.Count} {entry.What} in place of {_owned.GetValueOrDefault(entry.What)}");
        string? fault = string.Join(", ", wrong) is { Length: > 0 } faults ? faults
            : _unknown is not null ? $"nobody would notice if {_unknown} paid twice: it needs a line in {nameof(GiftRules)}"
            : _undue ?? _debts.Forgotten ?? Standing.FindLoss(_standing);
        _standing = Standing.Now;
        _isInDoubt = false;
        return fault;
    }

    private static IEnumerable<(string What, long Count)> Owned() =>
    [
        (Coins, LocalUser.Current.Coins),
        (PetPoints, LocalUser.Current.PetPoint),
        .. Enum.GetValues<PurchasedItem>().Where(item => item.IsItem()).Select(item => ($"{item}", (long)GameUserItemManager.Instance.GetItemCount(item))),
    ];

    /// <summary>Time that is free of hearts or of boosters is no number that could be added up.</summary>
    private static bool IsCounted(RewardValue entry) =>
        entry.ItemId != PurchasedItem.Item_InfiniteHeart && !(entry.ItemId == PurchasedItem.ItemPreGame_AddEatColor && entry.TimeLimit > 0);

    private void Add(string goods, int sign)
    {
        foreach (RewardValue entry in CapsConfig.TranslateStrToRewards(goods).Items.Where(IsCounted))
        {
            string? what = entry.Type switch
            {
                GameRewardType.Gold => Coins,
                GameRewardType.PetPoint => PetPoints,
                GameRewardType.Item => $"{entry.ItemId}",
                _ => null,
            };
            if (what is not null)
            {
                _changes.Add((what, (long)sign * entry.Value));
            }
        }
    }
}
