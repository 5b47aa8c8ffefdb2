/*
 * Checks what special pieces do when they are hit or when a turn ends: viruses, random boxes,
 * fish, bees and syrups. Begin lays out a fixed board with the piece under test at Cell, and the
 * tests then call the handlers of the area themselves, with no game ticking. Effects that the
 * handlers put off, such as fission, the jump of a super virus or the spread of stones, therefore
 * need a second call before they can be seen.
 */
using Game.Board;

namespace Board.Tests;

public class PieceObstacleTests
{
    private const string Picture = "11214\n34532\n52345\n23453";

    private static readonly Position Cell = new(1, 1);

    /// <summary>The piece below comes back as it was, with the hits it had left.</summary>
    [Fact]
    public void AVirusThatGoesGivesItsPieceBack()
    {
        GameArea area = Begin(TSpecialBlock.Syrup, out LogicBlock piece);
        piece.Become(TSpecialBlock.TimeBomb, TBlockColor.Red);
        piece.TimeBombCountDown = 5;
        area.Viruses.Cover(piece, TSpecialBlock.Virus);
        Assert.Equal((TSpecialBlock.Virus, TBlockColor.None), (piece.special, piece.color));

        area.PieceObstacles.ChangeSkin(piece);

        Assert.Equal((TSpecialBlock.TimeBomb, TBlockColor.Red, 5, 1), (piece.special, piece.color, piece.TimeBombCountDown, piece.specialHitCount));
        Assert.True(area.Counters.Recount());
    }

    /// <summary>A splitting virus is hurt by effects only; it turns into a virus and infects the first neighbour there is.</summary>
    [Fact]
    public void ASplittingVirusInfectsANeighbour()
    {
        GameArea area = Begin(TSpecialBlock.FissionVirus, out LogicBlock virus);
        // With the cell above emptied, the first neighbour there is becomes the one to the right,
        // at 2,1.
        area.MakeBlockFree(new Position(1, 0));
        Assert.False(area.Eating.HitToEatBlock(virus));
        // The same call gave false a moment ago; only the kind of hit has changed.
        virus.hitBy = HitType.LineBomb;
        Assert.True(area.Eating.HitToEatBlock(virus));

        // ChangeSkin turns the piece into a virus and merely notes that a fission is due.
        // VirusFission then infects the neighbour, which makes two viruses in all.
        area.PieceObstacles.ChangeSkin(virus);
        Assert.True(area.Turn.NeedVirusFission);
        Assert.True(area.Viruses.VirusFission());

        Assert.Equal((TSpecialBlock.Virus, TSpecialBlock.Virus), (virus.special, area.GetBlock(2, 1)!.special));
        Assert.Equal(2, area.Counters.GetSpecialCounter(TSpecialBlock.Virus).currentCount);
    }

    [Fact]
    public void ASuperVirusJumpsAndRecoversAtTheSecondStep()
    {
        GameArea area = Begin(TSpecialBlock.SuperVirus, out LogicBlock virus);
        // One hit short of its full 2, the virus does not jump. The first recovery changes nothing
        // to be seen and the second restores the hit, after which VirusInfect succeeds.
        virus.specialHitCount = 1;
        Assert.False(area.Viruses.VirusInfect());
        area.Viruses.SuperVirusRecovery();
        Assert.Equal(1, virus.specialHitCount);
        area.Viruses.SuperVirusRecovery();
        Assert.Equal(2, virus.specialHitCount);

        Assert.True(area.Viruses.VirusInfect());
        Assert.Null(area.GetBlock(Cell));
        Assert.True(area.Turn.StopDropping);
        // Dropping is held up until the jump is done, so the clock is moved past its length before
        // the delayed work is run. The count of 1 shows that the virus has moved and not doubled.
        area.CurTime += TestBoard.Settings.SuperVirusInfect + 20;
        area.Due.ProcessDelayProcessGrid();
        Assert.False(area.Turn.StopDropping);
        Assert.Equal(1, area.Counters.GetSpecialCounter(TSpecialBlock.SuperVirus).currentCount);
    }

    /// <summary>What comes out of a box, by outcome.</summary>
    [Theory]
    [InlineData(0, "EatLineDir0 EatLineDir1")]
    [InlineData(1, "Bomb")]
    [InlineData(2, "XBomb")]
    [InlineData(3, "Rainbow")]
    [InlineData(5, "Stone2")]
    [InlineData(7, "WenXiang")]
    [InlineData(8, "Cage")]
    [InlineData(9, "TimeBomb")]
    [InlineData(10, "Normal")]
    public void ARandomBoxBecomes(int outcome, string results)
    {
        GameArea area = Begin(TSpecialBlock.RandomBox, out LogicBlock box);
        // The list holds pairs of outcome and weight; a single pair leaves nothing to chance.
        area.Playing.RandBoxConfig = [outcome, 1];

        area.PieceObstacles.ChangeSkin(box);

        // Stone and cage are flags of the cell and not kinds of piece, so they are looked for
        // first. The piece may be gone afterwards, which is why the checks below fall back to
        // Normal and 0.
        GridFlag layer = area.Playing.GridData[Cell] & (GridFlag.Stone2 | GridFlag.Cage);
        string result = layer != GridFlag.None ? layer.ToString() : area.GetBlock(Cell)!.special.ToString();
        Assert.Contains(result, results.Split(' '));
        Assert.Equal(outcome == 8 ? BlockState.Locked : BlockState.Normal, area.GetBlock(Cell)?.CurState ?? BlockState.Normal);
        Assert.Equal(outcome == 9 ? 10 : 0, area.GetBlock(Cell)?.TimeBombCountDown ?? 0);
        Assert.True(area.Counters.Recount());
    }

    /// <summary>The first of two pairs with weight 5 each also takes the draw that equals its weight: six of ten.</summary>
    [Fact]
    public void WeightsDecideHowOftenABoxHoldsWhat()
    {
        GameArea area = Begin(TSpecialBlock.RandomBox, out _);
        area.Playing.RandBoxConfig = [1, 5, 3, 5];
        int bombs = 0;
        for (int i = 0; i < 1000; i++)
        {
            // A box is used up when it opens, so each round puts a new one in the same cell.
            area.PieceObstacles.ChangeSkin(TestBoard.Put(area, Cell, TSpecialBlock.RandomBox, TBlockColor.Red));
            bombs += area.GetBlock(Cell)!.special == TSpecialBlock.Bomb ? 1 : 0;
        }

        // Six in ten makes about 600 bombs. The range leaves room for chance but shuts out the 500
        // of an even split.
        Assert.InRange(bombs, 550, 650);
    }

    /// <summary>A fish makes a flying bomb of each plain piece eaten on it, as often as it can.</summary>
    [Fact]
    public void AFishGivesItsBombsAndGoes()
    {
        GameArea area = Begin(TSpecialBlock.Normal, out _);
        area.Playing.AddFlag(Cell, GridFlag.FishBirth);
        // With 1 left, making one bomb uses up the fish, so its flag must be gone. The bomb keeps
        // the Cyan of the plain piece.
        area.GridDatas[Cell].hp = 1;

        area.PieceObstacles.HitFishBirth(Cell);
        Assert.Equal((TSpecialBlock.FlyBomb, TBlockColor.Cyan), (area.GetBlock(Cell)!.special, area.GetBlock(Cell)!.color));
        Assert.False(area.Playing.CheckFlag(Cell, GridFlag.FishBirth));
    }

    [Theory]
    [InlineData(GridFlag.None, GridFlag.Jelly)]
    [InlineData(GridFlag.JellyDouble, GridFlag.JellyDouble)]
    public void ABeeLeavesJellyWhereThereIsNone(GridFlag before, GridFlag after)
    {
        GameArea area = Begin(TSpecialBlock.Bee, out _);
        area.Playing.AddFlag(Cell, before);
        area.PieceObstacles.HitBee(Cell);
        Assert.Equal(after, area.Playing.GridData[Cell] & GridFlag.AnyJelly);
    }

    /// <summary>What a syrup lays, cell by cell: 1 jelly, 2 double jelly. Its own cell had jelly before.</summary>
    [Theory]
    [InlineData(1, 0, "...../11211/...../.....")]
    [InlineData(2, 1, "..1../..2../..1../.....")]
    [InlineData(3, 1, "..1../.121./..1../.....")]
    [InlineData(4, 1, "...../..21./..11./.....")]
    [InlineData(4, 1000000, "11111/11211/11111/11111")]
    public void ASyrupSpreadsJelly(int shape, int range, string laid)
    {
        GameArea area = TestBoard.Area(TestBoard.Endless(TestBoard.Stage(Picture)));
        var centre = new Position(2, 1);
        area.Playing.AddFlag(centre, GridFlag.Jelly);
        // The last two numbers are shape and range. Shape 1 takes the row, 2 the column and 3
        // both; shape 4 with range 1 is the square to the right and below. A huge range must stop
        // at the edges of the board.
        area.Playing.SpecialAreaGenTypes.Add(TSpecialBlock.Syrup, new AreaGenConfig(1, shape, range));
        TestBoard.Put(area, centre, TSpecialBlock.Syrup, TBlockColor.None).specialHitCount = 0;

        // Called with no hits left. The middle cell had jelly already, so one more layer makes it
        // 2 where the others get 1.
        area.PieceObstacles.HitSyrup(centre, 0);

        Assert.Equal(laid, string.Join('/', Enumerable.Range(0, 4).Select(y => string.Concat(Enumerable.Range(0, 5).Select(x => Jelly(x, y))))));
        char Jelly(int x, int y) =>
            area.Playing.CheckFlag(x, y, GridFlag.JellyDouble) ? '2' : area.Playing.CheckFlag(x, y, GridFlag.Jelly) ? '1' : '.';
    }

    /// <summary>Everything but jelly waits for the end of the turn, and comes only over plain pieces.</summary>
    [Fact]
    public void StonesSpreadAtTheEndOfTheTurn()
    {
        GameArea area = Begin(TSpecialBlock.Syrup, out LogicBlock syrup);
        syrup.specialHitCount = 0;
        // The 3 asks for stones, in the shape of a row. Of its five cells one holds the bomb and
        // one the syrup itself, neither of them plain, so three stones come.
        area.Playing.SpecialAreaGenTypes.Add(TSpecialBlock.Syrup, new AreaGenConfig(3, 1, 0));
        TestBoard.Put(area, new Position(0, 1), TSpecialBlock.Bomb, TBlockColor.Red);

        area.PieceObstacles.HitSyrup(Cell, 0);
        // Nothing lies there yet: HitSyrup only notes the area, and GenAreaBlockWhenDropEnd lays
        // the stones.
        Assert.Equal(0, area.Playing.CalcStoneCount());
        area.AreaGeneration.GenAreaBlockWhenDropEnd();

        Assert.Equal(3, area.Playing.StoneCount);
        Assert.Equal(TSpecialBlock.Bomb, area.GetBlock(0, 1)!.special);
    }

    private static GameArea Begin(TSpecialBlock special, out LogicBlock piece)
    {
        GameArea area = TestBoard.Area(TestBoard.Endless(TestBoard.Stage(Picture)));
        // Cyan goes only to kinds whose drop settings have a colour; the others must stand with
        // None.
        piece = TestBoard.Put(area, Cell, special, SepcialDropConfig.Of(special).hasColor ? TBlockColor.Cyan : TBlockColor.None);
        return area;
    }
}
