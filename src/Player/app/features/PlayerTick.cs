using Game.Cloud;
using Game.Config;
using Game.Events;
using Game.Modes;
using Game.Rewards;
using Game.Shop;
using Game.Social;

namespace Game.App;

/// <summary>What time does to a player: purchases and answers arrive, hearts come back, offers run out.</summary>
public sealed class PlayerTick
{
    /// <summary>Seconds between two savings of what changes all the time.</summary>
    private const double SaveInterval = 10;

    /// <summary>Seconds between two reports of what was got and spent.</summary>
    private const double SubmitInterval = 5;

    private bool _hasBegun;
    private double _lastSaveTime;
    private double _lastSubmitTime;

    /// <summary>Once a fixed step.</summary>
    /// <param name="loaded">Until then only the store and the cloud are heard.</param>
    /// <param name="playTime">Seconds played since the first start.</param>
    public void Run(bool loaded, float playTime)
    {
        PaymentManager.GetInstance().Update(loaded);
        CloudTransport.Instance?.Update();
        OnceSaved.Update();
        if (!loaded)
        {
            return;
        }

        if (!_hasBegun)
        {
            _hasBegun = true;
            FirstLogin.GoOnWithoutAccount();
        }

        HeartManager.RefreshHeart();
        GameUserItemManager.Instance.Update();
        CloudStore.Instance?.Update();
        RankManager.Singleton?.Update();
        ArchivementManager.Instance?.Update();
        SocialLoginManager.Instance.Update();
        GiftBagManager.Instance?.Update();
        SubmitNowAndThen();
        SaveNowAndThen(playTime);
    }

    private void SubmitNowAndThen()
    {
        double now = GameClock.Current.RealTime;
        if (now > _lastSubmitTime + SubmitInterval)
        {
            _lastSubmitTime = now;
            GameUserItemManager.Instance.SubmitDataToAnalytics();
            PaymentManager.GetInstance().SubmitDataToAnalytics();
            HeartManager.SubmitDataToAnalytics();
            PetManager.Instance?.SubmitDataToAnalytics();
        }
    }

    private void SaveNowAndThen(float playTime)
    {
        double now = GameClock.Current.RealTime;
        if (now > _lastSaveTime + SaveInterval)
        {
            _lastSaveTime = now;
            LocalData.SaveRunning(playTime);
        }
    }
}
