using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.BoardView;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>
/// Shows where items are kept: the main menu comes out with the bag on it, catches them and goes again. A show keeps
/// its own time and waits for no flight, so it always ends. Shows that overlap share the bag.
/// </summary>
internal sealed class BagShow(UIHud hud, MainMenu menu, CounterFlights counterFlights, FlightStreams streams)
{
    private const float Size = 84;
    private const int MostPictures = 30;
    private const double Linger = 1.1;
    private const double LingerForEach = 0.08;
    private const double SecondsToLeave = 0.4;

    /// <summary>Free hearts wait for no bag, and shrink before they set out.</summary>
    private const float SecondsToShrink = 0.16f;

    private readonly HudSlide _bag = hud.Get<HudSlide>("FlyBag");
    private Vector3 _place;
    private int _shows;
    private int _catching;
    private bool _isHurried;

    public bool IsRunning => _shows > 0;

    /// <summary>The bag can be seen, and isn't on its way out.</summary>
    public bool IsOut => _catching > 0;

    /// <param name="lingers">The bag stays the longer, the more it has caught.</param>
    public void Play(IReadOnlyList<FlownItem> all, bool lingers, Action? ended)
    {
        var items = new List<FlownItem>();
        float heartSeconds = 0;
        foreach (FlownItem given in all.Where(static given => given.Count > 0 && given.From.Exists()))
        {
            streams.Note(given.Item, given.Count);
            FlownItem flown = given with { Count = Math.Min(given.Count, MostPictures) };
            if (flown.Item == PurchasedItem.Item_InfiniteHeart)
            {
                Hover(flown, CounterFlights.Size, SecondsToShrink);
                heartSeconds = counterFlights.FlyFreeHearts(flown, SecondsToShrink);
            }
            else
            {
                items.Add(flown);
            }
        }

        if (items.Count == 0)
        {
            Timer.AddDelayFunc(Math.Max(heartSeconds, Ticks.Seconds), () => ended?.Invoke());
            return;
        }

        double linger = Linger + (lingers ? LingerForEach * items.Max(static item => item.Count) : 0);
        FlyPoint bag = Open();
        items.ForEach(item => Hover(item, Size, _bag.Seconds));
        double landed = Timer.GetGameTimeSinceStartUp() + items.Max(item => Launch(item, bag));
        Timer.AddDelayFunc(() => Timer.GetGameTimeSinceStartUp() >= landed + (_isHurried ? 0 : linger), () => Close(ended));
    }

    /// <summary>The bag goes as soon as it has caught everything.</summary>
    public void Hurry() => _isHurried = IsRunning;

    /// <summary>Waits until it flies. Where its picture was seen, it begins as large as that.</summary>
    private static void Hover(FlownItem item, float size, float seconds) => FlyEffectManager.Singleton.AddFlyEffect(new AnimParameter
    {
        spriteAtlast = EffectSprite.UISingleSpriteOnUI,
        imgName = item.Item.Picture(),
        size = new Vector2(size),
        effectName = "ItemRewardWait",
        posFrom = item.From,
        posTo = item.From,
        scaleFrom = item.From.Get<Sprite>() is { } seen && seen.Picture.StartsWith(item.Item.Picture(), StringComparison.Ordinal)
            ? item.From.WorldScale * (seen.Width / size)
            : default,
        duration = seconds,
    });

    /// <returns>Where the bag will be when the first item comes.</returns>
    private FlyPoint Open()
    {
        if (_shows++ == 0)
        {
            _isHurried = false;
        }

        if (_catching++ == 0)
        {
            _place = menu.LendToShow();
            _bag.SetWay(Vector3.Zero, _place);
            _bag.Show(true);
        }

        return new FlyPoint(_bag.Node.Parent, _place);
    }

    private float Launch(FlownItem item, FlyPoint bag) =>
        streams.Launch(item.Item.Picture(), Size, item.From, bag, item.Count, _ => Land(), _bag.Seconds);

    private void Land()
    {
        ClipPlayer picture = _bag.Node.GetBelow<ClipPlayer>()!;
        picture.Play("Gulp");
        picture.Rewind();
        _bag.Node.Find<ParticleEffect>("ObtainItem")!.Play();
        GlobalVars.Sounds?.PlaySound("BagLand");
    }

    private void Close(Action? ended)
    {
        if (--_catching == 0)
        {
            _bag.Show(false);
            menu.Items.Fold();
        }

        Timer.AddDelayFunc(SecondsToLeave, () =>
        {
            if (--_shows == 0)
            {
                menu.TakeBack();
            }

            ended?.Invoke();
        });
    }
}
