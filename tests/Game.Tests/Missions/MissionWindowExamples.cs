/*
 * Supplies examples of the mission and achievement windows filled with their longest texts, so
 * that a text too long for its place can be seen. Each example prepares its window in a callback,
 * which picks the rows by the length of their localized text and shows them directly, without
 * touching the player's progress.
 */
using Engine.Ui;
using Game.App;
using Game.Events;
using Game.Tests.AllWindows;

namespace Game.Tests.Missions;

/// <summary>The longest texts of the chain in each state of its window, and the longest goals of the achievements.</summary>
public sealed class MissionWindowExamples : IWindowExamples
{
    private const int RowsInView = 4;

    public IEnumerable<WindowExample> Examples =>
    [
        Mission("longest title", mission => mission.TitleKey, complete: false, leads: true),
        Mission("longest task", mission => mission.ContentKey, complete: false, leads: false),
        Mission("longest hint", mission => mission.DiscribeKey, complete: true, leads: false),
        WindowExample.Of<UIMission>("end of the chain", _ => Card().ShowEndOfChain()),
        WindowExample.Of<UIArchivement>("longest goals", _ =>
        {
            List<ArchivementData> rows = ArchivementTable.Read();
            // Sets each row to its last tier before the sort, because the goal's text contains the
            // target and its length is measured with it.
            rows.ForEach(row => row.Restore(new ArchivementEntry(row.id, row.LastTier, row.targets[^1], ArchivementState.CanGetReward)));
            new RowList<ArchivementRow>(Windows.Open<UIArchivement>().GetChildComponent<ScrollList>("DragView"), node => new ArchivementRow(node, null))
                .Show([.. rows.OrderByDescending(row => Localization.Get(row.GoalKey, row.Target).Length).Take(RowsInView)], (row, data) => row.RefreshItem(data));
        }),
    ];

    private static MissionCard Card() => Windows.Open<UIMission>().GetChildComponent<MissionCard>("Background");

    private static WindowExample Mission(string @case, Func<MissionManager.MissionData, string> key, bool complete, bool leads) =>
        WindowExample.Of<UIMission>(@case, _ =>
        {
            // The key chooses which text is measured, so title, task and hint may each come from a
            // different mission.
            MissionManager.MissionData mission = MissionTable.Read().MaxBy(row => Localization.Get(key(row)).Length)!;
            Card().Show(mission, complete ? mission.Target : 0, leads, hasVideo: true);
        });
}
