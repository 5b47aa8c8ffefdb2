/*
 * Checks values kept in DB under a text key: single values, a day mark, a group and a list of
 * numbers. Tests change a key through DB, reopen the save or use a second object, and the object
 * under test has to agree with what is stored then.
 */
using Game.App;
using Game.Config;

namespace Player.Tests.Config;

public sealed class SavedValueTests : PlayerTest
{
    [Fact]
    public void EachTypeComesBackAndBeginsWithItsInitialValue()
    {
        Check("count", 3, -7);
        Check("ticks", 3L, long.MaxValue);
        Check("share", 0.5f, 0.1f);
        Check("flag", true, false);
        Check("name", "nobody", "a|b\nc");
        Check("kind", DayOfWeek.Friday, DayOfWeek.Monday);
        Check("date", DateTime.MinValue, new DateTime(2026, 2, 28, 23, 59, 58));

        void Check<T>(string key, T initial, T set)
            where T : notnull
        {
            var saved = new Saved<T>(key, initial);
            Assert.Equal((initial, false), (saved.Value, saved.Exists));
            saved.Value = set;
            // Opens the save again between writing and reading, so the value has to survive in
            // stored form, down to the line break in the text and the seconds of the date.
            DB.Open(Folder);
            Assert.Equal((set, true), (saved.Value, saved.Exists));
            saved.Delete();
            Assert.Equal(initial, saved.Value);
        }
    }

    [Fact]
    public void ADayThatAnOlderVersionHasMarkedIsKnownWithoutItsYear()
    {
        var day = new DateTime(2026, 3, 1);
        var mark = new DayMark("day");
        // Stores the bare day number, here 31 + 28 + 1 = 60, which matches 1 March without a year.
        // Set then replaces it with a mark that the same day a year later no longer matches.
        DB.SetInt("day", day.DayOfYear);
        Assert.True(mark.IsOn(day));
        mark.Set(day);
        Assert.Equal((true, false), (mark.IsOn(day), mark.IsOn(day.AddYears(1))));
    }

    [Fact]
    public void AGroupEndsAsAWhole()
    {
        var day = new Day("Monday");
        day.Begin("Robin", 3);
        Assert.Equal(("Robin", 3), (day.Name.Or("nobody"), DB.GetInt("MondaySteps")));

        // A second object with the same name clears the keys that the first one reads.
        new Day("Monday").Clear();
        Assert.Equal(("nobody", false), (day.Name.Or("nobody"), DB.HasKey("MondaySteps")));
    }

    [Fact]
    public void AListSavesEachChangeAndSeesThoseOfOthers()
    {
        var list = new SavedNumbers("list", 4);
        list[2]++;
        Assert.Equal([0, 0, 1, 0], DB.GetIntArray("list"));

        DB.SetIntArray("list", [5, 6]);
        Assert.Equal([5, 6, 0, 0], list);
        // An empty set changes nothing, so the sum stays 5 + 6 = 11. The stored pair is shorter
        // than the list, which fills up with zeros.
        list.Set([]);
        Assert.Equal((11, 6, 0), (list.Sum(), list.ElementAtOrDefault(1), list.ElementAtOrDefault(4)));
        list.Delete();
        Assert.Equal([0, 0, 0, 0], list);
    }

    private sealed class Day(string name) : SavedGroup
    {
        private readonly Saved<int> _steps = new($"{name}Steps", 0);

        public Saved<string> Name { get; } = new($"{name}Name", "");

        public void Begin(string player, int steps)
        {
            Name.Value = player;
            _steps.Value = steps;
        }
    }
}
