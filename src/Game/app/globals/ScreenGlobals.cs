using Engine.Scenes;
using Engine.Sound;

namespace Game.App;

/// <summary>What the player sees and hears the game through.</summary>
public static class ScreenGlobals
{
    private static Devices Present => Only<Devices>.GetOrCreate(static () => new Devices());

    extension(GlobalVars)
    {
        /// <summary>Sees the board.</summary>
        public static Node? cameraGame { get => Present.cameraGame; set => Present.cameraGame = value; }

        /// <summary>Sees the windows.</summary>
        public static Node? cameraUI { get => Present.cameraUI; set => Present.cameraUI = value; }

        /// <summary>Sees the level map; there is none before the map is first entered.</summary>
        public static Node? cameraMap { get => Present.cameraMap; set => Present.cameraMap = value; }

        /// <summary>Handed in at the start; without it nothing is heard.</summary>
        public static SoundPlayer? Sounds { get => Present.Sounds; set => Present.Sounds = value; }
    }

    internal static void Follow(GlobalNews news)
    {
        switch (news)
        {
            case GlobalNews.Flow:
                Switch(GlobalVars.cameraGame, GlobalVars.CurAppFlow is not (TAppFlow.Map or TAppFlow.RiddleScreen));
                Switch(GlobalVars.cameraUI, true);
                Switch(GlobalVars.cameraMap, GlobalVars.CurAppFlow is TAppFlow.Map);
                break;
            case GlobalNews.UseSFX:
                GlobalVars.Sounds?.UseSFX = GlobalVars.UseSFX;
                break;
            case GlobalNews.UseMusic:
                GlobalVars.Sounds?.UseMusic = GlobalVars.UseMusic;
                break;
        }
    }

    private static void Switch(Node? camera, bool on)
    {
        if (camera is { Destroyed: false })
        {
            camera.Active = on;
        }
    }

    private sealed class Devices
    {
        public Node? cameraGame { get; set; }

        public Node? cameraUI { get; set; }

        public Node? cameraMap { get; set; }

        public SoundPlayer? Sounds { get; set; }
    }
}
