using Engine.Scenes;
using Engine.Ui;
using Game.Cloud;
using Game.Social;

namespace Game.Modes;

/// <summary>A room in the list of rooms: how full and how hard it is, and its three best.</summary>
internal sealed class RoomRow
{
    private const int Best = 3;

    private readonly Node _node;
    private int _roomId;

    /// <param name="join">Gets the room's id.</param>
    public RoomRow(Node node, Action<int>? join)
    {
        _node = node;
        node.Find<Button>("JoinBtn")!.OnClick = () => join?.Invoke(_roomId);
    }

    public void RefreshItem(CloudRoom room)
    {
        RefreshMyItem(room.RoomId, room.Top3);
        _node.Find<Sprite>("RoomBusyStatus")!.Picture = room.EmptyPosition switch
        {
            > 500 => "WT_Room_color-g",
            > 200 => "WT_Room_color-y",
            _ => "WT_Room_color-r",
        };
        _node.Find<Sprite>("Stars")!.Picture = $"WT_Room_level-{Math.Clamp(room.Area + 1, 1, 3)}";
    }

    /// <summary>Name and best players, which is all that the player's own room shows.</summary>
    public void RefreshMyItem(int roomId, IReadOnlyList<CloudChallenge> bestFirst)
    {
        _roomId = roomId;
        RoomRanks.NameRoom(_node.Find<Label>("Name")!, roomId);
        for (int place = 1; place <= Best; place++)
        {
            Node seat = _node.Find($"Best{place}")!;
            CloudChallenge? player = bestFirst.ElementAtOrDefault(place - 1);
            seat.Active = player is { ChallengeName.Length: > 0 };
            seat.Find<Label>("PlayerName")!.Text = player?.ChallengeName ?? "";
            seat.Find<SocialHeadTexture>("SocialHead")!.DisplayHeadOfRecord(player?.HeadUrl ?? "");
        }
    }
}
