/*
 * Supplies story and dialog windows filled with their longest lines, to show whether the text
 * fits. The lengths are measured on the localized text, so the line chosen can differ between
 * languages.
 */
using Game.App;
using Game.Config;
using Game.Map;
using Game.Tests.AllWindows;

namespace Game.Tests.Story;

/// <summary>The lines that need most room in the present language.</summary>
public sealed class StoryWindowExamples : IWindowExamples
{
    public IEnumerable<WindowExample> Examples =>
    [
        WindowExample.Of<UIStory>("longest line", story =>
        {
            Windows.Open<UIStory>().ShowBlockText(CapsConfig.AreaTips.MaxBy(line => Localization.Get(line.Content).Length)!, story.Close);
            // Finishes the typing at once, so the whole line is seen and not its first letters.
            story.Board.Speech.Typewriter.ImmediatelyCompleteAnime();
        }),
        WindowExample.Of<UIDialog>("title", dialog => dialog.TriggerDialog(29, DialogTriggerPos.StageStart, null)),
        WindowExample.Of<UIDialog>("longest line", dialog =>
        {
            // Lines without words are left out before the longest is sought; if none remained, the
            // null would fail when the dialog opens.
            DialogData longest = new DialogTables().Groups.Values.SelectMany(lines => lines).Where(line => line.Words.Length > 0).MaxBy(line => Localization.Get(line.Words).Length)!;
            dialog.OpenDialog([longest], null);
        }) with { InStage = true },
    ];
}
