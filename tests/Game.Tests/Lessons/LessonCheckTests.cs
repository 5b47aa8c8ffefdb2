/*
 * Runs lesson texts through LessonCheck inside a ConfigCheck and expects either no fault or
 * exactly one that names the defect. The built content supplies the texts and pictures that a
 * lesson may name, and stage 1 the board that its cells and swaps are held against.
 */
using Engine;
using Foundation;
using Game.Config;
using Game.IngameUi;
using Game.Play;

namespace Game.Tests.Lessons;

public sealed class LessonCheckTests : TestGame
{
    /// <summary>
    /// Ends in a line break so that a case can append its own line directly. Any fault then lies in
    /// the appended line or in how the two go together.
    /// </summary>
    private const string First = "0 A LessonThree 2,3 3,3 None\n";

    [Theory]
    [InlineData(First + "1 B LessonDown 4,1 4,2 4,1", null)]
    [InlineData(First + "1 B LessonDown 2,3 3,3 None", "the swap of step 1 can't be made")]
    [InlineData(First + "2 B LessonDown 4,1 4,2 None", "follows one that isn't taught")]
    [InlineData(First + "0 B LessonDown None None None", "isn't its last line")]
    [InlineData("0 A LessonThree None None None\n1 B LessonDown None None None", "step 0 has no swap")]
    [InlineData("0 A Nope None None None", "no text Nope")]
    [InlineData("0 A LessonThree None None None Nope", "no picture Nope")]
    [InlineData("0 A LessonThree None None 0,0", "no cell 0,0")]
    [InlineData("0 A LessonThree", "lesson malformed")]
    public void TheBuildNamesWhatIsWrongWithALesson(string text, string? fault)
    {
        Services content = BuiltContent.CreateServices(new ScriptedClock());
        List<string> faults = new ConfigCheck(content.Texts, content.Pictures.Has)
            .Run(ConfigFiles.ContentFolder, check => new LessonCheck(check, "FTUE1").Check(text, StageLoader.LoadStage(1)));

        // A null fault marks the sound lesson. Its list must be empty, so Assert.All has nothing
        // to visit and the null never reaches Contains.
        Assert.Equal(fault is null ? 0 : 1, faults.Count);
        Assert.All(faults, found => Assert.Contains(fault!, found));
    }
}
