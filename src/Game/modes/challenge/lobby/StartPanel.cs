/*
 * Offers two ways to pay and runs the matching callback at most once per opening. Both buttons end
 * in Pay, which closes the panel before it calls back. Whether there is a video is settled in
 * Open, while Refresh follows the remaining wait.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.IngameUi;
using Game.Shop;

namespace Game.Modes;

/// <summary>Without a ticket: a run for a video or for coins.</summary>
internal sealed class StartPanel : LobbyPanel
{
    private readonly Button _video;
    private readonly Node _wait;
    private bool _hasVideo;

    public StartPanel(UIChallengeList lobby, Action byCoins, Action byVideo)
        : base(lobby, "StartPanel")
    {
        lobby.AddButtonClick("CancelStartPanelBtn", Close);
        lobby.AddButtonClick("StartUseCoin", () => Pay(byCoins));
        _video = lobby.AddButtonClick("StartWatchVideo", () => EntryVideo.Play(() => Pay(byVideo)));
        _wait = lobby.GetChild("WatchVideoCountDown");
        _wait.GetBelow<Countdown>()!.Left = static () => EntryVideo.Wait;
    }

    public void Open()
    {
        HudManager.Instance.SetShowItem(HudItem.Coins);
        _hasVideo = EntryVideo.CanPlay;
        Node.Find<PriceTag>("StartUseCoin")!.ShowCoins(EntryFee.Price);
        // Appear sets IsOpen, which Refresh needs to enable the video button.
        Appear();
        Refresh();
        Analytics.DesignEvent("Challenge:PopStartPanel");
    }

    public override void Close()
    {
        base.Close();
        HudManager.Instance.HideAllItem(false);
    }

    public void Refresh()
    {
        // The countdown shows only when there is a video but its wait isn't over. The button then
        // turns grey, as it does without a video.
        _wait.Active = _hasVideo && EntryVideo.Wait > TimeSpan.Zero;
        _video.Enabled = IsOpen && _hasVideo && !_wait.Active;
        _video.Grey = !_hasVideo || _wait.Active;
    }

    private void Pay(Action pay)
    {
        // A second press, or a video that ends after the panel was closed, finds IsOpen false and
        // pays nothing.
        if (IsOpen)
        {
            Close();
            pay();
        }
    }
}
