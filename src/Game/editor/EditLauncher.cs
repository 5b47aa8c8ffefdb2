using Engine.Loop;
using Engine.Scenes;
using Foundation;
using Game.App;

namespace Game.Editor;

/// <summary>Starts the game as it always does, but with the editor in place of the first screen.</summary>
public sealed class EditLauncher(Scene scene, MainLoop loop, EditOrder order) : BaseAppLauncher(scene, loop)
{
    protected override BaseApplication CreateApp(Scene scene, Routines routines) => new Application(scene, routines, order);

    private sealed class Application(Scene scene, Routines routines, EditOrder order) : TamsyApplication(scene, routines)
    {
        protected override void EnterFirstScreen()
        {
            EnterLoading();
            StageEditing.Instance.BeginTrial(order);
            GlobalVars.DeveloperMode = true;
            GlobalVars.CurAppFlow = TAppFlow.GameMode_Normal;
            ChangeStateNextFrame((int)StateEnum.Game);
        }
    }
}
