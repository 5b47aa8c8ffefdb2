using Engine.Scenes;
using Game.App;

namespace Game.Shop;

/// <summary>The <see cref="StoreVideo"/>, or the time until it comes.</summary>
internal sealed class StoreVideoBoard(UIStore store)
{
    private readonly Node _board = store.GetChild("WatchVideoBoard");
    private readonly Countdown _countdown = store.GetChildComponent<Countdown>("VideoCountDown");

    public void Refresh()
    {
        _board.Active = StoreVideo.IsMeant && StoreVideo.PauseLeft < TimeSpan.Zero;
        _countdown.Node.Active = StoreVideo.IsMeant && !_board.Active;
        _countdown.Left = static () => StoreVideo.PauseLeft;
    }

    public void Pay()
    {
        UIMessageBox.Tell("VideoRewarded", StoreVideo.Pay());
        Refresh();
    }
}
