using Engine.Scenes;

namespace Game.Map;

/// <summary>For the gallery: heads, boards and friends by turns on an area's points, the chase's icons, and its riddles.</summary>
internal sealed class SampleGuests(Node map, Node area)
{
    private const int FriendsInAPile = 3;

    public void PutAll()
    {
        foreach (Node point in area.Find("StageButtons")!.Children)
        {
            PutOn(point);
        }

        Node end = area.Find("Blocker2")!;
        Perch.IconAtEnd(Put("ChasingBox", end), end, isKey: false);
        Perch.IconAtEnd(Put("ChasingKey", end), end, isKey: true);
        foreach (Node place in area.Children.Where(static child => child.Name.StartsWith("Riddle", StringComparison.Ordinal)))
        {
            place.Find("Marker")!.Active = true;
        }

        if (area.Find("Blocker1/Sign") is { } sign)
        {
            Put("StageReward", sign).GetBelow<MeshAtlas>()!.spriteName = "BoardLand2";
        }
    }

    private void PutOn(Node point)
    {
        switch (point.SiblingIndex % 6)
        {
            case 0:
                Node head = map.Find("HeadObj")!.Copy(map);
                head.Position = point.WorldPosition + TamsyMapController.OnPoint;
                head.Active = true;
                Perch.Head(head, point, point, 0);
                Perch.Icon(Put(point.SiblingIndex % 4 == 0 ? "ChasingKey" : "ChasingBox", point), point);
                break;
            case 2:
                Node holder = Put("StageObjSocial", point);
                holder.WorldPosition += TamsyMapController.OnPoint;
                Perch.Friends(holder, point);
                foreach (Node slot in holder.Find("Pile")!.Children)
                {
                    slot.Active = slot.SiblingIndex < FriendsInAPile;
                    slot.GetBelow<MeshAtlas>()!.spriteName = $"Head{slot.SiblingIndex + 2}";
                }

                break;
            case 4:
                Node board = Put("StageReward", point);
                board.GetBelow<MeshAtlas>()!.spriteName = "BoardHammer2";
                Perch.Board(board, point);
                break;
        }
    }

    private Node Put(string template, Node place) => LoadedArea.Put(map, area, template, place);
}
