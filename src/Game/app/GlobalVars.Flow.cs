using Engine.Drawing;
using Engine.Cameras;
using Game.Map;

namespace Game.App;

/// <summary>The ways from one screen to another.</summary>
public static partial class GlobalVars
{
    /// <summary>Seconds for which the loading screen covers the first look at the map.</summary>
    private const double MapSettles = 0.2;

    /// <summary>The map comes into sight behind the title or the loading screen.</summary>
    public static void EnterToMapStep1()
    {
        MapController.Instance?.ActiveMap();
        PlayMusic("MapMusic");
    }

    /// <summary>The title or the loading screen has gone.</summary>
    public static void EnterToMapStep2()
    {
        if (MapController.Instance is { } map)
        {
            CurAppFlow = TAppFlow.Map;
            map.ShowMapStory();
        }
    }

    /// <summary>A stage comes into sight.</summary>
    public static void EnterGame() => MapController.Instance?.DeActiveMap();

    /// <summary>The map is shown from the next frame on.</summary>
    public static void BackToMap()
    {
        BaseApplication.BaseSingleton.ChangeStateNextFrame((int)StateEnum.Login);
        CurAppFlow = TAppFlow.Map;
        PlayMusic("MapMusic");
    }

    /// <summary>Leaves a stage for the map, behind the loading screen.</summary>
    public static void GotoMap() => UILoading.ShowLoading(() =>
    {
        CurAppFlow = TAppFlow.Map;
        Initor.CheckMapInit();
        GameState.Instance?.BackToMap();
        Timer.AddDelayFunc(MapSettles, () => UILoading.HideLoading());
    });

    public static void PlayMusic(string name) => BaseApplication.BaseSingleton.Scene.Services.Sounds?.PlayMusic(name);
}
