using Game.Map;

namespace Game.App;

/// <summary>The ways from one screen to another.</summary>
public static class FlowGlobals
{
    /// <summary>Seconds for which the loading screen still covers the map.</summary>
    private const double MapSettles = 0.2;

    extension(GlobalVars)
    {
        /// <summary>Puts the map in the title's place.</summary>
        public static void EnterToMapStep1()
        {
            GlobalVars.CurAppFlow = TAppFlow.Map;
            Initor.CheckMapInit();
            MapController.Instance.Show();
            GlobalVars.Sounds?.PlayMusic("MapMusic");
        }

        /// <summary>Takes the map away, for a stage. A new player comes to the first one before there is a map.</summary>
        public static void EnterGame()
        {
            if (Only<MapController>.Instance is { } map)
            {
                map.DeActiveMap();
                map.HideMapObj();
                map.OpenFog(false, false);
            }
        }

        /// <summary>Takes the map away, for the challenge's list.</summary>
        public static void EnterChallengeScreen()
        {
            GlobalVars.CurAppFlow = TAppFlow.ChallengeScreen;
            EnterGame();
        }

        /// <summary>On the way back to the title the map comes to rest, and its fog lifts.</summary>
        public static void BackToLoginUIStep1()
        {
            MapController.Instance.DeActiveMap();
            MapController.Instance.OpenFog(false, true);
        }

        /// <summary>Then it gives the screen to the title.</summary>
        public static void BackToLoginUIStep2()
        {
            GlobalVars.CurAppFlow = TAppFlow.LoginScreen;
            MapController.Instance.HideMapObj();
        }

        /// <summary>The map is shown from the next frame on.</summary>
        public static void BackToMap()
        {
            BaseApplication.BaseSingleton.ChangeStateNextFrame((int)StateEnum.Login);
            GlobalVars.CurAppFlow = TAppFlow.Map;
            GlobalVars.Sounds?.PlayMusic("MapMusic");
        }

        /// <summary>Leaves a stage for the map, behind the loading screen.</summary>
        public static void GotoMap() => UILoading.ShowLoading(() =>
        {
            GameState.Instance.BackToMap();
            Timer.AddDelayFunc(MapSettles, () => UILoading.HideLoading());
        });
    }
}
