using Engine.Touch;
using Game.App;
using Game.Config;
using Game.Modes;

namespace Game.Map;

/// <summary>Puts an area's riddles on the places that its template keeps for them.</summary>
internal static class RiddleMarkers
{
    public static void Refresh(LoadedArea area)
    {
        if (!GameEnviroment.Instance.EnableRiddleStage || RiddleManager.Instance is not { } riddles)
        {
            return;
        }

        foreach ((int index, Riddle riddle) in riddles.RiddlesOfArea(area.Index).Index())
        {
            if (area.Node.Find($"Riddle{index + 1}") is { } place)
            {
                place.Find("Marker")!.Active = place.Get<BoxCollider>()!.Enabled = true;
                place.Find<RiddleMarker>("Marker")!.Riddle = riddle;
                place.Get<MapSpot>()!.Tapped = () => OnRiddleClicked(riddle.Number);
            }
        }
    }

    public static void OnRiddleClicked(int riddle)
    {
        GlobalVars.Sounds?.PlaySound("Button");
        if (GameEnviroment.Instance.EnableRiddleStage)
        {
            RiddleManager.Instance?.OnRiddleStageClick(riddle);
        }
    }
}
