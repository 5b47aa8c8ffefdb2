using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Shop;
using Tools.Years;

namespace Tools.Soak;

/// <summary>
/// For each reason of a grant, what tells one such reward from the next, read just after it was paid. Two grants with
/// the same occasion are one reward. Most have it from the <see cref="GiftRules"/>. Those rules are made for the midst of a
/// payment, and what they can't tell after it stands here.
/// </summary>
/// <param name="ticketsPaid">For the challenge, so far.</param>
internal sealed class Occasions(Dump dump, int ticketsPaid)
{
    /// <summary>What may also be paid, or paid once more, for a video.</summary>
    private static readonly string[] OfVideos = ["WatchVideo", "NoMoreHeart", "Daily", "HardLevel", "GiftGuide", "NewGiftBag", "Chasing", "Collection", "Halloween", "Christmas"];

    private static readonly string DailyTicket = RewardValue.Item(PurchasedItem.ItemDrawChance).ToString();

    private static string SteadyDay => $"{SteadyClock.Today:d}";

    /// <summary>For what comes anew with a day's first login, not at midnight.</summary>
    private static int LoginDay => LocalUser.Current.LastLoginToServerDay;

    public static bool VideoPays(string reason) => OfVideos.Contains(reason);

    /// <summary>None for what is only ever given for a price or a video, and for a reason that has no line here yet.</summary>
    public string? Of(string reason, string goods) => reason switch
    {
        "Comment" => "once",
        "GameEnd" => Read("purchases", "count"),
        "Chasing" => SteadyDay,
        "BackUser" => $"{SteadyDay} {Read("reminders", "promised")}",
        "Refresh" => $"{LoginDay} {Read("pets", "Pet_Goat")}",
        "TimeStage" => Read("timeStage", "targets", "collected"),
        "Pet" => Read("pets", "Pet_Goat"),
        "Spin" => $"{Read("wheel", "spins", "owed")} {(goods == DailyTicket ? SteadyDay : "")}",
        "Challenge" when goods == GiftRules.Ticket => $"ticket {ticketsPaid}",
        "Challenge" when IsOfAStage(goods) => $"{LoginDay} {Read("challenge", "paid")}",
        "Challenge" => $"{CloudLoginManager.Instance!.CurrentUser.ChallengeDay} {goods}",
        "Praise" => $"{LoginDay} {Read("social", "likesLeft")}",
        "Social" => $"{LoginDay} {Read("social", "heartsTaken")}",
        _ => GiftRules.MarkOf(reason, goods),
    };

    /// <summary>A stage of the challenge pays coins alone; a rank brings pet points too.</summary>
    private static bool IsOfAStage(string goods) => GlobalVars.IsInStage && !goods.Contains(',');

    private static IEnumerable<string> Find(JsonNode? node, string[] names) => node is JsonObject members
        ? members.SelectMany(member => names.Contains(member.Key) ? [$"{member.Key} {member.Value}"] : Find(member.Value, names))
        : [];

    /// <summary>All values of these names in a section of the dump, however deep they stand.</summary>
    private string Read(string section, params string[] names) => string.Join(", ", Find(JsonNode.Parse(dump.Read(section)), names));
}
