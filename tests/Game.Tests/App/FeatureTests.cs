/*
 * Checks the list of features, what a damaged table does to its feature, and the answers that a
 * script can order in place of a service. The nested enums and PrizeManager exist only for these
 * tests. Ordered answers lie in NextAnswer, apart for each enum type, until they are taken or the
 * game is forgotten.
 */
using Engine.Scripts;
using Game.App;
using Game.Config;

namespace Game.Tests.App;

public sealed class FeatureTests : TestGame
{
    /// <summary>
    /// The member names, in lower case, are the words a script may use.
    /// </summary>
    private enum Purchase
    {
        Done,
        Cancel,
    }

    private enum Video
    {
        Done,
        Skip,
    }

    [Fact]
    public void EachFeatureStandsInTheList()
    {
        var listed = new List<Type>();
        Features.ForEach(feature => listed.Add(feature.GetType()));

        // Generic definitions are left out, since an object in the list has a closed type that
        // would never equal them.
        Assert.Empty(typeof(Feature).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(Feature)) && !type.IsAbstract && !type.IsGenericType)
            .Except(listed));
    }

    [Theory]
    [InlineData("1\n2", true)]
    [InlineData("1\ntwo", false)]
    [InlineData("", false)]
    public void ADamagedTableSwitchesItsFeatureOff(string table, bool on)
    {
        CloudConfig.Save(new Dictionary<string, string> { ["Prizes"] = table }, version: 1);

        // Guard keeps the exception from ending the test; it shows in Errors instead.
        Foundation.Guard.Run("creating", new Feature<PrizeManager>().Create);

        Assert.Equal(on, PrizeManager.Instance is not null);
        Assert.Equal(on, !Errors.Any());
    }

    [Fact]
    public void AnOrderedAnswerHoldsForOneRequestToOneServiceInOneGame()
    {
        Assert.Null(Play("answer purchase done\nanswer purchase cancel\nanswer ad skip"));

        // The later order replaces the earlier one, and Take uses it up.
        Assert.Equal(Purchase.Cancel, NextAnswer<Purchase>.Take());
        Assert.Null(NextAnswer<Purchase>.Take());
        // The skip ordered above was never taken; without Forget it would reach the next game.
        Everything.Forget();
        Assert.Null(NextAnswer<Video>.Take());
    }

    [Theory]
    [InlineData("answer moon done", "there is no command 'answer moon'; there are answer purchase, answer ad")]
    [InlineData("answer ad cancel", "there is no answer 'cancel'; there are done, skip")]
    [InlineData("answer ad", "'answer' needs more behind it")]
    public void AWrongAnswerFailsTheScript(string line, string failure) => Assert.Equal($"line 1: {line}: {failure}", Play(line));

    private static string? Play(string text)
    {
        var script = new Script(text);
        NextAnswer<Purchase>.AddTo(script, "purchase");
        NextAnswer<Video>.AddTo(script, "ad");
        script.Tick();
        return script.Failure;
    }

    private sealed class PrizeManager : FeatureManager<PrizeManager>
    {
        /// <summary>
        /// Read while the manager is built, so the row "two" or an empty table stops the building
        /// and Instance stays null.
        /// </summary>
        public List<int> Prizes { get; } = ConfigTable.ReadWhole("Prizes", row => row[0].ToInt());
    }
}
