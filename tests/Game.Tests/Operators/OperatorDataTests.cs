/*
 * Feeds malformed operator data to the code that reads it. Names of listed files must be refused
 * while they are parsed, and a body that cannot be read must still call back, so that nothing
 * waits for it for ever.
 */
using Game.Cloud;

namespace Game.Tests.Operators;

public sealed class OperatorDataTests : OperatedGame
{
    /// <summary>
    /// Each name is joined with a digest and an address and split at the spaces: "../sun png" gives
    /// "../sun", "png", "0" and the address. A bare "sun" leaves three parts in place of four.
    /// </summary>
    [Theory]
    [InlineData("../sun png")]
    [InlineData("sun png/../../x")]
    [InlineData(@"..\sun png")]
    [InlineData("/tmp/sun png")]
    [InlineData("C:sun png")]
    [InlineData(". .")]
    [InlineData("sun")]
    public void AListedFileHasAPlainName(string keyAndType) =>
        Assert.Throws<FormatException>(() => NetResource.Parse($"{keyAndType} 0 https://files.cloud.invalid/sun.png".Split(' ')));

    /// <summary>The backend packs its own bodies well, so these are a player's.</summary>
    [Fact]
    public void ABodyThatCannotBeReadGivesNothingAndEndsItsWait()
    {
        // The first two go up as they are. The other three are packed properly, so they fail only
        // once their JSON is read.
        string[] broken = ["not base64", "AAAA", .. ((string[])["{", "[]", """{"Notices": 1, "ConfigFiles": [{"FileName": "Items"}]}"""]).Select(ZipHelper.GZipCompressString)];
        Arrive();
        CloudObject record = Store.CurrentUser.CreateBucket("Bodies").CreateNewObj();
        record.Save();
        PlayUntilAnswered();

        foreach (string body in broken)
        {
            List<string> ends = [];
            var info = new GameInfo(record);
            record.Body.UploadTextBody(body, null);
            info.DownLoadBody(() => ends.Add("information"));
            new CloudConfigs(record).DownLoadBody(() => ends.Add("package"), () => ends.Add("no package"));
            // Plays a fixed time instead of stopping at the first answer, so a callback that came
            // twice would show in the list.
            Play(0.3);

            // Sorted, as either download may end first.
            Assert.Equal(["information", "no package"], ends.Order());
            Assert.Empty(info.Notices);
        }

        Assert.Empty(Faults);
    }
}
