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
            story.Board.Speech.Typewriter.ImmediatelyCompleteAnime();
        }),
    ];
}
