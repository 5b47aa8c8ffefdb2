using Game.Config;

namespace Game.Tests.App;

public sealed class EditionTests : ScriptedGame
{
    public static TheoryData<SkinName> Editions => [.. Enum.GetValues<SkinName>().Where(edition => edition is >= 0 and < SkinName.Max)];

    [Theory]
    [MemberData(nameof(Editions))]
    public void PlaysFromTheFirstStartThroughAStageToMapStoreAndSettings(SkinName edition)
    {
        string script = File.ReadAllText(Repository.PathOf("tests/scripts/editions/first-start.txt"));

        string? failure = Run(new() { Script = script, Edition = edition }, _ => Assert.Equal(edition, GameEnviroment.Instance.CurSkin));

        Assert.True(failure is null, string.Join('\n', [failure, .. Errors]));
    }

    [Theory]
    [InlineData(SkinName.Tinselbay, true)]
    [InlineData(SkinName.Otterwell, false)]
    public void TheMapOffersTheSubscriptionOnlyWhereItIsSold(SkinName edition, bool offered)
    {
        const string Script = "save StageAvailableCount 2\nsave FtueType_1 2\nenter map\nclick UIHud/SubscribeBtn";

        string? failure = Run(new() { Script = Script, Edition = edition });

        Assert.True(offered ? failure is null : failure?.Contains("SubscribeBtn", StringComparison.Ordinal) == true, failure);
    }
}
