/*
 * Supplies examples of the lesson window. Each line of the lesson files becomes a one-line lesson
 * of its own, which the window loads from the config and shows as in the game; then its typing is
 * finished and its prompt set directly.
 */
using Engine.Ui;
using Game.Config;
using Game.IngameUi;
using Game.Tests.AllWindows;

namespace Game.Tests.Lessons;

/// <summary>Every text of every built-in lesson, in turn at each of the dog's places and with each prompt.</summary>
public sealed class LessonWindowExamples : IWindowExamples
{
    private static readonly LessonWait[] Prompts = [LessonWait.Tap, LessonWait.Swap, LessonWait.Target];

    /// <summary>
    /// The index runs on across files, so neighbouring lines get variants 0, 1, 2, 0 and each line
    /// is shown in one variant only.
    /// </summary>
    public IEnumerable<WindowExample> Examples => Directory.GetFiles(Repository.PathOf("content/Config"), "FTUE*.txt")
        .Order()
        .SelectMany(file => LessonFile.Read(File.ReadAllText(file), file).Values.SelectMany(step => step))
        .Select((item, index) => WindowExample.Of<UIFTUE>(item.dialog, window => Show(window, item.dialog, index % 3)));

    private static void Show(UIFTUE window, string key, int variant)
    {
        // The variant serves twice: in the ninth column as the dog's place, and below as the index
        // of the prompt.
        CloudConfig.Save(new Dictionary<string, string> { ["FTUEExample"] = $"0 Example {key} None None None None None {variant}" }, version: 1);
        window.LoadFtueDataFile("FTUEExample");
        window.ShowFTUE(0);
        TypewriterEffect typewriter = window.GetChildComponent<TypewriterEffect>("DialogText");
        typewriter.Clear();
        typewriter.ImmediatelyCompleteAnime();
        new LessonDialog(window.UIObject).Prompt(Prompts[variant]);
    }
}
