using Game.Events;

namespace Tools.Years;

/// <summary>What events owe to the player of one machine. An event may end, but whatever it has owed by then must be paid.</summary>
internal sealed class Debts
{
    /// <summary>Of events that go on, as of the last saved tick.</summary>
    private List<OwedGift> _running = [];

    /// <summary>Of those that have ended since.</summary>
    private List<OwedGift> _left = [];

    /// <summary>The player has looked at all boards, and was offered nothing of it.</summary>
    public string? Forgotten => LeftOvers.Next is null && _left is [var gift, ..] ? $"never paid: {gift.Name}, {gift.Goods}" : null;

    /// <summary>None for a gift that no event owes.</summary>
    /// <param name="paid">In this tick. Two events may have left the same.</param>
    public string? NameOf(string reason, string goods, List<string> paid) =>
        _left.Concat(_running).FirstOrDefault(gift => gift.IsSameAs(reason, goods) && !paid.Contains(gift.Name))?.Name;

    /// <param name="paid">The names of all gifts of this tick.</param>
    public void EndTick(List<string> paid)
    {
        _left.RemoveAll(gift => paid.Contains(gift.Name));
        if (OwedGift.Now is { } now)
        {
            _left.AddRange(_running.Where(old => !paid.Contains(old.Name) && !now.Exists(gift => gift.IsSameAs(old.Reason, old.Goods))));

            // A clock that is set wrong gives them no other name.
            _running = now.ConvertAll(gift => _running.Find(old => old.IsSameAs(gift.Reason, gift.Goods) && !paid.Contains(old.Name)) ?? gift);
        }
    }

    /// <summary>Whoever comes next can earn the same once more.</summary>
    public void LogOut()
    {
        _running = [.. _running.Select(Rename)];
        _left = [.. _left.Select(Rename)];
    }

    private static OwedGift Rename(OwedGift gift) => GiftRules.LeavesAtLogOut(gift.Name) ? gift with { Name = $"{gift.Name} before a log-out" } : gift;
}
