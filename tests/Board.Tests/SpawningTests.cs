/*
 * Tests which births at a spawning point become specials under a drop rule. Area builds an empty
 * board of three columns whose first birth point may give a plain piece or the special under test.
 * Births asks that point several times and draws the answers, * for a special. It stores specials
 * further down the column, so they go on counting as pieces on the board, and drops plain ones.
 * Tests then change steps, counters or cells and ask again.
 */
using Game.Board;

namespace Board.Tests;

public class SpawningTests
{
    private static readonly Position Cell = new(0, 0);

    [Fact]
    public void MinimumAndStartNumberAreFloorsAllGameLong()
    {
        GameArea area = Area(new SpecialEditorDropConfig { minCount = 1, initNum = 2 }, TSpecialBlock.EatLineDir0);

        // The greater floor holds, not the sum: two are born, where 1 + 2 would give three. They
        // are stored at rows 1 and 2, and freeing those cells brings both births back.
        Assert.Equal("**.", Births(area, 3));
        area.MakeBlockFree(new Position(0, 1));
        area.MakeBlockFree(new Position(0, 2));
        Assert.Equal("**.", Births(area, 3));
    }

    [Fact]
    public void AWindowOpensAfterItsStepsAndLetsSoManyIn()
    {
        GameArea area = Area(new SpecialEditorDropConfig { dropSpace = 5, spaceCount = 2, maxCount = 3 }, TSpecialBlock.EatLineDir0);

        Assert.Equal("...", Births(area, 3));
        area.Playing.StepLimit -= 5;
        // Five steps are gone, so the first window lets its two in and then shuts.
        Assert.Equal("**..", Births(area, 4));
        area.Playing.StepLimit -= 4;
        Assert.Equal(".", Births(area, 1));
        area.AddStep(10);
        area.Playing.StepLimit--;
        // The limit goes 30, 25, 21, 31, 30. Ten steps have been played although the limit is back
        // at its start, so the second window is open. With two on the board, a maximum of 3 leaves
        // room for one.
        Assert.Equal("*.", Births(area, 2));
    }

    /// <summary>
    /// The floor of 4 is still unmet at the second and fourth birth, so the plain pieces there come
    /// from the ban on two in a row.
    /// </summary>
    [Fact]
    public void AnObstacleIsNeverBornTwiceInARow() => Assert.Equal("*.*.", Births(Area(new SpecialEditorDropConfig { minCount = 4 }, TSpecialBlock.ColorBubble), 4));

    [Fact]
    public void ATieWaitsForDestroyedPiecesAndForFewerOnTheBoard()
    {
        var rule = new SpecialEditorDropConfig { minCount = 9 };
        rule.relation[TBlockColor.Red] = new RelationConfig(destoryCount: 2, leftCount: 0);
        rule.relation[TBlockColor.Jelly] = new RelationConfig(destoryCount: 0, leftCount: 3);
        GameArea area = Area(rule, TSpecialBlock.Bomb);
        area.Counters.GetGameCounter(TBlockColor.Jelly).currentCount = 3;

        area.Counters.AddDestroyed(TBlockColor.Red, 2);
        Assert.Equal(".", Births(area, 1));
        area.Counters.AddDestroyed(TBlockColor.Red, 1);
        // Three red are enough, as the last check shows, so it is the jelly that holds the birth
        // back: 3 on the board isn't fewer than 3.
        Assert.Equal(".", Births(area, 1));
        area.Counters.GetGameCounter(TBlockColor.Jelly).currentCount = 2;
        // The floor of 9 is far from met, yet a second special needs the tie to be met anew.
        Assert.Equal("*.", Births(area, 2));
    }

    [Fact]
    public void ANutThatItsTieRefusesIsNotCounted()
    {
        var rule = new SpecialEditorDropConfig { minCount = 3 };
        rule.relation[TBlockColor.Red] = new RelationConfig(destoryCount: 1, leftCount: 0);
        GameArea area = Area(rule, TSpecialBlock.Nut, (TBlockColor.Nut1, 2), (TBlockColor.Nut2, 1));

        // If these six refused births used up the goals, no nuts would be left for the loop below.
        Assert.Equal("......", Births(area, 6));
        string kinds = "";
        for (int i = 0; i < 5; i++)
        {
            area.Counters.AddDestroyed(TBlockColor.Red, 2);
            area.MakeBlockFree(Cell);
            area.Spawning.CreateBlock(Cell, 0, avoidLine: true);
            LogicBlock piece = area.GetBlock(Cell)!;
            kinds += piece.special == TSpecialBlock.Nut ? piece.nutIndex.ToString() : ".";
            // Nut1 fills goal slot 0 and Nut2 slot 1, so the slot is one less than the index.
            Assert.Equal(piece.nutIndex - 1, piece.CollectIndex);
            area.MoveBlock(Cell, new Position(1, i));
        }

        // Sorted, since the kinds may come in any order. Five births bring just the three nuts
        // that the goals ask for.
        Assert.Equal("112", string.Concat(kinds.Replace(".", "").Order()));
    }

    [Fact]
    public void KeysComeOnlyWhileABoxIsShut()
    {
        GameArea area = Area(new SpecialEditorDropConfig { minCount = 2 }, TSpecialBlock.Key);

        Assert.Equal("..", Births(area, 2));
        area.Playing.AddFlag(new Position(2, 2), GridFlag.TreasureBox);
        Assert.Equal("*.*.", Births(area, 4));
    }

    private static GameArea Area(SpecialEditorDropConfig rule, TSpecialBlock special, params (TBlockColor Kind, int Count)[] goals)
    {
        StageData stage = TestBoard.Stage("...\n...\n...\n...\n...\n...\n...\n...\n...", stepLimit: 30);
        stage.LoadedStageNum = 500;
        stage.SpecialDrops[special] = rule;
        stage.ExtendBirths[0] = [TSpecialBlock.Normal, special];
        // A goal without nuts for tests that name none; the loop below overwrites slot 0
        // otherwise.
        stage.CollectColors[0] = TBlockColor.ColorBomb;
        stage.CollectCount[0] = 9;
        foreach ((int slot, (TBlockColor kind, int count)) in goals.Index())
        {
            stage.CollectColors[slot] = kind;
            stage.CollectCount[slot] = count;
        }

        return TestBoard.Area(stage);
    }

    /// <summary>Asks so often at the birth point, and keeps what is born: * for the special.</summary>
    private static string Births(GameArea area, int count)
    {
        string births = "";
        for (int i = 0; i < count; i++)
        {
            // Throws away a plain piece from the last round. A special has been moved away by
            // then, unless the column was full.
            area.MakeBlockFree(Cell);
            area.Spawning.CreateBlock(Cell, 0, avoidLine: false);
            bool isSpecial = area.GetBlock(Cell)!.special != TSpecialBlock.Normal;
            births += isSpecial ? "*" : ".";
            for (int y = 1; isSpecial && y < GameArea.BlockCountY; y++)
            {
                if (area.GetBlock(0, y) is null)
                {
                    area.MoveBlock(Cell, new Position(0, y));
                    break;
                }
            }
        }

        return births;
    }
}
