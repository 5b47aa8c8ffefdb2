using Foundation;
using Game.Config;
using Game.Shop;

namespace Tools.Soak;

/// <summary>Where a monkey is let loose: the player, the date and the edition. All follows from the seed.</summary>
public sealed class Outing
{
    private const string SameDevice = "save AutoGenDevicesId monkey";
    private const int Summit = 180;
    private const int StagesOfArea = 20;

    private static readonly DateTime[] Halloween = [new(2026, 10, 14), new(2026, 11, 6)];
    private static readonly DateTime[] Christmas = [new(2026, 12, 5), new(2027, 1, 2)];
    private static readonly DateTime[] Year = [new(2026, 5, 1), new(2027, 5, 1)];

    /// <param name="saves">Most players come from there; without any all are made up.</param>
    public Outing(int seed, params KeptSave[] saves)
    {
        var random = new Random(seed);
        Save = random.Percent(65) && saves.Length > 0 ? random.Pick(saves) : null;
        Edition = Save is null && random.Percent(50) ? (SkinName)random.Next((int)SkinName.Max) : null;
        Language = random.Percent(30) ? random.Pick(Enum.GetValues<Language>()) : null;
        EachStart = random.Percent(15) ? ["cloud none"] : [];

        // Who comes back soon finds the events as they were left.
        DateTime date = Save is not null && random.Percent(40) ? Save.Left.AddMinutes(random.Next(600)) : DrawDate(random);
        date = date < Save?.Left ? date.AddYears(1) : date;
        FirstStart = [.. Save is null ? MakeUpPlayer(random) : [], $"clock +{Math.Ceiling((date - ScriptedClock.DefaultStart).TotalMinutes)}m"];
        SeedOfMonkey = random.Next();
    }

    /// <summary>Another one, or the monkey's first choices would go with those made here.</summary>
    public int SeedOfMonkey { get; }

    public KeptSave? Save { get; }

    public SkinName? Edition { get; }

    public Language? Language { get; }

    /// <summary>Lines of a script.</summary>
    public string[] EachStart { get; }

    public string[] FirstStart { get; }

    /// <summary>What "./play" has to be told beside the script.</summary>
    public string Arguments =>
        $"{(Edition is null ? "" : $" --edition {Edition}")}{(Language is null ? "" : $" --language {Language}")}{(Save is null ? "" : $" --save (a copy of {Save.Folder})")}";

    /// <summary>The festivals and the minutes before midnight come more often than in life.</summary>
    private static DateTime DrawDate(Random random)
    {
        DateTime[] season = random.Pick(Halloween, Christmas, Year, Year);
        DateTime day = season[0].AddDays(random.Next(1, (season[1] - season[0]).Days));
        return day.AddMinutes(random.Percent(25) ? -random.Next(1, 9) : random.Next(24 * 60));
    }

    /// <summary>Richer or poorer than a journey leaves anybody, and more often at a gate or at the summit.</summary>
    private static IEnumerable<string> MakeUpPlayer(Random random)
    {
        int stage = random.Pick(1, random.Next(2, 40), random.Next(2, 40), random.Next(40, Summit), random.Next(40, Summit), (random.Next(1, 10) * StagesOfArea) - random.Next(2));
        if (stage == 1)
        {
            return [SameDevice];
        }

        int won = stage % StagesOfArea == 0 && random.Percent(50) ? stage : stage - 1, most = random.Pick(0, 2, 9), stars = random.Pick(1, 3, 3);
        (string Key, object Value)[] entries =
        [
            ("StageAvailableCount", stage),
            ("FinishedStageCount", won),
            ("StageStars", string.Join('|', Enumerable.Range(0, won).Select(_ => random.Next(stars) + 1))),
            ("StageFTUEFinished", won),
            ("FtueType_0", won),
            ("FtueType_1", won),
            ("DailyGetRewardDay", 0),
            ("ChallengeNoticeRepeats", 1),
            ("Coins", random.Pick(0, 45, 300, 5000)),
            ("PetPoint", random.Pick(0, 30, 2000)),
            ("HeartCount", random.Pick(0, 1, 5, 5)),
            ("FreeItems", string.Join('|', Enumerable.Range(0, (int)PurchasedItem.ItemPreGame_UnlockLevel + 1).Select(_ => random.Next(most + 1)))),
        ];
        return entries.Select(entry => $"save {entry.Key} {entry.Value}").Prepend(SameDevice);
    }
}
