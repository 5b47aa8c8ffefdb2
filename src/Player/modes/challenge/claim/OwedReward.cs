using System.Globalization;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Shop;

namespace Game.Modes;

/// <summary>
/// A rank's reward on its way from the account into the save. It is noted on the disk before the account gives up
/// the result, and struck out in the tick that pays it: wherever the game is killed, it is paid once.
/// </summary>
/// <param name="Day">Of the result.</param>
/// <param name="TotalReputation">With this reward. A login may bring it before the reward is paid.</param>
/// <param name="Mark">Stands in the account that gave up the result for it, and not for another machine. Older versions have noted none.</param>
internal sealed record OwedReward(string Day, int Gold, int Reputation, int TotalReputation, string Mark)
{
    private const int LargeRoom = 200;

    /// <summary>Older versions have noted it without the account.</summary>
    private static readonly Saved<string> NotedForAny = new("ChallengeRewardOwed", "");

    /// <summary>Whoever logs in meanwhile isn't owed it.</summary>
    private static Saved<string> Noted => new($"ChallengeRewardOwed{CloudGameUser.Current.UserId}", "");

    /// <summary>For the account's result in a room of that size.</summary>
    public static OwedReward ForResult(int players)
    {
        CloudGameUser me = CloudGameUser.Current;
        RankReward reward = ChallengeManager.GetChallengeReward(players, me.ChallengeRank);

        // The last claim may have been carried out although it has failed here.
        string mark = Read(Noted)?.Mark ?? $"{SteadyClock.UtcNow.Ticks}";
        return new OwedReward(me.ChallengeDay, reward.Gold, reward.Reputation, LocalUser.Current.Reputation + reward.Reputation, mark);
    }

    /// <summary>Lets go of a result that pays nothing. The reputation of earlier days is no part of it.</summary>
    public static void Drop()
    {
        CloudGameUser me = CloudGameUser.Current;
        me.ChallengeRank = 0;
        me.ChallengeLevel = -1;
        me.ChallengeScore = 0;
        me.ChallengeDay = GlobalVars.ServerTime.ToChallengeDay();
        CloudLoginManager.Instance?.UploadUserData();
    }

    /// <summary>Pays what the account gave up just before the game was killed.</summary>
    public static void SettleAfterLogin()
    {
        if ((Read(Noted) ?? Read(NotedForAny)) is { } owed && owed.IsDue(CloudGameUser.Current))
        {
            owed.Pay();
        }

        Noted.Delete();
        NotedForAny.Delete();
        CloudStore.Instance!.UploadMonthChallengeData();
    }

    /// <param name="paid">It is in the save.</param>
    public void Claim(Action paid, Action failed)
    {
        RankManager ranks = RankManager.Singleton!;
        int rank = ranks.MyRank;
        int players = ranks.CurrChallengeUserCount;
        string? claimant = CloudGameUser.Current.UserId;
        CloudGameUser.Current.ClaimMark = Mark;
        Noted.Value = string.Create(CultureInfo.InvariantCulture, $"{Day},{Gold},{Reputation},{TotalReputation},{Mark}");

        // An upload that is under way would turn the claim's own away.
        OnceSaved.DoWithCopy(_ => Timer.AddDelayFunc(static () => !CloudLoginManager.Instance!.IsUploadingUserData, GiveUpResult));

        void GiveUpResult() => CloudStore.Instance!.GetChallengeReward(
            () =>
            {
                if (CloudGameUser.Current.UserId != claimant)
                {
                    // The claimant finds it at their next login.
                    failed();
                    return;
                }

                Pay();
                CloudStore.Instance.UploadMonthChallengeData();
                Rate(rank, players);
                ranks.ClearCache();
                paid();
            },
            failed);
    }

    /// <summary>What a good rank says of a player, if there were many to beat.</summary>
    internal static void Rate(int rank, int players)
    {
        if (players > LargeRoom && rank <= 20)
        {
            LocalUser.Current.ChangeHardScore(HardScores.Challenge20);
            LocalUser.Current.ChangePayScore(PayScores.Challenger, 0);
        }
        else if (players > LargeRoom && rank <= 100)
        {
            LocalUser.Current.ChangeHardScore(HardScores.Challenge100);
        }
    }

    private static OwedReward? Read(Saved<string> noted) =>
        noted.Value.Split(',') is [var day, var gold, var reputation, var total, .. var mark] && Number(gold) is { } coins && Number(reputation) is { } points && Number(total) is { } sum
            ? new OwedReward(day, coins, points, sum, mark.FirstOrDefault(""))
            : null;

    private static int? Number(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : null;

    /// <summary>The account has given up the result to this machine, but nothing was paid.</summary>
    private bool IsDue(CloudGameUser account) =>
        (account.ChallengeLevel < 0 || account.ChallengeDay != Day) && (Mark == "" || account.ClaimMark == Mark);

    private void Pay()
    {
        Noted.Delete();
        Ledger.Grant(new GameRewards(RewardValue.Coins(Gold), RewardValue.PetPoints(Reputation)), ChallengeManager.Reason);
        LocalUser.Current.Reputation = Math.Max(LocalUser.Current.Reputation, TotalReputation);
    }
}
