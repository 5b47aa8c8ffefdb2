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

        Put("ChasingBox", area.Find("Blocker2")!);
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
            case 3 when !point.Find("Number")!.Active:
                Put("ChasingBox", point);
                break;
            case 5 when !point.Find("Number")!.Active:
                Put("ChasingKey", point);
                break;
        }
    }

    private Node Put(string template, Node place) => LoadedArea.Put(map, area, template, place);
}
