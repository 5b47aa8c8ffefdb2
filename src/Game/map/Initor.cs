using Game.App;

namespace Game.Map;

/// <summary>Makes the map when the player first comes to it.</summary>
public static class Initor
{
    /// <summary>Out of sight, until it is shown.</summary>
    public static void MakeMapAhead()
    {
        if (Only<MapController>.Instance is null)
        {
            CheckMapInit();
            MapController.Instance.HideMapObj();
        }
    }

    public static void CheckMapInit()
    {
        if (Only<MapController>.Instance is null)
        {
            new TamsyMapController().Init();
            Windows.Get<UIStageInfo>();
            Windows.Get<UIInGameNotice>();
        }
    }
}
