using Engine.Loop;
using Engine.Scenes;
using Foundation;
using Game.App;
using Game.Cloud;

namespace Game.BoardView;

/// <summary>Starts the game as it always does, but shows a stage that plays itself in place of the first screen.</summary>
/// <param name="order">Without one the board stays empty.</param>
public sealed class WatchLauncher(Scene scene, MainLoop loop, WatchOrder? order) : BaseAppLauncher(scene, loop)
{
    protected override BaseApplication CreateApp(Scene scene, Routines routines) => new Application(scene, routines, order);

    private sealed class Application(Scene scene, Routines routines, WatchOrder? order) : TamsyApplication(scene, routines)
    {
        protected override void EnterFirstScreen()
        {
            UICloudConnect.Dismiss();
            Node middle = Scene.Find("GameRoot/CenterAnchor")!;
            WatchedBoard watched = ResourceManager.Singleton.Create(WatchedBoard.Template, middle)!.Get<WatchedBoard>()!;
            Only<WatchedBoard>.Set(watched);
            if (order is not null)
            {
                watched.Play(order);
            }
        }
    }
}
