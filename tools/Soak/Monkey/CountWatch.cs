using System.Text.Json.Nodes;
using Foundation;
using Game.App;

namespace Tools.Soak;

/// <summary>Looks through all that the features tell of themselves for a count below zero: energy, likes, steps, waits.</summary>
internal static class CountWatch
{
    /// <summary>The whole dump takes as long as many ticks.</summary>
    private const int TicksApart = 10 * Ticks.PerSecond;

    /// <summary>Where -1 stands for "none".</summary>
    private static readonly string[] MayBeNone =
    [
        "giftOffers.standing", "subscription.seconds", "wheel.owed", "wheel.pointed", "head.steps",
        "challenge.rank", "challenge.players", "challenge.run.progress", "challenge.result.stages", "ranks.own",
    ];

    /// <summary>What is no count.</summary>
    private static readonly string[] Signed = ["map.camera", "challenge.run.rankChange", "try.seed"];

    /// <summary>Asked after each tick. None while all is well, and in a pause, when nothing follows the clock.</summary>
    public static string? FindFault(ScriptedRun run) =>
        run.Scene.Clock.Tick % TicksApart == 0 && Eyes.HasLoaded && !run.Loop.Paused ? Negatives(run.Dump.ReadAll()).FirstOrDefault() : null;

    private static long? WholeNumber(JsonValue value) => value.TryGetValue(out int small) ? small : value.TryGetValue(out long large) ? large : null;

    private static IEnumerable<string> Negatives(JsonNode? node) => node switch
    {
        JsonObject members => members.SelectMany(member => Negatives(member.Value)),
        JsonArray items => items.SelectMany(Negatives),
        JsonValue value when WholeNumber(value) is < 0 and var number && value.GetPath()[2..] is var path
            && !Signed.Contains(path) && !(number == -1 && MayBeNone.Contains(path)) => [$"{path} is {number}"],
        _ => [],
    };
}
