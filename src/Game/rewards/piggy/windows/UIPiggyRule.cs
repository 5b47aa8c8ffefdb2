namespace Game.Rewards;

/// <summary>How the piggy bank works, in three pictures.</summary>
public sealed class UIPiggyRule : PiggyWindow
{
    public override void OnCreate() => AddButtonClick("CloseBtn", Close);
}
