/*
 * Checks the board as the constructor of BoardGame lays it out: its colours, placed and starting
 * specials, big blocks, nuts, doors, flowers, and the items and streak specials a player brings.
 * No test starts or ticks the game; each builds a stage, mostly from text, and reads the area at
 * once. Some open the same stage twice with one seed, to show that extras leave the seed of the
 * game alone.
 */
using Game.Board;

namespace Board.Tests;

public class OpeningTests
{
    /// <summary>
    /// The empty last line matters: it ends the text with a line break, so tests can append goals,
    /// blocks or pieces that begin on a line of their own.
    /// </summary>
    private const string Plain = """
        steps 20
        colors 4
        goal 9 Red

        board
          .....
          .....
          .....
          .....
          .....

        births top

        """;

    [Fact]
    public void ABoardOpensWithAMoveAndWithoutALine()
    {
        for (int seed = 1; seed <= 50; seed++)
        {
            var game = new BoardGame(StageSource.Parse(Plain), seed, TestBoard.Settings);

            Assert.True(game.Area.Hints.Help());
            Assert.Equal(TGameFlow.EGameState_UnStart, game.Flow);
            foreach (Position cell in game.Area.Range)
            {
                Assert.False(game.Area.MatchFinder.IsHaveLine(cell));
                Assert.InRange((int)game.Area.GetBlock(cell)!.color, 1, 4);
            }
        }
    }

    [Fact]
    public void ABoardThatCannotAvoidLinesIsFilledAllTheSame()
    {
        StageData stage = StageSource.Parse(Plain);
        // With one colour a full board cannot be without lines, so the filling must give up
        // avoiding them. All 25 cells are then Purple.
        stage.ColorCount = 1;

        var game = new BoardGame(stage, 1, TestBoard.Settings);

        Assert.Equal(25, game.Area.Counters.GetGameCounter(TBlockColor.Purple).currentCount);
    }

    [Fact]
    public void PresetAndInitialSpecialsStandWhereTheyShould()
    {
        StageData stage = StageSource.Parse($"""
            {Plain}
            goal 2 Nut2
            goal 1 Nut1
            TimeBombCountDown 9
            drop TimeBomb start 3
            drop Virus start 40
            pieces
              t
              s
              n
              N
              f
              t = TimeBomb 4
              s = SuperVirus
              n = Nut
              N = Nut
              f = Flame
            """);

        GameArea area = new BoardGame(stage, 1, TestBoard.Settings).Area;

        Assert.Equal((TSpecialBlock.TimeBomb, 4), (area.GetBlock(0, 0)!.special, area.GetBlock(0, 0)!.TimeBombCountDown));
        Assert.Equal((2, TBlockColor.None), (area.GetBlock(0, 1)!.specialHitCount, area.GetBlock(0, 1)!.color));
        // Goals are numbered from 0: Red, Nut2, Nut1. The upper nut has index 1 and so serves goal
        // 2; the lower has index 2 and serves goal 1.
        Assert.Equal((1, 2), (area.GetBlock(0, 2)!.nutIndex, area.GetBlock(0, 2)!.CollectIndex));
        Assert.Equal((2, 1), (area.GetBlock(0, 3)!.nutIndex, area.GetBlock(0, 3)!.CollectIndex));
        Assert.Equal(BlockState.Locked, area.GetBlock(0, 4)!.CurState);
        // The placed time bomb counts towards the 3 at the start, so two are added. The viruses
        // ask for 40 but get what is left: 25 cells less 5 placed pieces and 2 time bombs is 18.
        Assert.Equal(3, area.Counters.GetSpecialCounter(TSpecialBlock.TimeBomb).currentCount);
        Assert.Equal(18, area.Counters.GetSpecialCounter(TSpecialBlock.Virus).currentCount);
        Assert.True(area.Counters.Recount());
    }

    [Fact]
    public void ABigBlockWithoutRoomIsLeftOut()
    {
        GameArea area = new BoardGame(StageSource.Parse(Plain + "block 0,0 0\nblock 1,1 0\nblock 4,4 0\nblock 3,3 9"), 1, TestBoard.Settings).Area;

        // A block covers two by two cells, so 25 - 4 = 21 pieces remain. The one at 1,1 would
        // overlap the first, and the one at 4,4 would reach over the edge; the one with 9 is left
        // out too. Cell 1,1 is flagged because it belongs to the first block.
        Assert.Equal([0], area.Playing.BigGridsMap.Keys);
        Assert.Equal(21, TestBoard.Pieces(area).Count);
        Assert.Equal(3, area.GetGridData(new Position(0, 0)).hp);
        Assert.True(area.Playing.CheckFlag(1, 1, GridFlag.BigBlock));
        Assert.False(area.Playing.CheckFlag(2, 2, GridFlag.BigBlock));
    }

    [Fact]
    public void ANutPlacedWhereOneWasBornKeepsItsGoal()
    {
        // The drop asks for a nut at the start and 0,0 can bear it, but the picture puts one there
        // as well, while the goal wants a single nut. The one that stands must still point to goal
        // 1, which follows Red at 0.
        StageData stage = StageSource.Parse(Plain + "goal 1 Nut1\nbirth 0,0 Normal Nut\ndrop Nut start 1\npieces\n  n\n  n = Nut");

        LogicBlock nut = new BoardGame(stage, 1, TestBoard.Settings).Area.GetBlock(0, 0)!;

        Assert.Equal((TSpecialBlock.Nut, 1, 1), (nut.special, nut.nutIndex, nut.CollectIndex));
    }

    [Fact]
    public void AColourUnderABigBlockMakesNoPiece()
    {
        StageData stage = TestBoard.Stage("11214\n34532\n52345\n23453");
        stage.BigGridsMap.Add(11, 0);

        Assert.Equal(16, TestBoard.Pieces(new BoardGame(stage, 1, TestBoard.Settings).Area).Count);
    }

    [Fact]
    public void PreGameItemsDoNotChangeTheGameThatFollows()
    {
        PreGameItem[] items = [PreGameItem.AddBomb, PreGameItem.AddEatColor, PreGameItem.PlusStep, PreGameItem.ExtraScore];
        StageData stage = StageSource.Parse(Plain);
        var plain = new BoardGame(stage, 7, TestBoard.Settings);
        var game = new BoardGame(stage, 7, TestBoard.Settings, new PlayerValues { PreGameItems = items, StepChange = -2 });

        // 20 steps less the 2 of StepChange is 18, and the items bring 3 more.
        Assert.Equal(21, game.StepsLeft);
        Assert.All(game.PreGameUses, use => Assert.Equal(PreGameResult.Applied, use.Result));
        // The items must not use up draws of the game's seed, or the pieces that follow would
        // differ from those of the plain game.
        Assert.Equal(plain.Area.GameSeed.GetSeed(), game.Area.GameSeed.GetSeed());
        Assert.Equal([1, 1, 1], new[] { TSpecialBlock.Bomb, TSpecialBlock.XBomb, TSpecialBlock.Rainbow }.Select(special => game.Area.Counters.GetSpecialCounter(special).currentCount));
        Assert.Equal(20, StageSnapshot.Of(game.Area).StepLimit);

        StageData empty = StageSource.Parse(Plain);
        empty.UseColorArray = 1;
        var bare = new BoardGame(empty, 7, TestBoard.Settings, new PlayerValues { PreGameItems = items });
        // Without pieces on the board all four items answer NoPiece, PlusStep and ExtraScore
        // included.
        Assert.Equal(items, bare.PreGameUses.Where(use => use.Result == PreGameResult.NoPiece).Select(use => use.Item));
    }

    [Fact]
    public void AStreaksSpecialsFollowFromTheSeedAndStayOutOfLessonsAndCrampedBoards()
    {
        var player = new PlayerValues { StreakSpecials = [TBlockColor.LineBomb, TBlockColor.Bomb, TBlockColor.ColorBomb] };
        BoardGame Open(PlayerValues values, string stage = Plain) => new(StageSource.Parse(stage), 7, TestBoard.Settings, values);

        BoardGame game = Open(player);
        TSpecialBlock[] placed = [.. game.StreakCells.Select(cell => game.Area.GetBlock(cell)!.special)];
        // The cells come in the order of StreakSpecials; the line piece may point either way.
        Assert.True(placed is [TSpecialBlock.EatLineDir0 or TSpecialBlock.EatLineDir1, TSpecialBlock.Bomb, TSpecialBlock.Rainbow]);
        Assert.Equal(game.StreakCells, Open(player).StreakCells);
        Assert.Equal(Open(new PlayerValues()).Area.GameSeed.GetSeed(), game.Area.GameSeed.GetSeed());

        Assert.Empty(Open(player with { HasLesson = true }).StreakCells);
        Assert.Empty(Open(player, "steps 9\ncolors 3\nboard\n  ....\n  ....\n\nbirths top").StreakCells);
    }

    [Fact]
    public void DoorsBoxesAndCagesHoldTheirPieces()
    {
        StageData stage = StageSource.Parse("""
            steps 9
            board
              oDtcj
              o = RoundDoor(1,2,3,1)
              D = RoundDoor(0,2,3)
              t = TreasureBox(2)
              c = Cage
              j = FishBirth(3)
            """);

        GameArea area = new BoardGame(stage, 1, TestBoard.Settings).Area;

        Assert.Equal("Normal Locked Locked Locked Normal", string.Join(' ', Enumerable.Range(0, 5).Select(x => area.GetBlock(x, 0)!.CurState)));
        // The arguments of RoundDoor go to doorOpen, doorOpenRound, doorCloseRound and doorRound
        // in turn. The first door starts open and leaves its piece Normal; the second starts
        // closed and locks it.
        Assert.Equal((true, 2, 3, 1), (area.GetGridData(default).doorOpen, area.GetGridData(default).doorOpenRound, area.GetGridData(default).doorCloseRound, area.GetGridData(default).doorRound));
        Assert.Equal((2, 3), (area.GetGridData(new Position(2, 0)).hp, area.GetGridData(new Position(4, 0)).hp));

        StageData again = StageFile.Read(StageFile.Write(StageSnapshot.Of(area)), "", 1);
        Assert.Equal(stage.RoundDoors[0], again.RoundDoors[0]);
        Assert.Equal(stage.TreasureBoxes, again.TreasureBoxes);
    }

    [Fact]
    public void FlowersGetThePetalsThatGoalsAskFor()
    {
        StageData stage = StageSource.Parse("colors 2\ngoal 3 Flower5\nboard\n  .f.\n  f = Flower");

        GameArea area = new BoardGame(stage, 1, TestBoard.Settings).Area;

        // The Flower5 goal has to show as a Red petal, or the flower could not serve it.
        Assert.Contains(TBlockColor.Red, area.GetGridData(new Position(1, 0)).flowerColor);
        Assert.Equal(3, area.GetGridData(new Position(1, 0)).flowerColor.Length);
    }
}
