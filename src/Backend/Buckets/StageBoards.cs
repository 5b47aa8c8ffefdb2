/*
 * Computes stage board entries from StageRivals when they are asked for. Computed narrows the work
 * by the tag and level that the clause fixes, while FindComputed starts from a single id. Both
 * build their entries through Entries, so ids and contents agree.
 */
namespace Backend;

/// <summary>The best results of each stage. The made-up players' entries are computed until a real player takes one over.</summary>
internal sealed class StageBoards(World world, Caller caller) : OpenBucket(Name, world, caller)
{
    public const string Name = "NewGameLevel";

    private static readonly string[] Tags = [MadeUpPlayers.StageTag, "Riddle"];

    protected override IEnumerable<JsonObject> Computed(Clause clause)
    {
        IEnumerable<string> tags = clause.Fixes("Tag").Text is { } wanted ? Tags.Where(tag => tag == wanted) : Tags;
        // Without a usable level, each stage of the tag is computed, up to the count that
        // StagesUpTo finds.
        return clause.Fixes("Level") is { Kind: Value.Kinds.Number, Number: >= 1 and <= MadeUpPlayers.LastStage } level
            ? tags.SelectMany(tag => Entries(tag, (int)level.Number))
            : tags.SelectMany(tag => Enumerable.Range(1, World.MadeUp.StagesUpTo(tag, MadeUpPlayers.LastStage)).SelectMany(stage => Entries(tag, stage)));
    }

    /// <summary>
    /// Stage-12-7 is tag, level and player number. The board is computed again and whole ids are
    /// compared, so Stage-012-7 finds nothing.
    /// </summary>
    protected override JsonObject? FindComputed(string id) =>
        id.Split('-') is [string tag, string text, _] && Tags.Contains(tag) && int.TryParse(text, out int level) && level is >= 1 and <= MadeUpPlayers.LastStage
            ? Entries(tag, level).FirstOrDefault(entry => entry.Id() == id)
            : null;

    private IEnumerable<JsonObject> Entries(string tag, int level) => StageRivals.On(tag, level, World).Select(rival => new JsonObject
    {
        ["Score"] = Ranking.Of(rival.Stars, rival.Score),
        ["StarNum"] = rival.Stars,
        ["Head"] = rival.Player.Head,
        ["DisplayName"] = rival.Player.Name,
        ["UserId"] = rival.Player.Id,
        ["NumberId"] = rival.Player.Number,
        ["Level"] = level,
        ["Tag"] = tag,
    }.Stamp($"{tag}-{level}-{rival.Player.Number}", rival.Player.Id, World.Now));
}
