using Engine.Scenes;
using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>Ten coins for a video, for a player who has never paid and doesn't seem about to.</summary>
internal sealed class StoreVideo(UIStore store)
{
    private const int Gold = 10;

    private readonly Node _board = store.GetChild("WatchVideoBoard");
    private readonly Countdown _countdown = store.GetChildComponent<Countdown>("VideoCountDown");

    private static int PauseMinutes => ServerFlag.Instance.GetIntFlag("WatchVideoAD");

    /// <summary>The pause counts from the start of the game.</summary>
    private static TimeSpan PauseLeft => TimeSpan.FromMinutes(PauseMinutes) - TimeSpan.FromSeconds(Timer.GetSysTimeSinceStartUp());

    private static bool IsMeant =>
        GameEnviroment.Instance.TestAD
        || (PauseMinutes > 0 && CapsConfig.Instance.PayScoresMap.TryGetValue(PayScores.NormalScore, out ScoreItem? normal) && LocalUser.Current.PayScore < normal.val);

    public void Refresh()
    {
        bool open = IsMeant && LocalUser.Current.GameStatistics?.HasPayment != true && GlobalVars.Ads?.CanPlayVideo("") == true;
        _board.Active = open && PauseLeft < TimeSpan.Zero;
        _countdown.Node.Active = open && !_board.Active;
        _countdown.Left = static () => PauseLeft;
    }

    public void Pay()
    {
        Ledger.Grant(RewardValue.Coins(Gold), VideoCoins.Reason);
        LocalUser.Current.ChangePayScore(PayScores.WatchRewardedVideo, 0);
        Analytics.DesignEvent("Ads:GetCoinsFromRewardedVideo");
        Analytics.ResourceEvent("Source", "Coins", Gold, "Ads", "StoreVideo");
        Analytics.CurrencyReward(Gold, "Ads");
        UIMessageBox.Tell("VideoRewarded", Gold);
        Refresh();
    }
}
