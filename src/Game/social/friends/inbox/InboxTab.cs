using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.IngameUi;
using Game.Shop;

namespace Game.Social;

/// <summary>What the buttons of the inbox do. A message that is read keeps its row, with a tick, until the window is opened again.</summary>
internal sealed class InboxTab
{
    /// <summary>The next row moves under the finger, and the second half of a double tap must not throw that away too.</summary>
    private const double SecondsBetweenIgnoring = 0.35;

    private readonly UIWindow _window;
    private readonly InboxReader _reader;
    private readonly Button[] _heldByFlights;
    private List<CloudMessageData> _listMsg = [];
    private int _flights;
    private double _ignoresFrom;

    /// <param name="changed">A message has been dealt with, which may have made a friend.</param>
    public InboxTab(UIWindow window, Action changed)
    {
        _window = window;
        _reader = new InboxReader(changed, FriendNotices.RefreshMap);
        View = new InboxView(window.GetChild("Message")) { OnRead = OnReadMessage, OnIgnore = OnReadMessage1 };
        _heldByFlights = [window.AddButtonClick("OneKeyBtn", ReadAll), window.GetChildComponent<Button>("CancelBtn")];
    }

    public InboxView View { get; }

    /// <summary>Takes the messages as they are now.</summary>
    /// <returns>Whether there are any.</returns>
    public bool Load()
    {
        _listMsg = [.. CloudGameUser.Current.Messages.Where(message => message.IsListed).Take(FriendLists.MostRows)];
        return _listMsg.Count > 0;
    }

    public void RefreshMessage()
    {
        if (_listMsg.Count == 0)
        {
            Load();
        }

        View.Show([.. _listMsg.Select(message => new MessageEntry(message, PlayerCard.SenderOf(message), StateOf(message)))]);
    }

    private RowState StateOf(CloudMessageData message) => message.IsFinished ? RowState.Done : _reader.IsOpen(message) ? RowState.Open : RowState.Waiting;

    private void OnReadMessage(CloudMessageData message, Node button) =>
        Read([message], button, static () => Analytics.DesignEvent("Social:Fill A Heart From Inbox"));

    private void ReadAll()
    {
        if (!_reader.IsBusy)
        {
            Read(_listMsg, _window.GetChild("OneKeyBtn"), CloudLoginManager.Instance!.RefreshMyPublicData);
        }
    }

    private void Read(List<CloudMessageData> messages, Node button, Action afterAny)
    {
        int heartsBefore = HeartLimit.Taken.Count;
        _reader.Read(messages, (read, refusal) =>
        {
            if (read > 0)
            {
                FriendNotices.Chime();
                CloudLoginManager.Instance!.UploadUserData();
                afterAny();
            }

            if (refusal is not null)
            {
                FriendNotices.Tell(_window, refusal);
            }
        });
        RefreshMessage();
        Fly(HeartLimit.Taken.Count - heartsBefore, button);
    }

    /// <summary>The second button: throws it away unanswered.</summary>
    private void OnReadMessage1(CloudMessageData message)
    {
        double now = Timer.GetGameTimeSinceStartUp();
        if (now >= _ignoresFrom)
        {
            _ignoresFrom = now + SecondsBetweenIgnoring;
            message.Dismiss();
            _listMsg.Remove(message);
            RefreshMessage();
        }
    }

    private void Fly(int hearts, Node from)
    {
        if (hearts > 0)
        {
            CountFlights(1);
            HudManager.Instance.PlayFlyItem(PurchasedItem.Item_AddOneHeart, from, hearts, endCb: null);
            Timer.AddDelayFunc(static () => !HudManager.Instance.IsLeaving, () => CountFlights(-1));
        }
    }

    private void CountFlights(int more)
    {
        _flights += more;
        Array.ForEach(_heldByFlights, button => button.Enabled = _flights == 0);
    }
}
