using System.Numerics;
using Game.Board;
using Game.Shop;

namespace Game.BoardView;

/// <summary>The steps left fly to their pieces, and an item out of a box flies to its button.</summary>
internal sealed class RewardFlights(GameBlockArea view) : BoardShow(view)
{
    /// <summary>Picture and curve.</summary>
    private const string Step = "EndRewardEffect";
    private const string ItemCurve = "FlyGameItem";
    private const string ItemSound = "GetDiamond";

    /// <summary>They leave below the number, which can be seen to fall.</summary>
    private static readonly Vector2 BelowNumber = new(0, -48);

    private readonly EffectScope _steps = new();

    public override bool IsAtRest => !_steps.IsBusy;

    public override void Clear() => _steps.Clear();

    public override void NameContent(ContentNames names)
    {
        names.Pictures.AddRange([Step, .. Enum.GetNames<PurchasedItem>().Where(static item => item != nameof(PurchasedItem.None))]);
        names.Curves.AddRange([Step, ItemCurve]);
        names.Sounds.Add(ItemSound);
    }

    public override void StepRewardLaunched(Position cell, int flight)
    {
        if (View.Host.StepsPlace is { } steps)
        {
            View.Effects.Fly(Step, Step, new FlyPoint(steps, BelowNumber), View.Effects.PointOf(cell), flight, View.Host.StepRewardLanded, scope: _steps);
        }
    }

    /// <summary>Who skips the bonus phase has those steps already that are still on their way.</summary>
    public override void StageEnded(bool won, TGameFailReason reason) => _steps.Clear();

    public override void ItemWon(Position cell, int itemId)
    {
        if (itemId is >= 0 and < (int)PurchasedItem.None && View.Host.ItemPlace?.Invoke(itemId) is { } button)
        {
            View.Sounds.Play(ItemSound);
            View.Effects.Fly($"{(PurchasedItem)itemId}", ItemCurve, View.Effects.PointOf(cell), button, 0, () => View.Host.ItemLanded?.Invoke(itemId));
        }
    }
}
