using Engine.Motion;
using Engine.Ui;
using Game.App;
using Game.IngameUi;
using Game.Shop;

namespace Game.Events;

/// <summary>Offers one unit of a festival's energy, for coins or for a video.</summary>
internal sealed class EnergyPanel
{
    private readonly FestivalMapWindow _map;
    private readonly InnerBoard _board;
    private readonly Button _video;
    private readonly Label _wait;
    private int _secondsShown;

    public EnergyPanel(FestivalMapWindow map)
    {
        _map = map;
        _board = new InnerBoard(map.GetChildComponent<TweenScale>("BuyEnergyPanel"));
        _wait = map.GetChildComponent<Label>("WatchVideoCountDown");
        _video = map.AddButtonClick("ButtonWatchVideo", OnClickWatchVideo);
        map.AddButtonClick("ButtonBuyEnergy", OnClickBuyEnergy);
        map.AddButtonClick("ButtonCanelBuy", CloseBuyEnergy);
    }

    public bool IsOpen => _board.IsOpen;

    private FestivalActivity Festival => _map.Festival;

    private string VideoId => AdPlacement.Of($"{Festival.Type}".ToLowerInvariant());

    public void ShowBuyEnergy()
    {
        _map.GetChildComponent<PriceTag>("ButtonBuyEnergy").ShowCoins(Festival.energy.Price);
        _board.Open();
        _secondsShown = -1;
        Update();
        HudManager.Instance.SetShowItem(HudItem.Coins);
    }

    public void CloseBuyEnergy()
    {
        if (IsOpen)
        {
            _board.Close();
            HudManager.Instance.HideAllItem(false);
        }
    }

    public void Hide() => _board.Hide();

    public void Update()
    {
        _board.Update();
        int seconds = IsOpen ? (int)Math.Ceiling(Math.Max(Festival.VideoCountDown.TotalSeconds, 0)) : _secondsShown;
        if (seconds != _secondsShown)
        {
            RefreshEnergyBoard(seconds);
        }
    }

    private void RefreshEnergyBoard(int seconds)
    {
        _secondsShown = seconds;
        _video.SetUsable(Festival.MayWatchVideo && GlobalVars.Ads?.CanPlayVideo(VideoId) == true);
        _wait.Node.Active = seconds > 0 && !Festival.MayWatchVideo;
        _wait.SetKey("FestivalWatchableIn", $"{new ClockTime(seconds)}");
    }

    private void OnClickBuyEnergy()
    {
        if (!IsOpen)
        {
            return;
        }

        CloseBuyEnergy();
        if (Festival.energy.Buy())
        {
            _map.PlayOn();
        }
        else
        {
            UIStore.OfferCoins(Festival.festivalName);
        }
    }

    private void OnClickWatchVideo()
    {
        if (!IsOpen)
        {
            return;
        }

        FestivalReports.VideoAsked(Festival.Type);
        GlobalVars.Ads?.ShowVideo(Watched, VideoId);

        void Watched()
        {
            Festival.TakeVideoEnergy();
            CloseBuyEnergy();
            _map.PlayOn();
        }
    }
}
