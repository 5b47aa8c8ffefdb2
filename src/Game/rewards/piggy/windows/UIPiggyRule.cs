using Engine.Ui;
using Game.Shop;

namespace Game.Rewards;

/// <summary>How the piggy bank works, in three pictures.</summary>
public sealed class UIPiggyRule : PiggyWindow
{
    public override void OnCreate() => AddButtonClick("CloseBtn", Close);

    public override void OnShow() =>
        GetChildComponent<Label>("Open/Words").Key = GiftPacks.IsOnSale(GiftPacks.FirstPiggy) ? "Piggy_Rule_2" : "Piggy_Rule_2_Free";
}
