/*
 * Turns the pages of the built-in lessons into examples of the lesson window, each brought
 * straight to its final look without playing the lesson.
 */
using System.Text.Json;
using Engine.Ui;
using Game.IngameUi;
using Game.Tests.AllWindows;

namespace Game.Tests.Guide;

/// <summary>Every page of every built-in guided lesson, with its prompt or its button.</summary>
public sealed class GuideWindowExamples : IWindowExamples
{
    /// <summary>
    /// Each copy of a step keeps a single page and points to no scene object, so the window needs
    /// no map behind it.
    /// </summary>
    public IEnumerable<WindowExample> Examples => JsonSerializer
        .Deserialize<Dictionary<string, FtueProgress>>(File.ReadAllText(Repository.PathOf("content/Config/Ftue.json")))!.Values
        .SelectMany(lesson => lesson.ftueItems)
        .SelectMany(item => item.Pages.Select(page => WindowExample.Of<UIFTUENew>(page, window => Show(window, item with { dialog = page, pointToSceneObject = "" }))));

    private static void Show(UIFTUENew window, FtueItem item)
    {
        window.LoadFtueData([item]);
        window.ShowFTUE(null);
        TypewriterEffect typewriter = window.GetChildComponent<TypewriterEffect>("DialogText");
        // Completes the text at once, as an example shouldn't wait for the letters. The prompt is
        // then set directly, for a target if the step locks events, else for a tap.
        typewriter.Clear();
        typewriter.ImmediatelyCompleteAnime();
        new GuideDialog(window.UIObject, () => { }).Prompt(item.lockEvent ? LessonWait.Target : LessonWait.Tap, item.dialogType);
    }
}
