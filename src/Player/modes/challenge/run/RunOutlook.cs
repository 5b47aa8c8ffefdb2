using Game.Cloud;

namespace Game.Modes;

/// <summary>What a run that ends now will earn tomorrow, or else the score that it has failed to beat.</summary>
/// <param name="Rank">0 where it earns nothing.</param>
public readonly record struct RunOutlook(int Rank, int Gold, int Reputation, int HighScore)
{
    public static RunOutlook OfTheRun()
    {
        int won = ChallengeManager.CurrChallengeProgress;
        int score = ChallengeManager.CurrChallengeScore;
        CloudGameUser account = CloudGameUser.Current;
        if (won == 0 || !ChallengeManager.IsBestResult(won, score))
        {
            return new RunOutlook(0, 0, 0, won == 0 ? Math.Max(score, account.ChallengeScore) : account.ChallengeScore);
        }

        int players = RankManager.Singleton is { } ranks ? ranks.CurrChallengeUserCount + (ranks.MyRank == 0 ? 1 : 0) : 0;
        RankReward reward = ChallengeManager.GetChallengeReward(players, ChallengeManager.CurrChallengeRank);
        return new RunOutlook(ChallengeManager.CurrChallengeRank, reward.Gold, reward.Reputation, score);
    }
}
