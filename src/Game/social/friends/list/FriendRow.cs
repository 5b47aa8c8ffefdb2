/*
 * Shows one friend in one of three forms: waiting for the cloud, open to being marked for
 * deletion, or with a heart button that a countdown replaces. The mode isn't kept here but read
 * from the view, whose Now, Waiting, Marked and IsDeleting must be up to date before Show. Show
 * ends in Update, which is then repeated as time passes.
 */
using Engine.Scenes;
using Engine.Ui;
using Game.App;

namespace Game.Social;

/// <summary>A friend with the button that asks for a heart, the time until it is back, or the box that marks them to be deleted.</summary>
internal sealed class FriendRow
{
    private const string TimeHole = "{0}";

    private readonly FriendsView _view;
    private readonly PlayerPlate _player;
    private readonly RankBadge _rank;
    private readonly Node _heartBtn;
    private readonly Node _busy;
    private readonly Label _timeCount;
    private readonly Label _lastLogin;
    private readonly Sprite _state;
    private FriendEntry _entry = null!;

    public FriendRow(Node row, FriendsView view)
    {
        _view = view;
        _player = new PlayerPlate(row);
        _rank = row.Find<RankBadge>("Rank")!;
        _heartBtn = row.Find("HeartBtn")!;
        _busy = row.Find("Busy")!;
        _timeCount = row.Find<Label>("TimeCount")!;
        _lastLogin = row.Find<Label>("LastLoginTime")!;
        _state = row.Find<Sprite>("State")!;
        _heartBtn.Get<Button>()!.OnClick = () => view.OnAsk?.Invoke(_entry.Friend);
        _state.Node.Get<Button>()!.OnClick = () => view.FlipMark(_entry.Friend);
    }

    public void Show(FriendEntry entry)
    {
        _entry = entry;
        _player.Show(entry.Card);
        _rank.Show(entry.Rank);
        // Comes first because the box below and Update both read it back: a waiting row has
        // neither box, heart button nor countdown.
        _busy.Active = _view.Waiting.Contains(entry.Friend);
        _state.Node.Active = _lastLogin.Node.Active = _view.IsDeleting && !_busy.Active;
        if (_state.Node.Active)
        {
            _state.Picture = _view.Marked.Contains(entry.Friend) ? "CheckBox-on" : "CheckBox-off";
            _lastLogin.SetKey(entry.DaysAway == 0 ? "FriendLastLogin1" : "FriendLastLogin", entry.DaysAway);
        }

        Update();
    }

    /// <summary>Once a frame, without garbage.</summary>
    public void Update()
    {
        // If Now is 12:00 and AskAgainAt is 12:05, five minutes are left and the countdown shows.
        // At zero or below the heart button takes its place.
        TimeSpan left = _entry.AskAgainAt - _view.Now;
        bool asks = !_view.IsDeleting && !_busy.Active;
        _heartBtn.Active = asks && left <= TimeSpan.Zero;
        _timeCount.Node.Active = asks && left > TimeSpan.Zero;
        if (_timeCount.Node.Active)
        {
            ReadOnlySpan<char> text = _timeCount.Scene.Services.Texts.Get("FriendHeartCountDown");
            // Each translation of this text must contain {0}, since the slices on both sides of it
            // rely on the index found here.
            int hole = text.IndexOf(TimeHole);
            _timeCount.Write($"{text[..hole]}{ClockTime.Of(left)}{text[(hole + TimeHole.Length)..]}");
        }
    }
}
