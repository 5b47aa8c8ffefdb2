using Foundation;
using Game.App;

namespace Game.Shop;

/// <summary>
/// A service that advertises nothing: it has no interstitials and no banner, and its videos are the game's own.
/// It plays one, unless a script has ordered the answer. The length is counted here, so no wait hangs on a window.
/// </summary>
public sealed class VideoStandIn(Clock clock) : IAdsManager
{
    /// <summary>An answer that was ordered comes when the window that asked has gone.</summary>
    private const double OrderedSeconds = 0.4;

    private readonly int[] _ends = new int[Enum.GetValues<AdAnswer>().Length];
    private (long Tick, AdAnswer Answer)? _end;
    private bool _screenIsDue;
    private UIVideo? _screen;

    public event Action? OnInterstitialAdClosed
    {
        add { }
        remove { }
    }

    public event Action? OnRewardedAdCompleted;

    public event Action? OnRewardedAdSkiped;

    public event Action<string>? OnRewardedAdFailed;

    /// <summary>A video was asked for and hasn't ended.</summary>
    public bool IsBusy => _end is not null;

    /// <summary>How many requests of this run have ended that way.</summary>
    public int CountOf(AdAnswer answer) => _ends[(int)answer];

    public bool IsInterstitialAdsReady() => false;

    public bool ShowInterstitialAds() => false;

    public bool ShowBannerAds() => false;

    public bool HideBannerAds() => true;

    public bool IsRewardAdsReady()
    {
        if (!NextAnswer<AdAnswer>.TakeIf(AdAnswer.None))
        {
            return true;
        }

        Note(AdAnswer.None);
        return false;
    }

    /// <summary>A video that runs already goes on, and there is no second one.</summary>
    public bool ShowRewardAds()
    {
        if (IsBusy)
        {
            return false;
        }

        AdAnswer? ordered = NextAnswer<AdAnswer>.Take();
        _screenIsDue = ordered is null;
        EndIn(_screenIsDue ? UIVideo.Seconds : OrderedSeconds, ordered ?? AdAnswer.Done);
        Log.Info("ads_reward_show", ("ads_network", "own"));
        return true;
    }

    public void Update()
    {
        if (_screenIsDue)
        {
            _screenIsDue = false;
            _screen = Windows.Get<UIVideo>();
            _screen.Play(() => EndIn(0, AdAnswer.Skip));
        }
        else if (_end is { } end && end.Tick <= clock.Tick)
        {
            End(end.Answer);
        }
    }

    private void EndIn(double seconds, AdAnswer answer) => _end = (clock.Tick + 1 + Ticks.FromSeconds(seconds), answer);

    private void End(AdAnswer answer)
    {
        _screen?.Stop();
        _end = null;
        _screen = null;
        Note(answer);
        switch (answer)
        {
            case AdAnswer.Done:
                OnRewardedAdCompleted?.Invoke();
                break;
            case AdAnswer.Skip:
                OnRewardedAdSkiped?.Invoke();
                break;
            default:
                OnRewardedAdFailed?.Invoke("The video can't be played");
                break;
        }
    }

    private void Note(AdAnswer answer)
    {
        _ends[(int)answer]++;
        Log.Info("video", ("answer", answer));
    }
}
