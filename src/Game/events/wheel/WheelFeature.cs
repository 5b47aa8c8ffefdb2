using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Config;
using Game.Shop;

namespace Game.Events;

/// <summary>The lucky wheel.</summary>
internal sealed class WheelFeature : Feature
{
    private const string File = "ActivityLuckyDrawReward";

    public override string? Moving => Window is { Now: UIActivityDraw.Step.Spinning or UIActivityDraw.Step.Flight } ? "the lucky wheel" : null;

    private static UIActivityDraw? Window => Windows.Existing<UIActivityDraw>();

    public override void AddTo(Dump dump) => dump.Add("wheel", () => !LuckyWheel.IsOpen ? [] : new JsonObject
    {
        ["tickets"] = LuckyWheel.Tickets,
        ["spins"] = LuckyWheel.Spins,
        ["freeSpins"] = LuckyWheel.FreeSpins,
        ["coinSpins"] = LocalUser.Current.LukyDrawWithGoldCount,
        ["owed"] = LuckyWheel.Owed ?? -1,
        ["pointed"] = Window?.Pointed ?? -1,
        ["minutesUntilVideo"] = (int)Math.Ceiling(Math.Max(LuckyWheel.UntilVideo.TotalMinutes, 0)),
    });

    public override void Check(ConfigCheck check)
    {
        var tables = new ActivityTables();
        check.That(tables.Sectors.Count == LuckyWheel.SectorCount, $"{File}: the wheel has twelve sectors");
        foreach ((int place, ActivityLuckyDrawRand row) in tables.Sequences.Index())
        {
            // The first row is read from 0 as well as from 1.
            check.That(row.sec.Min() > 0 && row.sec.Max() <= LuckyWheel.SectorCount - (place == 0 ? 1 : 0), "ActivityLuckyDrawRand: there is no such sector");
        }

        foreach (GameRewards prize in tables.Sectors.Select(sector => sector.Prize))
        {
            check.Goods(File, ActivityRewards.Unpack(prize));
            check.Picture(File, PrizeFace.PictureOf(prize.Items[0]));
        }
    }
}
