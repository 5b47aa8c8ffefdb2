namespace Game.Map;

/// <summary>Makes the map when the player first comes to it.</summary>
public static class Initor
{
    public static void CheckMapInit()
    {
        if (MapController.Instance is null)
        {
            _ = new MapController();
        }
    }
}
