using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>The hearts, and beside them the time until the next one, the time for which they are free, or that they are full.</summary>
internal sealed class HeartCounter : HudCounter
{
    private readonly Label _count;
    private readonly Countdown _time;
    private readonly Node _full;
    private readonly Node _more;
    private readonly Stick[] _places;
    private (int Count, int Most, bool Free) _shown;

    public HeartCounter(UIHud hud)
        : base(HudItem.Hearts, hud.Get<Sprite>("HeartBtn"), hud.Get<Widget>("AddHeartBtn"))
    {
        _count = hud.Get<Label>("HeartNum");
        _time = hud.Get<Countdown>("HeartTime");
        _full = hud.Child("HeartMax");
        _more = hud.Child("MoreHearts");
        _places = [_time.Node.Get<Stick>()!, _full.Get<Stick>()!];
        hud.OnClickWithoutWindow("AddHeartBtn", OnAddHeart);
    }

    public bool ShowsOneMore { get; set; }

    protected override int Owned => HeartManager.HeartCount;

    public override void Update()
    {
        TimeSpan freeFor = HeartManager.FreeHeartLeft;
        bool free = freeFor > TimeSpan.Zero;
        Show((Math.Min(Value + (ShowsOneMore ? 1 : 0), HeartManager.MaxHeartCount), HeartManager.MaxHeartCount, free));
        _more.Active = !free;
        foreach (Stick place in _places)
        {
            LeaveRoom(place);
        }

        _time.ShowHours = free;
        _time.Show(free ? freeFor : TimeSpan.FromSeconds(HeartManager.GetHeartInterval()) - HeartManager.GetNextHeartSpan());
    }

    private void Show((int Count, int Most, bool Free) hearts)
    {
        if (hearts == _shown)
        {
            return;
        }

        _shown = hearts;
        Icon.Picture = hearts.Free ? "HeartLimit" : "IconHeart";
        _count.Text = hearts.Free ? "" : $"{hearts.Count}/{hearts.Most}";
        _full.Active = !hearts.Free && hearts.Count >= hearts.Most;
        _time.Node.Active = !_full.Active;
        AnswerUnlessCatching();
    }

    private void OnAddHeart()
    {
        if (HeartManager.IsFull)
        {
            _full.Get<TweenColor>()!.Restart();
            Answer();
        }
        else
        {
            UINoMoreHearts.PopUp();
        }
    }
}
