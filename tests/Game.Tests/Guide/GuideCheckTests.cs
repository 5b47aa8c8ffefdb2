/*
 * Builds a one-step lesson table for stage 7, runs the content check over it and compares what it
 * reports. Each row breaks one thing at most, so the faults can be told apart by a piece of their
 * text.
 */
using Engine;
using Foundation;
using Game.Config;
using Game.IngameUi;

namespace Game.Tests.Guide;

public sealed class GuideCheckTests : TestGame
{
    [Theory]
    [InlineData("7_1", """ "dialog": "GuideStars", "arrivedStage": 7 """, null)]
    [InlineData("8_1", """ "dialog": "GuideStars", "arrivedStage": 7 """, "the key isn't")]
    [InlineData("7_1", """ "dialog": "GuideStars@Nope", "arrivedStage": 7 """, "no text Nope")]
    [InlineData("7_1", """ "dialog": "GuideStars", "arrivedStage": 8 """, "never due")]
    [InlineData("7_1", """ "dialog": "GuideStars", "arrivedStage": 7, "pic": "Nope" """, "no picture Nope")]
    [InlineData("7_1", """ "dialog": "GuideStars", "arrivedStage": 7, "lockEvent": true """, "a click on nothing")]
    [InlineData("7_1", """ "pointToGameObject": "MapBtn" """, "pointToGameObject")]
    [InlineData("7_1", """ "dialog": null """, "a null")]
    public void TheBuildNamesWhatIsWrongWithALesson(string key, string step, string? fault)
    {
        Services content = BuiltContent.CreateServices(new ScriptedClock());
        // Single braces are JSON here and double ones insert: key 8_1 meets a triggerStage of 7,
        // which is the mismatch that the second row expects.
        string table = $$"""{ "{{key}}": { "triggerStage": 7, "ftueType": 1, "ftueItems": [{ {{step}} }] } }""";
        List<string> faults = new ConfigCheck(content.Texts, content.Pictures.Has).Run(ConfigFiles.ContentFolder, check => GuideCheck.Check(check, table));

        Assert.Equal(fault is null ? 0 : 1, faults.Count);
        // Without an expected fault the list is empty, and Assert.All never gets to use the null.
        Assert.All(faults, found => Assert.Contains(fault!, found));
    }
}
