/*
 * Tests the race against overtaken rivals that follows a won stage, in UIPassOthers. One test goes
 * through whole rounds with RunGame's helpers; others arrive on the map and drive the Race
 * directly, and the choice of competitors is checked without starting a game.
 */
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Modes;
using Game.Social;

namespace Game.Tests.ChallengeRuns;

public sealed class RaceTests : RunGame
{
    private static Race Race => Windows.Get<UIPassOthers>().Race;

    [Theory]
    [InlineData(SkinName.Marbletwist, true)]
    [InlineData(SkinName.Tinselbay, false)]
    public void OneEditionHasRunnersAndASwingingBottle(SkinName edition, bool has)
    {
        // The edition must be set before Arrive, which starts the game with it.
        Edition = edition;
        Arrive();
        Replace(2, "trials/fenced", 4);
        BeginRun();
        WinRound();
        Assert.Equal((has, has), (Head.GetChild("Hook").Angle != 0, Windows.IsVisible<UIPassOthers>()));
        if (!has)
        {
            return;
        }

        Assert.Equal(RunState.Passing, Race.State);
        PlayUntil(() => Race.State == RunState.End);
        GoOn();
        LoseRound();
        PlayUntil(() => Race.State == RunState.Failed);
        Play(2.1);
        Assert.Equal((RunState.End, 0f, true, -100f), (Race.State, Race.SceneMoveSpeed, Race.Flag.Active, Race.Dog.Position.X));
    }

    [Fact]
    public void TheRankFallsOnlyAsTheRunnersFallBehind()
    {
        Arrive();
        Windows.Get<UIPassOthers>().ShowWindow();
        Race.Begin(new RunResult(1, IsWon: true));
        Array.ForEach(["Head1", "Head2", "Head3", "Head4"], head => Race.AddCompetitor(head, GlobalVars.Seed));
        Race.Pass(50, 30, "");
        PlayUntil(() =>
        {
            // The rank shown is bound to the runners still ahead: with four it must be 50, with
            // two it may be 32 to 50, with none it must be 30.
            int ahead = Race.Node.Find("Lane")!.Children.Count(runner => runner.Position.X >= Race.Dog.Position.X);
            Assert.InRange(Race.ShownPos, ahead == 4 ? 50 : 30 + ahead, ahead == 0 ? 30 : 50);
            return Race.State == RunState.End;
        });
        Assert.Equal(30, Race.ShownPos);
    }

    [Fact]
    public void ARivalWithoutAHeadDoesNotWearThePlayers()
    {
        // The player's head is 4, so a rival wrongly given it could not pass for the expected
        // Head1.
        Arrive();
        LocalUser.Current.LocalHead = "4";
        Windows.Get<UIPassOthers>().ShowWindow();
        Race.AddCompetitor("", GlobalVars.Seed);
        Assert.Equal("Head1", Race.Node.Find("Lane")!.GetBelow<SocialHeadTexture>()!.BeforeLoadingImg.Picture);
    }

    [Theory]
    [InlineData("http http http http http http Head1 Head1", "0 1 2 3 4")]
    [InlineData("Head1 - http Head1 Head1 http Head1", "2 5 0 3 4")]
    [InlineData("- Head1 -", "0 1 2")]
    public void AtMostFiveRunAndPicturesGoFirst(string heads, string chosen)
    {
        // Each score is the rival's position in the list, so the result reads as positions. In the
        // second row the web pictures 2 and 5 come first, then heads 0, 3 and 4; the empty head 1
        // and the sixth candidate 6 drop out. The extra rival, valued at the same 1 and 100 as the
        // call, must not appear even where places are free.
        IEnumerable<CloudChallenge> passed = heads.Split(' ').Select((head, score) => new CloudChallenge { HeadUrl = head.Trim('-'), ChallengeScore = score, ChallengeLevel = 1 });
        var ahead = new CloudChallenge { HeadUrl = "http", ChallengeLevel = 1, ChallengeScore = CloudStore.RankingValue(1, 100) };
        Assert.Equal(chosen, string.Join(' ', UIPassOthers.ChooseCompetitors([.. passed, ahead], 1, 100).Select(rival => rival.ChallengeScore)));
    }
}
