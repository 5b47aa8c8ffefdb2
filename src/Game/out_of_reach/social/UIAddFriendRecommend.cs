using Game.Map;
using Game.Social;

namespace Game.OutOfReach;

/// <summary>The suggestions with one button that asks them all. Leaving it leads on to the newest stage.</summary>
public sealed class UIAddFriendRecommend : UIAddFriend
{
    public override void OnCreate()
    {
        base.OnCreate();
        AddButtonClick("OneKeyBtn", AddAll);
    }

    private protected override void Leave()
    {
        Close();
        MapController.Instance.OnStageClicked(0);
    }

    private protected override void RefreshNominationFriends()
    {
        base.RefreshNominationFriends();
        GetChild("OneKeyBtn").Active = FriendNominations is [_, ..];
    }

    private void AddAll()
    {
        if (FriendNotices.AskForName())
        {
            return;
        }

        for (int index = 0; index < FriendNominations!.Count; index++)
        {
            OnAddFriend(index);
        }

        Close();
    }
}
