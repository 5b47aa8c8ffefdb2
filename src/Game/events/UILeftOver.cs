using Engine.Ui;
using Game.Map;

namespace Game.Events;

/// <summary>Hands over what an event still owed when it ended, one gift after the other.</summary>
public sealed class UILeftOver : EventGiftWindow
{
    /// <summary>The event's name, and what its gifts come in.</summary>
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
        if (Looks.TryGetValue(source, out (string Title, string Box, string Lid) look))
        {
            GetChildComponent<Label>("Title").Key = look.Title;
            GetChildComponent<Sprite>("Present/Box").Picture = look.Box;
            GetChildComponent<Sprite>("Present/Lid").Picture = look.Lid;
        }
    }
}
