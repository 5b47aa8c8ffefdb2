using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Social;

namespace Game.Map;

/// <summary>The friends who have come to an area's stages, in a pile on each point but the player's own.</summary>
internal sealed class FriendHeads(MapController map, LoadedArea area)
{
    private const float NoticeSeconds = 3;

    private readonly Dictionary<int, Node> _piles = [];
    private readonly Dictionary<Node, CloudFriendData> _shown = [];

    public IEnumerable<CloudFriendData> Shown => _shown.Where(slot => slot.Key.Active).Select(slot => slot.Value);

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

    private void Show(Node slot, CloudFriendData friend)
    {
        MeshAtlas head = slot.Find<MeshAtlas>("CloudHead")!;
        Sprite photo = slot.Find<Sprite>("SocialHead3d")!;
        Node waiting = slot.Find("HeadLoading")!;
        bool isPhoto = HeadPictures.IsAddress(friend.HeadUrl);
        head.Node.Active = !isPhoto;
        photo.Node.Active = false;
        waiting.Active = isPhoto;
        photo.Loose = null;
        head.spriteName = HeadPictures.PictureOf(friend.HeadUrl);
        slot.Get<MapSpot>()!.Tapped = () => OnTapped(slot, friend);
        _shown[slot] = friend;
        if (isPhoto)
        {
            CloudLoginManager.Instance!.DownLoadHead(HeadPictures.Plain(friend.HeadUrl), picture =>
            {
                // Meanwhile the area may have gone, or the slot to another friend.
                if (map.Area == area && _shown[slot] == friend)
                {
                    head.Node.Active = picture is null;
                    photo.Node.Active = picture is not null;
                    waiting.Active = false;
                    photo.Loose = picture;
                }
            });
        }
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

        int stars = friend.TotalStars > 0 ? friend.TotalStars : friend.Stars.Sum();
        InGameNoticeManager.Instance.AddNotice(Localization.Get("NoticeFriendInMap", PlayerText.Plain(friend.DisplayName), friend.AvailabeStage, stars), NoticeSeconds);
    }
}
