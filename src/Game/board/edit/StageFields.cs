/*
 * Turns the settings of a stage into editable texts and the texts back into a stage. The
 * constructor fills the texts, drop links and colour switch from one stage; the caller changes
 * them, and AppliedTo parses them into a copy of the stage it gets. The first unusable text ends
 * that with a FormatException, so no half-changed stage is returned. Both directions find a text
 * by the same key, so a key must change for both at once.
 */
using System.Globalization;

namespace Game.Board;

/// <summary>The numbers of a stage as a person types them. All are checked before any gets into a stage.</summary>
public sealed class StageFields
{
    public const string Stars = "StagePassScore";

    /// <summary>The five counts of a drop rule, in the order of its row.</summary>
    public static readonly IReadOnlyList<string> DropCounts = ["Start", "Min", "Max", "Space", "SpaceCount"];

    /// <summary>The specials that can have a drop rule.</summary>
    public static readonly IReadOnlyList<TSpecialBlock> Dropping = [TSpecialBlock.Nut, .. GameUitil.SpecialDropPrioritylevel];

    /// <summary>
    /// Get fills the text and Set takes the parsed number back. The order of rows decides which bad
    /// field is reported first. ColorCount checks its range in its own setter, because Count lets 0
    /// and large numbers through.
    /// </summary>
    private static readonly (string Name, Func<StageData, int> Get, Action<StageData, int> Set)[] Numbers =
    [
        ("StepLimit", stage => stage.StepLimit, (stage, value) => stage.StepLimit = value),
        ("ColorCount", stage => stage.ColorCount, (stage, value) => stage.ColorCount = value is >= 1 and <= StageData.MostColors ? value : throw new FormatException("ColorCount")),
        ("TimeBombSingleSpace", stage => stage.TimeBombCountDown, (stage, value) => stage.TimeBombCountDown = value),
        ("ItemBoxType", stage => stage.RandItemID, (stage, value) => stage.RandItemID = value),
        ("SeedInput", stage => stage.Seed, (stage, value) => stage.Seed = value),
    ];

    public StageFields(StageData stage)
    {
        foreach ((string name, Func<StageData, int> get, _) in Numbers)
        {
            Texts[name] = Join(get(stage));
        }

        Texts[Stars] = Join(stage.StarScore);
        for (int slot = 0; slot < StageData.GoalSlots; slot++)
        {
            Texts[Goal(slot)] = Join(stage.CollectCount[slot], (int)stage.CollectColors[slot]);
        }

        foreach (TSpecialBlock special in Dropping)
        {
            // A special without a rule gets the counts of a new config, so its five texts exist
            // when ApplyDropRule looks them up.
            SpecialEditorDropConfig rule = stage.GetSpecialDrop(special) ?? new SpecialEditorDropConfig();
            // Zip pairs by position, so these values must follow the order of DropCounts, as must
            // the indexes in ApplyDropRule.
            foreach ((string count, int value) in DropCounts.Zip([rule.initNum, rule.minCount, rule.maxCount, rule.dropSpace, rule.spaceCount]))
            {
                Texts[Drop(special, count)] = Join(value);
            }

            // A dictionary of its own, so adding or removing links here leaves the stage's rule
            // alone.
            Links[special] = new OrderedDictionary<TBlockColor, RelationConfig>(rule.relation);
        }

        UseColorArray = stage.UseColorArray >= 1;
    }

    /// <summary>By the name of each field.</summary>
    public Dictionary<string, string> Texts { get; } = [];

    /// <summary>
    /// Each special in Dropping must keep its entry, even without links: ApplyDropRule indexes by
    /// it, and a missing key isn't reported as a FormatException.
    /// </summary>
    public Dictionary<TSpecialBlock, OrderedDictionary<TBlockColor, RelationConfig>> Links { get; } = [];

    public bool UseColorArray { get; set; }

    public static string Goal(int slot) => $"Collects{slot}Input";

    public static string Drop(TSpecialBlock special, string count) => $"SP{special}/{count}";

    public static string Join(params int[] numbers) => string.Join(',', numbers.Select(StageWords.Text));

    /// <summary>A whole number that isn't negative.</summary>
    /// <exception cref="FormatException">Its message is the name of the field.</exception>
    public static int Count(string text, string field) =>
        int.TryParse(text.Trim(), NumberStyles.None, CultureInfo.InvariantCulture, out int count) ? count : throw new FormatException(field);

    /// <summary>A copy of the stage with all that the fields say.</summary>
    /// <exception cref="FormatException">Its message is the name of the first field that is of no use.</exception>
    public StageData AppliedTo(StageData edited)
    {
        StageData stage = edited.Copy();
        // An empty ItemBoxType is skipped and the copy keeps its RandItemID; a blank one, like any
        // other empty number, fails in Count.
        foreach ((string name, _, Action<StageData, int> set) in Numbers.Where(number => number.Name != "ItemBoxType" || Texts[number.Name].Length > 0))
        {
            set(stage, Count(Texts[name], name));
        }

        (Counts(Stars) is { Length: 3 } stars ? stars : throw new FormatException(Stars)).CopyTo(stage.StarScore, 0);
        for (int slot = 0; slot < StageData.GoalSlots; slot++)
        {
            ApplyGoal(stage, slot);
        }

        foreach (TSpecialBlock special in Dropping)
        {
            ApplyDropRule(stage, special);
        }

        stage.UseColorArray = UseColorArray ? 1 : 0;
        stage.RefreshCounts();
        return stage;
    }

    /// <summary>
    /// Empty parts are dropped, so "5,,7," gives 5 and 7, but the blank in "5, ,7" fails in Count.
    /// An empty text gives no numbers.
    /// </summary>
    private int[] Counts(string field) => [.. Texts[field].Split(',', StringSplitOptions.RemoveEmptyEntries).Select(part => Count(part, field))];

    /// <summary>An empty field keeps the stage's own goal.</summary>
    private void ApplyGoal(StageData stage, int slot)
    {
        if (Texts[Goal(slot)].Length == 0)
        {
            return;
        }

        // Needs a count and a kind below MaxCount; further numbers are ignored. Kind 0 goes only
        // with count 0: "0,0" passes, "20,0" and "20" don't.
        if (Counts(Goal(slot)) is not [int count, < (int)TBlockColor.MaxCount and int kind, ..] || (kind == 0 && count > 0))
        {
            throw new FormatException(Goal(slot));
        }

        // Must run before the colour is overwritten below, as it compares with the old one: the
        // same kind keeps its special, a new kind resets it to Normal.
        stage.CollectSpecial[slot] = stage.CollectColors[slot] == (TBlockColor)kind ? stage.CollectSpecial[slot] : TSpecialBlock.Normal;
        stage.CollectCount[slot] = count;
        stage.CollectColors[slot] = (TBlockColor)kind;
    }

    private void ApplyDropRule(StageData stage, TSpecialBlock special)
    {
        int[] counts = [.. DropCounts.Select(count => Drop(special, count)).Select(field => Count(Texts[field], field))];
        var rule = new SpecialEditorDropConfig { initNum = counts[0], minCount = counts[1], maxCount = counts[2], dropSpace = counts[3], spaceCount = counts[4] };
        // The rule starts anew, so a link taken out of Links is gone from the stage too.
        foreach ((TBlockColor kind, RelationConfig link) in Links[special])
        {
            rule.relation[kind] = link;
        }

        if (rule.IsEmpty)
        {
            stage.SpecialDrops.Remove(special);
        }
        else
        {
            stage.SpecialDrops[special] = rule;
        }
    }
}
