using Engine.Ui;

namespace Game.Events;

/// <summary>Opens one gift of the road, or one star box.</summary>
public sealed class UIChristmasReward : EventGiftWindow
{
    private bool _isBoxReward;

    private static ChristmasActivity Festival => FestivalManager.Instance!.christmasActivity!;

    public override void OnCreate()
    {
        base.OnCreate();
        ShowReward(0);
    }

    public void ShowReward(int index)
    {
        Offer(Festival.GetRewardItems(index));
        Dress(isBox: false);
    }

    public void ShowBoxReward(int index)
    {
        Offer(Festival.GetBoxItems(index));
        Dress(isBox: true);
    }

    protected override void Book()
    {
        if (_isBoxReward)
        {
            Festival.SendBoxReward();
        }
        else
        {
            Festival.SendReward();
        }
    }

    private void Dress(bool isBox)
    {
        _isBoxReward = isBox;
        string colour = isBox ? "Gold" : "Green";
        GetChildComponent<Sprite>("Present/Box").Picture = $"RewardBox{colour}";
        GetChildComponent<Sprite>("Present/Lid").Picture = $"RewardLid{colour}";
        GetChildComponent<Label>("Title").Key = isBox ? "Christmas_Star_Title" : "Christmas_Gift_Title";
    }
}
