using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Config;

namespace Game.Shop;

/// <summary>The board in the bag that says what an entry is for and how long it lasts, and lets hearts be used.</summary>
internal sealed class BagDetail
{
    /// <summary>Without a button the countdown stands that much lower.</summary>
    private const float RoomOfButton = 20;

    /// <summary>With neither button nor countdown, name and words sink that much into the middle.</summary>
    private const float RoomOfBoth = 46;

    /// <summary>How far it may stand from the middle of the bag, so that all of it is seen.</summary>
    private static readonly Vector3 Reach = new(36, 195, 0);

    private readonly Node _board;
    private readonly TweenScale _tween;
    private readonly Label _timeCount;
    private readonly Button _useBtn;
    private readonly float _timeCountY;
    private GameUserItem? _entry;
    private long _shownSecond;

    public BagDetail(UIWindow bag, Action used)
    {
        _tween = bag.GetChildComponent<TweenScale>("IntroBoard");
        _board = _tween.Node;
        _timeCount = bag.GetChildComponent<Label>("TimeCount");
        _timeCountY = _timeCount.Node.Position.Y;
        bag.GetChildComponent<PressReceiver>("IntroBoard").OnClickFunc = Close;
        _useBtn = bag.AddButtonClick("UseBtn", () =>
        {
            if (_entry is not null && HeartItems.Use(_entry.Item, "UserBag"))
            {
                used();
            }

            Close();
        });
    }

    /// <summary>To the minute, or in Chinese to the second.</summary>
    public static string TimeText(TimeSpan left)
    {
        if (GameEnviroment.Instance.CurLanguage == Language.Chinese)
        {
            return StringHelper.GetTimeCountDownString(left);
        }

        string hours = $"{left.Hours}{Localization.Get("TxtHours")} ";
        string minutes = Localization.Get("TxtMin");
        return left switch
        {
            { Days: > 0 } => $"{left.Days}{Localization.Get("TxtDays")} {hours}{left.Minutes}{minutes}",
            { Hours: > 0 } => $"{hours}{left.Minutes}{minutes}",
            { Ticks: > 0 } => $"{Math.Max(left.Minutes, 1)}{minutes}",
            _ => "",
        };
    }

    public void Open(GameUserItem entry, Node slot)
    {
        _entry = entry;
        _shownSecond = -1;
        _board.WorldPosition = slot.WorldPosition;
        _board.Position = Vector3.Clamp(_board.Position, -Reach, Reach);
        _board.Find<Sprite>("IntroIcon")!.Picture = entry.Item.Picture();
        _board.Find<Label>("ItemName")!.Key = entry.Item.NameKey();
        ItemIntro.Write(_board.Find<Label>("ItemIntro")!, entry.Item);
        _useBtn.Node.Active = entry.ItemData.UseInBag && !HeartManager.IsFull;
        _timeCount.Node.LocalPositionY(_timeCountY - (_useBtn.Node.Active ? 0 : RoomOfButton));
        _board.Find("Words")!.LocalPositionY(_useBtn.Node.Active || entry.Type == UserItemType.Time ? 0 : -RoomOfBoth);
        _board.Active = true;
        _tween.Restart();
        Update();
    }

    public void CloseIfAmong(List<GameUserItem> entries)
    {
        if (_entry is not null && entries.Contains(_entry))
        {
            Close();
        }
    }

    public void HideAtOnce()
    {
        _entry = null;
        _board.Active = false;
    }

    public void Update()
    {
        if (_entry is null)
        {
            // It has closed once it has shrunk.
            _board.Active &= _tween.Enabled;
            return;
        }

        TimeSpan left = _entry.LeftTime;
        _timeCount.Node.Active = left > TimeSpan.Zero;
        if (_shownSecond != (long)left.TotalSeconds)
        {
            _shownSecond = (long)left.TotalSeconds;
            _timeCount.SetKey("ItemTimeOut", TimeText(left));
        }
    }

    private void Close()
    {
        _entry = null;
        _tween.PlayBackward();
    }
}
