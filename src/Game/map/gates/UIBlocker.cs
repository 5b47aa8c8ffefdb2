using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.Shop;

namespace Game.Map;

/// <summary>A gate for which stars are missing, and the three ways through: more stars, videos, or its key.</summary>
public sealed class UIBlocker : UIWindow
{
    public override void OnCreate()
    {
        AddButtonClick("AskBtn", Watch);
        AddButtonClick("BuyBtn", Buy);
        AddButtonClick("UnlockBtn", UnlockLevelAndGoToMap);
        AddButtonClick("CollectMoreStar", static () => Windows.Open<UIGetMoreStar>());
        AddButtonClick("CloseBtn", Close);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow() => RefreshBlocker();

    public void RefreshBlocker()
    {
        Gate gate = Gate.Current;
        GetChildComponent<Sprite>("Gate").Picture = gate.Picture;
        GetChildComponent<Label>("CollectLeftLabel").SetKey("UIUnlockCollectStars", gate.Data.UnLockStar);
        GetChildComponent<Label>("StarCountLabel").Write($"{Gate.Stars}/{gate.Data.UnLockStar}");
        GetChildComponent<ProgressBar>("StarBar").Value = (float)Gate.Stars / Math.Max(gate.Data.UnLockStar, 1);

        GetChildComponent<Label>("WatchTip").SetKey("WatchUnlock", gate.VideosLeft);
        Button ask = GetChildComponent<Button>("AskBtn");
        ask.SetUsable(Gate.HasVideo);

        GetChildComponent<Label>("CostGoldLabel").SetKey(Gate.HasKey ? "GateUseKey" : "UIUnlockCostGold", Gate.Price);
        GetChildComponent<NumberDrawer>("GoldCost").SetNumberRapid(Gate.Price);
        GetChild("UseKey").Active = Gate.HasKey;
        GetChild("Price").Active = !Gate.HasKey;
        GetChild("UnlockBtn").Active = GlobalVars.DeveloperMode;
    }

    public void UnlockLevelAndGoToMap()
    {
        MapController.Instance.UnlockBlocker();
        Close();
    }

    private void Watch() => Gate.Current.Watch(opens =>
    {
        if (opens && IsHeld)
        {
            UnlockLevelAndGoToMap();
        }
        else
        {
            RefreshBlocker();
        }
    });

    /// <summary>Who can't pay is shown the store.</summary>
    private void Buy()
    {
        if (!Gate.Current.IsInTheWay)
        {
            return;
        }

        bool hasKey = Gate.HasKey;
        if (!Gate.Pay())
        {
            UIStore.OfferCoins(Gate.Reason);
            return;
        }

        if (!hasKey)
        {
            GlobalVars.Sounds?.PlaySound("Purchase");
        }

        UnlockLevelAndGoToMap();
    }
}
