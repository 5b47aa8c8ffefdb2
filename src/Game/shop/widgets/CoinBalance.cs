using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.Config;

namespace Game.Shop;

/// <summary>The player's coins, for a window that asks for some. The number rolls when they change.</summary>
public sealed class CoinBalance : Component
{
    /// <summary>Of what is left of the way, one part in so many is gone in each tick.</summary>
    private const int Ease = 5;

    private long _shown;
    private int _owned;

    public override TickPhase Phase => TickPhase.Behaviour;

    public Label? Number { get; set; }

    /// <summary>Plays "Knock" when the coins change.</summary>
    public ClipPlayer? Coin { get; set; }

    protected override void OnEnable()
    {
        _shown = _owned = LocalUser.Current.Coins;
        Number?.Write($"{_shown}");
    }

    protected override void OnTick()
    {
        if (_owned != LocalUser.Current.Coins)
        {
            _owned = LocalUser.Current.Coins;
            Coin?.Play("Knock");
        }

        if (_shown != _owned)
        {
            _shown += ((_owned - _shown) / Ease) + Math.Sign(_owned - _shown);
            Number?.Write($"{_shown}");
        }
    }
}
