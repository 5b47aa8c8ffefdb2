using Game.App;
using Game.Tests.AllWindows;

namespace Game.Tests.Reminders;

/// <summary>Each reminder of the table that has a gift.</summary>
public sealed class ReminderWindowExamples : IWindowExamples
{
    public IEnumerable<WindowExample> Examples => ((string[])["ReminderHelp", "ReminderGiftWaits"]).Select(key => WindowExample.Of<UINoticeAlert>(key, _ =>
        Windows.Open<UINoticeAlert>(alert => alert.SetPushItem(new() { Content = key, RewardText = "gold:60,item:14-1,petpoint:30" }))));
}
