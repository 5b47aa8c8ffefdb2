/*
 * Feeds the festivals' reward and stage tables with faulty lines and expects the check of the
 * config to name the fault. FaultsIn runs a check over the given tables, with the built texts and
 * pictures to look names up in, and returns the messages found.
 */
using Foundation;
using Game.Config;
using Game.Events;
using Game.Shop;

namespace Game.Tests.Festivals;

public sealed class FestivalTableTests : TestGame
{
    /// <summary>
    /// A box may not use the number of a stage's gift, such as 6, because both are remembered under
    /// a key made of the festival's name and that number: taking one would mark the other.
    /// </summary>
    [Theory]
    [InlineData("ChristmasStarsBox", "6 gold:5", "the number of a stage's reward")]
    [InlineData("ChristmasStarsBox", "31 gold:5", "nobody reaches 31")]
    [InlineData("ChristmasStarsBox", "12 gold:1,gold:1,gold:1,gold:1,gold:1,gold:1", "more than 5 entries")]
    [InlineData("HalloweenRewards", "5 petpoint:5\n10 gold:5", "neither gold nor an item")]
    [InlineData("HalloweenRewards", "5 item:77-1\n10 gold:5", "no item 77")]
    [InlineData("ChristmasRewards", "3 gold:5", "that its map is drawn for")]
    [InlineData("HalloweenStages", "1 Nowhere", "no stage Nowhere")]
    public void TheBuildNamesWhatIsWrong(string file, string table, string fault) =>
        Assert.Contains(FaultsIn(new() { [file] = table }, new FestivalFeature().Check), found => found.Contains(fault));

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void ATableThatTakesMinutesOfFreeHeartsForHoursIsNamed(bool isOfEvent, int faults)
    {
        // The same goods are checked twice: as read they are reported once, and after OfEvent they
        // pass.
        GameRewards goods = CapsConfig.TranslateStrToRewards("gold:5,item:29-1-30");
        Assert.Equal(faults, FaultsIn([], check => EventRewards.Check(check, "NewEvent", isOfEvent ? goods.OfEvent() : goods, cells: 5))
            .Count(static found => found.StartsWith("NewEvent: item:29-1-30 would give hours", StringComparison.Ordinal)));
    }

    private static List<string> FaultsIn(Dictionary<string, string> files, Action<ConfigCheck> more) =>
        new ConfigCheck(Texts.Load(Path.Combine(ConfigFiles.ContentFolder, "Texts")), BuiltContent.LoadPictures().Has).Try(files, more);
}
