using Engine.Ui;
using Game.Map;

namespace Game.Events;

/// <summary>Hands over what an event still owed when it ended, one gift after the other.</summary>
public sealed class UILeftOver : EventGiftWindow
{
    private static readonly (string Title, string Box, string Lid) Plain = ("UINewItemTitle", "RewardBox", "RewardLid");

    /// <summary>Of the events that have one of their own: their name, and what their gifts come in.</summary>
    private static readonly Dictionary<string, (string Title, string Box, string Lid)> Looks = new()
    {
        ["Chasing"] = ("Chasing_Title", "ChaseChestBody", "ChaseChestLid"),
        ["Collection"] = ("Collect_Title", "RewardBoxGreen", "RewardLidGreen"),
        ["TimeStage"] = ("TimeStageTitle", "RewardBoxBlue", "RewardLidBlue"),
        ["Halloween"] = ("Halloween_Title", "RewardBoxViolet", "RewardLidViolet"),
        ["Christmas"] = ("Christmas_Title", "RewardBoxGold", "RewardLidGold"),
    };

    public override void OnShow()
    {
        if (LeftOvers.Next is { } next)
        {
            Offer(next.Goods.Items);
            Dress(next.Source);
        }

        base.OnShow();
    }

    protected override void Book()
    {
        LeftOvers.Take();
        if (LeftOvers.Next is null)
        {
            // It may have been queued again while it stood open.
            MapPopManager.Take<UILeftOver>();
        }
    }

    private void Dress(string source)
    {
        (string title, string box, string lid) = Looks.GetValueOrDefault(source, Plain);
        GetChildComponent<Label>("Title").Key = title;
        GetChildComponent<Sprite>("Present/Box").Picture = box;
        GetChildComponent<Sprite>("Present/Lid").Picture = lid;
    }
}
