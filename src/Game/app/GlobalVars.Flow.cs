namespace Game.App;

/// <summary>The ways from one screen to another.</summary>
public static partial class GlobalVars
{
    /// <summary>Leaves a stage for the map.</summary>
    public static void GotoMap() => BackToMap();

    /// <summary>The map is shown from the next frame on.</summary>
    public static void BackToMap()
    {
        BaseApplication.BaseSingleton.ChangeStateNextFrame((int)StateEnum.Login);
        CurAppFlow = TAppFlow.Map;
    }
}
