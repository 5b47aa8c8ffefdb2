using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Play;

namespace Game.Modes;

/// <summary>What scripts can read of a run's windows, and how they choose its stages.</summary>
internal sealed class RunFeature : Feature
{
    public override string? Moving => Between is { Card.IsPlaying: true } ? "the challenge's road" : null;

    private static UIChallengeStage? Between => Windows.IsVisible<UIChallengeStage>() ? Windows.Get<UIChallengeStage>() : null;

    public override void AddTo(Dump dump)
    {
        dump.Add("road", () => Between is { } between ? Describe(between) : "none");
        dump.Add("petSlots", () => StageTry.Current?.Head is UIGameChallengeHead head ? new JsonArray([.. head.Slots.Select(Describe)]) : "none");
    }

    public override void AddTo(Script script, InputCommands hand) => script.Add("round", line => ScriptedStages.Replace(
        ChallengeManager.StagesOf(GlobalVars.ServerTime)[(int)Script.Number(line.Word(1)) - 1],
        line.Word(2),
        line.Words.Length > 3 ? (int)Script.Number(line.Word(3)) : null));

    public override void Forget() => RunExit.Forget();

    private static JsonObject Describe(UIChallengeStage between) => new()
    {
        ["stage"] = between.Result.Stage,
        ["won"] = between.Result.IsWon,
        ["score"] = between.Result.Score,
        ["gold"] = between.Result.Gold,
        ["bonusPercent"] = between.Result.BonusPercent,
        ["flags"] = Windows.Get<UIChallengeMap>().Road.Flags,
        ["says"] = between.Card.Saying,
        ["runners"] = Windows.IsVisible<UIPassOthers>() ? $"{Windows.Get<UIPassOthers>().Race.State}" : "none",
    };

    private static JsonObject Describe(PetSlot slot) => new() { ["pet"] = $"{slot.Pet}", ["power"] = slot.ShownPower };
}
