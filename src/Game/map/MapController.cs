using Game.App;
using Game.Config;
using Game.Play;

namespace Game.Map;

/// <summary>There is no map yet: the title leads straight to the newest stage, and stages lead back to the title.</summary>
public sealed class MapController
{
    public MapController() => Only<MapController>.Set(this);

    /// <summary>None before the map is first entered.</summary>
    public static MapController? Instance => Only<MapController>.Instance;

    /// <summary>The title has been left.</summary>
    public void ActiveMap() => StageEntry.Enter(LocalUser.Current.StageAvailableCount);

    /// <summary>A stage has been left.</summary>
    public void Show()
    {
        GlobalVars.CurAppFlow = TAppFlow.LoginScreen;
        Windows.Get<UILogin>().ShowWindow();
    }
}
