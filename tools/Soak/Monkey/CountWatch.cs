using System.Text.Json;
using System.Text.Json.Nodes;
using Foundation;
using Game.App;

namespace Tools.Soak;

/// <summary>Looks through all that the features tell of themselves for a count below zero: energy, likes, steps, waits.</summary>
internal static class CountWatch
{
    /// <summary>The whole dump takes as long as a hundred ticks.</summary>
    private const int TicksApart = 5 * Ticks.PerSecond;

    /// <summary>Where -1 stands for "none".</summary>
    private static readonly string[] MayBeNone =
    [
        "giftOffers.standing", "subscription.seconds", "wheel.owed", "wheel.pointed", "head.steps",
        "challenge.rank", "challenge.players", "challenge.run.progress", "challenge.result.stages", "ranks.own",
    ];

    /// <summary>What is no count.</summary>
    private static readonly string[] Signed = ["map.camera", "challenge.run.rankChange", "try.seed"];

    /// <summary>Asked after each tick. None while all is well.</summary>
    public static string? FindFault(ScriptedRun run) =>
        run.Scene.Clock.Tick % TicksApart == 0 && Eyes.HasLoaded ? Negatives(run.Dump.ReadAll()).FirstOrDefault() : null;

    private static IEnumerable<string> Negatives(JsonNode? node) => node switch
    {
        JsonObject members => members.SelectMany(member => Negatives(member.Value)),
        JsonArray items => items.SelectMany(Negatives),
        JsonValue value when value.GetValueKind() == JsonValueKind.Number && value.ToString() is ['-', ..] number && value.GetPath()[2..] is var path
            && !Signed.Contains(path) && !(number == "-1" && MayBeNone.Contains(path)) => [$"{path} is {number}"],
        _ => [],
    };
}
