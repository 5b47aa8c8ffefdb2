using Game.App;
using Game.Modes;
using Game.Shop;

namespace Game.IngameUi;

/// <summary>The daily challenge, with the number of tickets for it.</summary>
internal sealed class ChallengeBoard(UIHud hud) : HudBoard(hud, "ChallengeBoard", "ChallengeBtn", "UIChallengeList")
{
    protected override int NoticeCount => GameUserItemManager.Instance?.GetItemCount(PurchasedItem.Item_Challenge) ?? 0;

    public override void OnClick() => LoginState.Instance.PopChallengeListUI();

    protected override bool CheckOpen() => !Account.IsOffline && ChallengeManager.HasOpenChallenge;
}
