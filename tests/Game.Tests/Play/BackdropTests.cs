/*
 * Checks which background picture a stage is played in, by writing a save, starting the game and
 * entering the stage from the login window.
 */
using Engine.Ui;
using Game.App;
using Game.Config;
using Game.IngameUi;

namespace Game.Tests.Play;

public sealed class BackdropTests : HeadlessGame
{
    [Theory]
    [InlineData(20, "SceneStage")]
    [InlineData(22, "SceneLand2")]
    [InlineData(180, "SceneLand9")]
    public void AStageIsPlayedInItsLand(int number, string scene)
    {
        DB.Open(SaveFolder);
        // The stage is the newest one, one past those finished: 20 is entered with 19 done.
        DB.SetInt("StageAvailableCount", number);
        DB.SetInt("FinishedStageCount", number - 1);
        DB.SetInt($"FtueType_{(int)FtueType.Map}", number);
        Start();
        PlayUntil("UILogin");
        EnterStage();
        PlayUntilBoard();

        Assert.Equal(scene, Windows.Get<UIGameBackground>().GetChildComponent<Sprite>("Background1").Picture);
        Assert.Empty(Faults);
    }
}
