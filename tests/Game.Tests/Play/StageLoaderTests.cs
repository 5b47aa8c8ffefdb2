/*
 * Feeds StageLoader and PlayerSteps with small config files, as if they had been downloaded, and
 * checks which stage is loaded and how its steps change for a given player. Download puts the
 * files in place, after which a test sets the stage number, test group, flow or purchases in
 * static state. Dispose has to set that state back, because it outlives the test.
 */
using Game.App;
using Game.Board;
using Game.Config;
using Game.Play;
using Game.Shop;

namespace Game.Tests.Play;

public sealed class StageLoaderTests : TestGame
{
    private const string Source = "steps 25\nstars 1 2 3\nboard\n  ...";

    [Fact]
    public void AStageComesFromTheFileOfItsLevelAndItsTestGroup()
    {
        // The two files differ only in their steps, 25 and 30, so the step limit tells which one
        // was loaded.
        Download(("LevelMap", "12 Plain\n12B Other"), ("Plain", Source), ("Other", Source.Replace("25", "30")));
        GlobalVars.CurStageNum = 12;

        Assert.Equal((25, 12, "Plain"), (StageLoader.LoadCurrentStage()!.StepLimit, StageLoader.LoadCurrentStage()!.LoadedStageNum, StageLoader.LoadCurrentStage()!.fileName));
        GlobalVars.ABTest = 1;
        Assert.Equal(30, StageLoader.LoadCurrentStage()!.StepLimit);
        // Group 2 has no entry of its own for stage 12 and falls back on the plain one.
        GlobalVars.ABTest = 2;
        Assert.Equal(25, StageLoader.LoadCurrentStage()!.StepLimit);
    }

    [Fact]
    public void AStageWithAFaultIsNotHandedOut()
    {
        // Three faults: stage 12 has a bad fifth line, stage 13 names a file that isn't among
        // these, and stage 14 isn't in the list.
        Download(("LevelMap", "12 Plain\n13 None"), ("Plain", Source + "\nportal 7,7"), ("RiddleLevel28", Source));

        GlobalVars.CurStageNum = 12;
        Assert.Null(StageLoader.LoadCurrentStage());
        GlobalVars.CurStageNum = 13;
        Assert.Null(StageLoader.LoadCurrentStage());
        GlobalVars.CurStageNum = 14;
        Assert.Null(StageLoader.LoadCurrentStage());
        Assert.Contains(Errors, error => error.StartsWith("Error loading stage 12 ex:Line 5: "));
        Assert.Contains(Errors, error => error.StartsWith("Error loading stage 13 "));
        // A riddle gets 200 added to its number, so 28 is loaded as 228.
        Assert.Equal(228, StageLoader.LoadRiddleStage(28)!.LoadedStageNum);
    }

    [Theory]
    [InlineData(TAppFlow.GameMode_Normal, 1, -6, -3)]
    [InlineData(TAppFlow.GameMode_Normal, 0, -6, 0)]
    [InlineData(TAppFlow.GameMode_Normal, 1, 2, 2)]
    [InlineData(TAppFlow.GameMode_Challenge, 1, 2, -3)]
    public void OnlyWhoHasBoughtSomethingGetsOtherSteps(TAppFlow flow, int purchases, int ofLevel, int change)
    {
        // The third column of LevelMap is the change of steps for this level.
        Download(("LevelMap", $"12 Plain {ofLevel}"), ("Plain", Source));
        GlobalVars.CurStageNum = 12;
        GlobalVars.CurAppFlow = flow;
        PaymentManager.PurchaseCount = purchases;
        StageData stage = StageLoader.LoadCurrentStage()!;

        // In normal play a cut of 6 comes out as 3 for a buyer and as 0 for anyone else, while 2
        // extra steps are given in full.
        Assert.Equal(change, PlayerSteps.GetChange(stage));
        // The change is worked out beside the stage and isn't written into it, so the limit stays
        // 25.
        Assert.Equal(25, stage.StepLimit);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(55)]
    [InlineData(1000)]
    public void PayingTakesNoStepFromAnyStage(float payScore)
    {
        LocalUser.Current.PayScore = payScore;
        LocalUser.Current.HardScore = 100;
        PaymentManager.PurchaseCount = 3;
        // No files are downloaded here, so this goes through the game's own stages; a single one
        // with a cut makes the test fail.
        Assert.All(Enumerable.Range(1, CapsConfig.TotalStageCount), number => Assert.True(PlayerSteps.GetChange(StageLoader.LoadStage(number)!) >= 0));
    }

    [Fact]
    public void TheEditionThatCutsTheStepsOfLateStagesLeavesRiddlesAlone()
    {
        string build = File.ReadAllText(Repository.PathOf("content/Config/BuildConfig.txt"));
        GameEnviroment.Load(ConfigFiles.ContentFolder, SkinName.Quiverleaf);
        // The replacement needs the exact text with its three tabs. If that line of the config
        // changes, nothing is replaced and the next assert fails.
        Download(("BuildConfig", build.Replace("TweakStep\t\t\t100", "TweakStep 80")), ("LevelMap", "101 Plain"), ("Plain", Source), ("RiddleLevel28", Source));

        // 80 percent of 25 steps are 20, hence a change of -5.
        Assert.Equal(-5, PlayerSteps.GetChange(StageLoader.LoadStage(101)!));
        // The riddle is loaded as number 228, which would count as a late stage if only the number
        // were looked at.
        Assert.Equal(0, PlayerSteps.GetChange(StageLoader.LoadRiddleStage(28)!));
    }

    public override void Dispose()
    {
        GlobalVars.ABTest = 0;
        GlobalVars.CurStageNum = 1;
        PaymentManager.PurchaseCount = 0;
        CloudConfig.Restore();
        base.Dispose();
    }

    /// <summary>
    /// The order matters: the files are saved, CloudConfig takes them up, and only then does
    /// CapsConfig read its values from them.
    /// </summary>
    private static void Download(params (string Name, string Text)[] files)
    {
        CloudConfig.Save(files.ToDictionary(file => file.Name, file => file.Text), version: 3);
        CloudConfig.Restore();
        CapsConfig.Reload();
    }
}
