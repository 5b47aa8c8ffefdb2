using Game.Board;
using Game.Config;
using Game.Shop;

namespace Game.Play;

/// <summary>How the player has played in one try.</summary>
public sealed class GameRuntimeStatistics
{
    /// <summary>Moves in a row that hit no jelly.</summary>
    public int noCollectStepCount { get; set; }

    /// <summary>Swaps in a row that made nothing.</summary>
    public int wrongMoveCount { get; set; }

    public int wrongMoveTotalCount { get; set; }

    /// <summary>Plain matches where a special was to be had, since one last went off.</summary>
    public int noBombStepCount { get; set; }

    /// <summary>Touches in a row that took no piece.</summary>
    public int wrongClickCount { get; set; }

    /// <summary>Plain matches where a special was to be had, in all.</summary>
    public int missBombStepCount { get; set; }

    /// <summary>Swaps that made a special.</summary>
    public int getBombCount { get; set; }

    /// <summary>The same, in a row.</summary>
    public int getBombKeepCount { get; set; }

    /// <summary>Seconds between the board's rests and the swaps that followed them.</summary>
    public float thinkTime { get; set; }

    /// <summary>When the board last came to rest, by its own clock.</summary>
    public float dropEndTime { get; set; }

    /// <summary>How often five steps were bought to play on.</summary>
    public int addStepCount { get; set; }

    public int startStep { get; set; }

    /// <summary>Swaps that took a step.</summary>
    public int useStep { get; set; }

    /// <summary>Steps that came on top.</summary>
    public int addStep { get; set; }

    /// <summary>Boosters that were brought into the stage.</summary>
    public int useItemCount { get; set; }

    /// <summary>What those are worth.</summary>
    public int costCoins { get; set; }

    public int startCoins { get; set; }

    public float startPayments { get; set; }

    public int startPaymentCount { get; set; }

    /// <summary>Like the two after it, only known at a win.</summary>
    public int endCoins { get; set; }

    public float endPayments { get; set; }

    public int endPaymentCount { get; set; }

    internal void Begin(BoardGame game)
    {
        startStep = game.StepsLeft;
        startCoins = LocalUser.Current.Coins;
        startPayments = PaymentManager.PurchaseInTotal;
        startPaymentCount = PaymentManager.PurchaseCount;
    }

    internal void End()
    {
        endCoins = LocalUser.Current.Coins;
        endPayments = PaymentManager.PurchaseInTotal;
        endPaymentCount = PaymentManager.PurchaseCount;
    }
}
