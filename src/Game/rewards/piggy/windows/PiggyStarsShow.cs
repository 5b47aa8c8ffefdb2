using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.BoardView;
using Game.IngameUi;
using Game.Play;
using Game.Shop;

namespace Game.Rewards;

/// <summary>Plays a <see cref="PiggyDeposit"/>: the piggy bank slides in, catches the stars of the head bar, counts them and leaves.</summary>
/// <param name="ended">Runs when it has left.</param>
internal sealed class PiggyStarsShow(UIWindow window, Action ended)
{
    private const string Star = "slot-star-star-big";
    private const string Curve = "ItemToPiggy";
    private const string Chime = "ScoreGetStar";

    // Seconds from the beginning.
    private const double FlyAt = 1;
    private const double FullLabelAt = 3;
    private const double CountAt = 4;
    private const double LeaveAt = 5;

    private const double LeaveTime = 0.5;
    private const double LabelTime = 0.8;
    private const float RollTime = 0.1f;
    private const float StarInterval = 0.4f;
    private const float QuickInterval = 0.2f;
    private const float SparkTime = 0.3f;
    private const int Spots = 5;

    private static readonly Vector3 Aside = new(600, 0, 0);

    private readonly EffectScope _effects = new();
    private readonly TweenPosition _slide = window.GetChildComponent<TweenPosition>("AddCoinBoard");
    private readonly TweenAlpha _fade = window.GetChildComponent<TweenAlpha>("AddCoinBoard");
    private readonly PiggyFigure _figure = window.GetChildComponent<PiggyFigure>("Figure");
    private readonly TweenScale _gulp = window.GetChildComponent<TweenScale>("Gulp");
    private readonly GoalBar _bar = window.GetChildComponent<GoalBar>("CoinBar");
    private readonly NumberDrawer _currCoin = window.GetChildComponent<NumberDrawer>("CurrCoin");
    private readonly Label _addCoin = window.GetChildComponent<Label>("AddCoin");
    private readonly TweenScale _pop = window.GetChildComponent<TweenScale>("AddCoin");
    private readonly Node _coinTo = window.GetChild("CoinTo");

    /// <summary>Its own, so that nothing else depends on where the sparks fly.</summary>
    private readonly MyRandom _chance = new(0);

    /// <summary>Brings the figures up to date; none once it is leaving.</summary>
    private Action? _count;

    private static UIGameHead? Head => StageTry.Current is null ? null : Windows.Get<UIGameHead>();

    public void Play(PiggyData tier, PiggyDeposit deposit, int coins)
    {
        _count = () => ShowCoins(tier, coins, atOnce: false);
        _addCoin.Node.Active = false;
        ShowCoins(tier, deposit.CoinsBefore, atOnce: true);
        window.GetChildComponent<TweenAlpha>("Mask").Restart();
        Head?.ShowWindow();
        Slide(-Aside, Vector3.Zero);
        At(FlyAt, () => PlayStarsEffect(tier, deposit));
        At(CountAt, _count);
        At(LeaveAt, Leave);
        if (deposit.WasFull)
        {
            At(FullLabelAt, () => PlayLabelEffect(Localization.Get("Piggy_CoinFull")));
        }
    }

    public void Hurry()
    {
        if (_count is { } count)
        {
            Stop();
            count();
            Leave();
        }
    }

    public void Stop()
    {
        _count = null;
        _effects.Clear();
        Timer.DropDelayFuncs(this);
        Timer.DropDelayFuncs(_pop);
    }

    private void At(double seconds, Action action) => Timer.AddDelayFunc(seconds, action, this);

    private void ShowCoins(PiggyData tier, int coins, bool atOnce)
    {
        _figure.Show(tier, coins);
        _bar.Show(coins, tier.maxCoin, atOnce);
        if (atOnce)
        {
            _currCoin.Jump(coins);
        }
        else if (coins != _currCoin.GetNumber())
        {
            _currCoin.SetNumber(coins, RollTime);
            GlobalVars.Sounds?.PlaySound("CounterFull");
        }
    }

    private void Slide(Vector3 from, Vector3 to)
    {
        _slide.From = from;
        _slide.To = to;
        _slide.Restart();

        // A wide screen has no edge for it to come from.
        _fade.Play(forward: to == Vector3.Zero);
    }

    private void PlayStarsEffect(PiggyData tier, PiggyDeposit deposit)
    {
        Node[] marks = [.. Head?.Score.Marks ?? []];
        int room = tier.maxCoin - deposit.CoinsBefore;
        for (int i = 0; i < Math.Min(deposit.Stars, marks.Length); i++)
        {
            int saved = Math.Min((i + 1) * tier.stars, room);
            Action landed = i * tier.stars < room ? () => Catch(saved) : CoinFullEffect;
            Fly(Star, $"{Chime}{i}", marks[i], i * (deposit.WasFull ? QuickInterval : StarInterval), landed);
        }

        foreach (RewardValue item in deposit.Items)
        {
            PlayItemEffect(item);
        }
    }

    private void PlayItemEffect(RewardValue item)
    {
        for (int i = 0; i < item.Value; i++)
        {
            Fly($"{item.ItemId}", Chime, AnyOf("ItemFrom"), i * QuickInterval, _gulp.Restart);
        }
    }

    private void Fly(string picture, string sound, Node from, float delay, Action landed) =>
        _effects.AddFlyEffect(EffectSprite.UISIngleSprite, picture, Curve, sound, from, _coinTo, 0, delay, landed);

    private void Catch(int coins)
    {
        _gulp.Restart();
        _effects.AddEffect("PiggyCatchEffect", _coinTo, audio: "PiggyCoin");
        PlayLabelEffect($"+{coins}");
    }

    private void CoinFullEffect() => _effects.AddFlyEffect(EffectSprite.UISIngleSprite, Star, "PiggyCoinFull", Chime, _coinTo, AnyOf("FullTo"), SparkTime);

    private void PlayLabelEffect(string text)
    {
        _addCoin.Text = text;
        _addCoin.Node.Active = true;
        _pop.StopAtStart();
        _pop.PlayForward();
        Timer.DropDelayFuncs(_pop);
        Timer.AddDelayFunc(LabelTime, _pop.PlayBackward, _pop);
    }

    private Node AnyOf(string spots) => window.GetChild($"{spots}{_chance.Next(1, Spots + 1)}");

    private void Leave()
    {
        _count = null;
        Slide(_slide.Value, Aside);
        Head?.HideWindow(true);
        At(LeaveTime, ended);
    }
}
