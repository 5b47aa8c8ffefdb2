using Game.App;
using Game.Cloud;
using Game.Social;

namespace Game.Modes;

/// <summary>The runners at the foot of the road, in the one edition that has them.</summary>
public sealed class UIPassOthers : UIWindow
{
    private const int MostCompetitors = 5;

    public Race Race { get; private set; } = null!;

    /// <summary>Of those whom the run has passed. Where they are too many, pictures go first, and the lowest scores.</summary>
    public static IEnumerable<CloudChallenge> ChooseCompetitors(IEnumerable<CloudChallenge> rivals, int stagesWon, int score)
    {
        List<CloudChallenge> passed = [.. rivals.Where(rival => rival.ChallengeLevel == stagesWon - 1 || rival.ChallengeScore < CloudStore.RankingValue(stagesWon, score))];
        return passed.Count <= MostCompetitors ? passed : passed
            .Where(rival => rival.HeadUrl.Length > 0)
            .OrderBy(rival => (!rival.HeadUrl.Contains("http", StringComparison.Ordinal), rival.ChallengeScore))
            .Take(MostCompetitors);
    }

    public override UIWindowManager.Anchor GetDefaultAnchor() => UIWindowManager.Anchor.Bottom;

    public override void OnCreate() => Race = GetChildComponent<Race>("Cinima");

    /// <summary>Starts the passing run, from one rank to the other.</summary>
    public void ShowOtherPlayerHeads(int from, int to)
    {
        List<CloudChallenge> rivals = CloudStore.Instance?.CurrLevelChallengeRankList ?? [];
        foreach (CloudChallenge rival in ChooseCompetitors(rivals, ChallengeManager.CurrChallengeProgress, ChallengeManager.CurrChallengeScore))
        {
            Race.AddCompetitor(rival.HeadUrl, GlobalVars.Seed);
        }

        Race.Pass(from, to, OwnHead.Text);
    }
}
