namespace Game.Rewards;

/// <summary>Tells that a full piggy bank has waited too long, and was emptied.</summary>
public sealed class UIPiggyClear : PiggyWindow
{
    public override void OnCreate() => AddButtonClick("SureBtn", Close);

    public override void OnShow() => GetChildComponent<PiggyFigure>("Figure").Show(Piggy.Tier, coins: 0);

    public override void OnShowEffectPlayOver()
    {
        base.OnShowEffectPlayOver();
        Piggy.NoteNoticeSeen();
    }
}
