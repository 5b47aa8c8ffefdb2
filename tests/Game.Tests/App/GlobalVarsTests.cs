using Engine;
using Engine.Scenes;
using Foundation;
using Game.App;

namespace Game.Tests.App;

public sealed class GlobalVarsTests : TestGame
{
    [Theory]
    [InlineData(TAppFlow.Map, "window map")]
    [InlineData(TAppFlow.RiddleScreen, "window")]
    [InlineData(TAppFlow.GameMode_Normal, "board window")]
    public void TheScreenDecidesWhichCamerasSee(TAppFlow flow, string seeing)
    {
        new ScreenFeature().Listen();
        var scene = new Scene(new Services { Clock = Clock, Workers = new Workers(inPlace: true) });
        GlobalVars.cameraGame = scene.Root.AddChild("board");
        GlobalVars.cameraUI = scene.Root.AddChild("window");
        GlobalVars.cameraMap = scene.Root.AddChild("map");

        GlobalVars.CurAppFlow = flow;
        GlobalVars.CurAppFlow = flow;

        Assert.Equal(seeing, string.Join(' ', scene.Root.Children.Where(camera => camera.Active).Select(camera => camera.Name)));
        Assert.Equal(TAppFlow.LoginScreen, GlobalVars.LastFlow);
    }
}
