/*
 * Plays scripts in the game's editions and judges them by the failure that Run returns, null
 * meaning that the script got through. One script is played in each edition; another tells
 * editions by whether the map has a subscription button.
 */
using Engine.Ui;
using Game.App;
using Game.Config;

namespace Game.Tests.App;

public sealed class EditionTests : ScriptedGame
{
    /// <summary>
    /// Negative values and those from Max on are no editions; one added between is tested by
    /// itself.
    /// </summary>
    public static TheoryData<SkinName> Editions => [.. Enum.GetValues<SkinName>().Where(edition => edition is >= 0 and < SkinName.Max)];

    [Theory]
    [MemberData(nameof(Editions))]
    public void PlaysFromTheFirstStartThroughAStageToMapStoreAndSettings(SkinName edition)
    {
        string script = File.ReadAllText(Repository.PathOf("tests/scripts/editions/first-start.txt"));

        string title = "";

        // Remembers the last name seen, as the title may be gone when the script ends.
        string? failure = Run(new() { Script = script, Edition = edition }, afterTick: _ => title = Windows.Shown<UILogin>() is { } login ? NameOn(login) : title);

        Assert.True(failure is null, string.Join('\n', [failure, .. Errors]));
        Assert.Equal($"{edition}", title);
    }

    [Theory]
    [InlineData(SkinName.Tinselbay, true)]
    [InlineData(SkinName.Otterwell, false)]
    public void TheMapOffersTheSubscriptionOnlyWhereItIsSold(SkinName edition, bool offered)
    {
        const string Script = "save StageAvailableCount 2\nsave FtueType_1 2\nenter map\nclick UIHud/SubscribeBtn";

        string? failure = Run(new() { Script = Script, Edition = edition });

        // Where nothing is sold, the script must fail, and over this button; another failure
        // doesn't count.
        Assert.True(offered ? failure is null : failure?.Contains("SubscribeBtn", StringComparison.Ordinal) == true, failure);
    }

    /// <summary>
    /// The last characters of the letters' picture names, in order, spell the name.
    /// </summary>
    private static string NameOn(UILogin title) =>
        string.Concat(title.UIObject.Find("Letters")!.Children.Select(static letter => letter.Find<Sprite>("Face")!.Picture[^1]));
}
