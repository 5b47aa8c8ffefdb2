using Game.App;

namespace Game.Map;

/// <summary>Makes the map when the player first comes to it.</summary>
public static class Initor
{
    public static void CheckMapInit()
    {
        if (MapController.Instance is null)
        {
            new TamsyMapController().Init();
            Windows.Get<UIStageInfo>();
            Windows.Get<UIInGameNotice>();
        }
    }
}
