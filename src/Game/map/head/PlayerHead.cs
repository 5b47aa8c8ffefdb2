using System.Numerics;
using Engine.Motion;
using Engine.Pictures;
using Engine.Scenes;
using Engine.Ui;
using Game.Cloud;
using Game.Config;

namespace Game.Map;

/// <summary>The player's picture on the map. It is seen only in the area of the newest stage.</summary>
internal sealed class PlayerHead(MapController map)
{
    private readonly Node _node = map.Root.Find("HeadObj")!;

    public Node Node => _node;

    /// <summary>The first built-in head stands in for a picture that hasn't come.</summary>
    public void RefreshPicture()
    {
        string head = LocalUser.Current.LocalHead;
        Picture? own = CloudLoginManager.Instance?.MyHeadImg;
        MeshAtlas builtIn = _node.Find<MeshAtlas>("CloudHeadPlayer")!;
        builtIn.spriteName = HeadPictures.PictureOf(head);
        builtIn.Node.Active = own is null;
        _node.Find("MySocialHead")!.Active = own is not null;
        _node.Find<Sprite>("SocialHead3d")!.Loose = own;
    }

    /// <summary>Puts it where it rests or where its next walk begins.</summary>
    /// <param name="isSeen">The camera goes with it.</param>
    public void Place(bool isSeen = true)
    {
        RefreshPicture();
        LoadedArea area = map.Area;
        if (area.Holds(Journey.Newest))
        {
            Node place = Journey.OwesAShow ? map.Walk.StartOf(Journey.Newest)
                : Journey.IsAtClosedGate ? area.Gates.StandAt(Journey.Newest)
                : area.PointOf(Journey.Newest);
            Put(place);
            _node.Active = place != area.Portals.ToLast;
            if (isSeen)
            {
                map.Scroll.MoveTo(_node.Position.Z, atOnce: true);
            }
        }
        else
        {
            _node.Active = false;
        }
    }

    public void Put(Node place)
    {
        Move(place, place, 0);
        _node.Jump();
        Play("Hover");
    }

    public void Move(Node from, Node to, float way)
    {
        _node.Position = Vector3.Lerp(from.WorldPosition, to.WorldPosition, way) + map.HeadOffset;
        Perch.Head(_node, from, to, way);
    }

    public void Play(string clip, string? then = null)
    {
        _node.Active = true;
        ClipPlayer player = _node.GetBelow<ClipPlayer>()!;
        player.Play(clip);
        if (then is not null)
        {
            player.PlayQueued(then);
        }
    }
}
