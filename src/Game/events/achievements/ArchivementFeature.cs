using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Config;
using Game.IngameUi;

namespace Game.Events;

/// <summary>The achievements.</summary>
internal sealed class ArchivementFeature : Feature
{
    public override void Listen() => News.Listen<ArchivementNews>(Show);

    public override void AddTo(Dump dump) => dump.Add("achievements", static () =>
    {
        var all = new JsonObject { ["waiting"] = ArchivementManager.Instance?.CanGetRewardAchivementCount };
        foreach (ArchivementData row in ArchivementManager.Instance?.Shown ?? [])
        {
            all[$"{row.id}"] = new JsonObject { ["tier"] = row.currentProgress, ["value"] = row.getNum, ["state"] = $"{row.state}" };
        }

        return all;
    });

    public override void Check(ConfigCheck check) => ArchivementTable.Check(check);

    private static void Show(ArchivementNews news)
    {
        foreach (ArchivementData row in news.Reached)
        {
            InGameNoticeManager.Instance.AddAchivement(row);
        }

        Only<HudManager>.Instance?.RefreshAchievementCount();
    }
}
