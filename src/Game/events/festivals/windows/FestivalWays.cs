using Game.App;

namespace Game.Events;

/// <summary>The ways to the festival's own map, and from it.</summary>
public static class FestivalWays
{
    /// <summary>Seconds for which the loading screen still covers it.</summary>
    private const double MapSettles = 0.2;

    extension(FestivalManager festivals)
    {
        private UIWindow? MapWindow => festivals.CurrentActivity is null ? null : UIWindowManager.Singleton.CreateWindow($"UI{festivals.CurrentType}Map");

        /// <summary>Leaves the level map or a stage for it, behind the loading screen.</summary>
        public void ShowFestivalMap()
        {
            if (festivals.MapWindow is not { } map)
            {
                return;
            }

            if (Windows.State is GameState)
            {
                GlobalVars.GotoMap();
                Timer.AddDelayFunc(static () => Windows.State is not GameState, map.ShowWindow);
                return;
            }

            if (festivals.CurrentActivity is { IsOver: true } ended && !ended.IsSendRewards())
            {
                // What leads here was pressed in the moment of the end.
                UIMessageBox.Tell("FestivalOver");
                return;
            }

            UILoading.ShowLoading(() =>
            {
                // From its own announcement it is there already, and only starts anew.
                map.HideWindow(false);
                map.ShowWindow();
                Timer.AddDelayFunc(MapSettles, static () => UILoading.HideLoading());
            });
        }

        public void CloseFestivalMap(bool withEffect = false) => festivals.MapWindow?.HideWindow(withEffect);
    }
}
