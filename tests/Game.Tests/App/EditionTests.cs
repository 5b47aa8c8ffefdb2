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
}
