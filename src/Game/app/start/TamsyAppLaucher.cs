using Engine.Loop;
using Engine.Scenes;
using Foundation;

namespace Game.App;

/// <summary>Starts the game with the application of these editions.</summary>
public sealed class TamsyAppLaucher(Scene scene, MainLoop loop) : BaseAppLauncher(scene, loop)
{
    protected override BaseApplication CreateApp(Scene scene, Routines routines) => new TamsyApplication(scene, routines);
}
