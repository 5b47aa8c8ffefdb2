using Game.App;

namespace Game.Rewards;

/// <summary>What the windows of the piggy bank share.</summary>
public abstract class PiggyWindow : UIWindow
{
    private const float WideScale = 0.84f;

    protected static PiggyManager Piggy => PiggyManager.Instance!;

    public override void OnScreenChanged() => ShrinkWhenWide(WideScale);

    /// <summary>Dresses a part "PiggyFigure": the tier's colour, and the more coins the larger its heaps.</summary>
    protected void ShowFigure(string name = "Figure") => GetChildComponent<PiggyFigure>(name).Show(Piggy.Tier, Piggy.CurrCoin);
}
