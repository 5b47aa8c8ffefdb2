/*
 * Holds the list of cell layers against the places that must know each of them: the flags, the
 * hits from a match, the mechanics' stages, the made-up stages and the plan. The layers come from
 * CellLayers.All, so a new record is tested without a change here. Failures list the names or
 * flags that are missing.
 */
using BoardBot;
using Game.Board;
using Tools.Stages;

namespace Board.Tests;

/// <summary>Names whatever a new layer still lacks.</summary>
public class CellLayerTests
{
    private const int MadeUpStages = 300;

    private static readonly GridFlag[] Layers = [.. CellLayers.All.Select<CellLayer, GridFlag>(layer => layer.Flag)];

    public static TheoryData<GridFlag> Breakable => [.. Layers.Where(layer => (layer & CellLayers.Breakable) != 0)];

    /// <summary>The other flags only mark a cell: for a piece, a portal, or the births of old files.</summary>
    [Fact]
    public void EveryLayerHasItsRecord()
    {
        // Keeps flags of a single bit; zero and combinations such as masks are no power of two and
        // drop out.
        string[] names = [.. Enum.GetValues<GridFlag>().Where(flag => long.IsPow2((long)flag)).Except(Layers).Select(flag => flag.ToString())];

        Assert.All(names, name => Assert.Matches("Cap$|^Portal|Birth$", name));
    }

    [Theory]
    [MemberData(nameof(Breakable))]
    public void AMatchBesideHitsIt(GridFlag layer)
    {
        Position cell = new(1, 0);
        Position match = new(1, 1);
        // The cell under test is the gap in the top row, right above the middle of the three 1s.
        StageData stage = TestBoard.Endless(TestBoard.Stage("2.2\n111"));
        stage.GridData[cell] = layer | GridFlag.NotGenerateCap;
        // Some layers need data beside their flag: a bottle its colour, a flower its petals, a big
        // block its record further down. All of it is laid out in each case, so that one body
        // serves every layer.
        stage.JetBottles[cell.ToInt()] = (int)TBlockColor.Cyan;
        stage.Flowers[cell.ToInt()] = [1, 2, 3];
        List<object?> hit = [];
        // Keeps the arguments of LayerHit and drops those of other calls; the layer is then looked
        // for among them.
        GameArea area = TestBoard.Area(stage, AnyListener.That((call, values) => hit.AddRange(call == nameof(IBoardListener.LayerHit) ? values : [])));
        area.Scenery.SetUp();
        area.GridDatas[cell].bigGridData = new BigGridData(0, [default], 1);
        area.GridDatas[cell].bigGridAttachTo = cell;

        area.Surroundings.EatAround(match, area.GetBlock(match));

        Assert.Contains(layer, hit);
    }

    /// <summary>These stages are played by all that tries out every mechanic.</summary>
    [Fact]
    public void EveryLayerHasAMechanicThatShowsIt() => Assert.Empty(MissingIn(MechanicsTests.All.Select(MechanicsTests.Load)));

    [Fact]
    public void MadeUpStagesMixEveryLayerIn() => Assert.Empty(MissingIn(Enumerable.Range(1, MadeUpStages).Select(MadeUpStage.Make)));

    [Fact]
    public void ThePlanCanIntroduceEveryMechanic()
    {
        string[] unknown = [.. MechanicsTests.All.Where(name => !Things.Of(MechanicsTests.Load(name)).Contains(name))];

        Assert.Empty(unknown);
    }

    private static GridFlag[] MissingIn(IEnumerable<StageData> stages)
    {
        // The layers are counted on the board that a game makes of the stage, not in the stage as
        // it was read.
        GameArea[] boards = [.. stages.Select(stage => new BoardGame(stage, 1, TestBoard.Settings).Area)];
        return [.. Layers.Where(layer => !boards.Any(board => board.PlayingStageData.Count(layer) > 0))];
    }
}
