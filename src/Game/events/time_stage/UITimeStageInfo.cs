using Engine.Ui;
using Game.App;
using Game.Shop;

namespace Game.Events;

/// <summary>What waits at a target of the time-stage event, for a tap on its mark on the map. Arrows lead to the other two.</summary>
public sealed class UITimeStageInfo : UIWindow
{
    private Button LeftBtn => field ??= GetChildComponent<Button>();
    private Button RightBtn => field ??= GetChildComponent<Button>();

    private int _currentIndex;

    private static TimeStageManager? Event => TimeStageManager.Instance;

    public static void PopUp(int stageNum)
    {
        Windows.Open<UITimeStageInfo>(info => info.RefreshRewards(stageNum));
        Analytics.DesignEvent("TimeStage:MapClick");
    }

    public override void OnCreate()
    {
        LeftBtn.OnClick = OnLast;
        RightBtn.OnClick = OnNext;
        AddButtonClick("PlayBtn", Close);
        AddButtonClick("CloseBtn", Close);
        GetChildComponent<Countdown>("Time").Left = () => Event?.TimeLeft ?? TimeSpan.Zero;
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow() => Show(_currentIndex);

    public void RefreshRewards(int stageNum) => Show(Event?.IndexOf(stageNum) ?? 0);

    private void OnLast() => Show(_currentIndex - 1);

    private void OnNext() => Show(_currentIndex + 1);

    private void Show(int index)
    {
        if (Event?.TargetStages.ElementAtOrDefault(index) is not { } target)
        {
            return;
        }

        _currentIndex = index;
        bool isTaken = index <= Event.RewardIndex;
        LeftBtn.SetUsable(index > 0);
        RightBtn.SetUsable(index < TimeStageManager.Boxes - 1);
        GetChildComponent<Sprite>("BigBox").Picture = $"TimeStage_Box{index + 1}{(isTaken ? "_1" : "")}";
        GetChildComponent<Label>("RewardInfo").SetKey("UITimeStageNoPass", target.Stage);
        GetChild("RewardInfo").Active = GetChild("PlayBtn").Active = !isTaken;
        GetChild("CollectedBtn").Active = isTaken;
        GoodsRows rows = GetChildComponent<GoodsRows>("RewardBoards");
        rows.Show(target.Rewards.Items);
        foreach (GoodsSlot slot in rows.Slots)
        {
            slot.Amount!.Node.Active = !isTaken;
            slot.Node.Find("State")!.Active = isTaken;
        }
    }
}
