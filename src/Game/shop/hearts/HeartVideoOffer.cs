using Engine.Scenes;
using Game.App;
using Game.IngameUi;

namespace Game.Shop;

/// <summary>Asks whether to watch a <see cref="HeartVideo"/>, and shows what it has brought.</summary>
internal static class HeartVideoOffer
{
    /// <summary>Takes the place of the pop-up.</summary>
    /// <param name="from">Where free hearts fly from.</param>
    public static void Make(HeartVideo video, Node from) => UIADVideoTip.ShowADTip(
        () => video.Watch(heart => Show(heart, from)),
        Localization.Get("TitleFreeHeart"),
        Localization.Get("WatchGetHeart"),
        nameof(PurchasedItem.Item_AddOneHeart),
        isSub: false,
        cancelAction: null);

    private static void Show(PurchasedItem heart, Node from)
    {
        bool isFree = heart == PurchasedItem.Item_InfiniteHeart;
        if (isFree)
        {
            HudManager.Instance.FlyItem(heart, from, 1, null);
        }

        UIMessageBox.Tell(isFree ? "UIGotHeartLimit" : "UIGotHeart");
        UIMessageBox.SetItemIcon(heart);
    }
}
