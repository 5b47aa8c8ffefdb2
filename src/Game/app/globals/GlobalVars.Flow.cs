using Game.Map;

namespace Game.App;

/// <summary>The ways from one screen to another.</summary>
public static partial class GlobalVars
{
    /// <summary>Seconds for which the loading screen still covers the map.</summary>
    private const double MapSettles = 0.2;

    /// <summary>Puts the map in the title's place.</summary>
    public static void EnterToMapStep1()
    {
        CurAppFlow = TAppFlow.Map;
        Initor.CheckMapInit();
        MapController.Instance!.Show();
        Sounds?.PlayMusic("MapMusic");
    }

    /// <summary>Takes the map away, for a stage.</summary>
    public static void EnterGame()
    {
        MapController.Instance?.DeActiveMap();
        MapController.Instance?.HideMapObj();
        MapController.Instance?.OpenFog(false, false);
    }

    /// <summary>The map is shown from the next frame on.</summary>
    public static void BackToMap()
    {
        BaseApplication.BaseSingleton.ChangeStateNextFrame((int)StateEnum.Login);
        CurAppFlow = TAppFlow.Map;
        Sounds?.PlayMusic("MapMusic");
    }

    /// <summary>Leaves a stage for the map, behind the loading screen.</summary>
    public static void GotoMap() => UILoading.ShowLoading(() =>
    {
        GameState.Instance?.BackToMap();
        Timer.AddDelayFunc(MapSettles, () => UILoading.HideLoading());
    });
}
