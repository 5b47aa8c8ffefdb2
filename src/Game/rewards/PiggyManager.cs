using Game.App;
using Game.IngameUi;
using Game.Shop;

namespace Game.Rewards;

/// <summary>The piggy bank is closed.</summary>
public sealed class PiggyManager : BaseManager<PiggyManager>
{
    /// <summary>A full piggy bank keeps quiet for this many wins and one.</summary>
    private const int QuietWins = 3;

    public bool IsPiggyOpen { get; set; }

    public int Coins { get; set; }

    /// <summary>When a full one is emptied, by the steady clock; none while it has room.</summary>
    public DateTime? FullUntil { get; set; }

    /// <summary>It was emptied, and the player has yet to be told.</summary>
    public bool IsClearCountDown { get; set; }

    /// <summary>It has got coins since its board was last looked at.</summary>
    public bool IsCoinAdd { get; set; }

    /// <summary>It is the first one, which costs nothing to open.</summary>
    public bool IsFree { get; set; }

    /// <summary>Stages won since it became full.</summary>
    public int FinishLevelTimes { get; set; }

    /// <summary>Whether it opens with this stage.</summary>
    public bool GetOpenState(int stage) => false;

    /// <returns>Whether its window comes before the result.</returns>
    public bool BookWin(StageOutcome won)
    {
        if (!IsPiggyOpen && !GetOpenState(won.Stage))
        {
            return false;
        }

        bool quiet = IsPiggyFull() && FinishLevelTimes <= QuietWins;
        FinishLevelTimes += quiet ? 1 : 0;
        return !quiet;
    }

    public bool IsPiggyFull() => FullUntil is not null;

    /// <summary>Looks anew at whether it is open, and whether its time is up.</summary>
    public void IsCanOpenPiggy()
    {
        if (IsPiggyFull() && GetCountDown() == TimeSpan.Zero)
        {
            (Coins, FullUntil, IsClearCountDown) = (0, null, true);
        }
    }

    public TimeSpan GetCountDown() => SteadyClock.Until(FullUntil.GetValueOrDefault());

    public string GetCoinText() => IsPiggyFull() ? Localization.Get("Piggy_CoinFull") : $"{Coins}";

    /// <summary>What opening it would give now.</summary>
    public GameRewards GetPiggyRewards() => new();
}
