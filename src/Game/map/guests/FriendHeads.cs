using Engine.Motion;
using Engine.Scenes;
using Game.App;
using Game.Cloud;

namespace Game.Map;

/// <summary>The friends who have come to an area's stages, in a pile on each point but the player's own.</summary>
internal sealed class FriendHeads(MapController map, LoadedArea area)
{
    private const float NoticeSeconds = 3;

    private readonly Dictionary<int, Node> _piles = [];

    public void RefreshFriendHeads(int stage)
    {
        List<CloudFriendData> friends = CloudLoginManager.Instance is { CurrLoginState: KiiLoginState.LoginSuccess } cloud && stage != Journey.Newest
            ? cloud.CurrentUser.Friends.FindAll(friend => friend.AvailabeStage == stage)
            : [];
        if (friends.Count > 0 && !_piles.ContainsKey(stage))
        {
            _piles[stage] = area.Put("StageObjSocial", area.PointOf(stage));
            _piles[stage].WorldPosition += map.HeadOffset;
            Perch.Friends(_piles[stage], area.PointOf(stage));
        }

        foreach (Node slot in _piles.GetValueOrDefault(stage)?.Find("Pile")!.Children ?? [])
        {
            slot.Active = slot.SiblingIndex < friends.Count;
            slot.Get<TweenPosition>()!.StopAtStart();
            if (slot.Active)
            {
                Show(slot, friends[slot.SiblingIndex]);
            }
        }
    }

    private static void Show(Node slot, CloudFriendData friend)
    {
        slot.Find<MeshAtlas>("CloudHead")!.spriteName = friend.HeadPicture;
        slot.Get<MapSpot>()!.Tapped = () => OnTapped(slot, friend);
    }

    private static void OnTapped(Node slot, CloudFriendData friend)
    {
        if (slot.SiblingIndex == 0)
        {
            foreach (Node other in slot.Parent!.Children.Skip(1))
            {
                other.Get<TweenPosition>()!.Restart();
            }
        }

        InGameNoticeManager.Instance?.AddNotice(Localization.Get("NoticeFriendInMap", friend.DisplayName, friend.AvailabeStage, friend.TotalStars), NoticeSeconds);
    }
}
