using System.Globalization;
using System.Text.Json.Nodes;
using Engine.Scripts;
using Game.App;
using Game.Board;
using Game.Config;
using Game.Map;
using Game.Play;

namespace Game.Rewards;

/// <summary>The winning streak.</summary>
internal sealed class StreakFeature : Feature
{
    public override void Listen() => News.Listen<StreakNews>(Show);

    public override void AddTo(Dump dump) => dump.Add("streak", () => WinningStreak.Instance is not { } streak ? [] : new JsonObject
    {
        ["active"] = streak.IsActive,
        ["since"] = streak.LastActiveDate.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture),
        ["level"] = streak.CurrentLevel,
        ["atStake"] = streak.TempLevel,
        ["placed"] = StageTry.Current?.Game.StreakCells.Count ?? 0,
    });

    public override void Check(ConfigCheck check)
    {
        const string File = WinningStreakData.File;
        WinningStreakData data = WinningStreakData.LoadConfig();
        check.Stage(File, data.openLevel);
        check.That(data.activeDays.All(Enum.IsDefined), $"{File}: days are 0 to 6");
        check.That(data.rewardDatas.Length is > 0 and <= StreakSigns.Places, $"{File}: the dial has one to three levels");
        foreach (TBlockColor special in data.rewardDatas.SelectMany(level => level))
        {
            check.Picture(File, StreakSigns.PictureOf(special));
        }
    }

    private static void Show(StreakNews news)
    {
        switch (news)
        {
            case StreakNews.LevelUp:
                MapPopManager.Queue(MapNews.Streak, Windows.Get<UIWinningStreak>());
                break;
            case StreakNews.RoundOver:
                MapPopManager.Take<UIWinningStreak>();
                Windows.Shown<UIWinningStreak>()?.Close();
                break;
        }
    }
}
