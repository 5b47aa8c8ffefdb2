/*
 * Checks that obstacles and the pieces they change look right at the right moment. The board
 * decides an outcome at once, while its picture waits for something to fly, crack or climb, so a
 * piece or cell may lag behind the board for a while. The tests catch that lag, through Behind or
 * by comparing a cell's look with the stage data, and then tick until the picture has caught up.
 * Most end with FindFault, which must be null at rest.
 */
using BoardBot;
using Engine.Scenes;
using Engine.Ui;
using Game.Board;
using Game.BoardView;

namespace Game.Tests.BoardView;

public sealed class ObstacleTests : SmallBoard
{
    /// <summary>
    /// The effects are listed in the order of the hits: one hammer on the middle for each name, and
    /// the next only after that effect has been seen. Stone3 thus needs three hits and goes through
    /// three different effects. The fault check at the end shows that nothing of the obstacle is
    /// left in the picture.
    /// </summary>
    [Theory]
    [InlineData("Stone3", "Green", "StoneStrapEffect StoneChipEffect StoneEffect")]
    [InlineData("Jelly Cage", "Green", "CageEffect JellyEffect")]
    [InlineData("Chocolate", "Green", "ChocolateEffect")]
    [InlineData("Flower(1,2,3)", "Green", "PetalEffect PetalEffect FlowerEffect")]
    [InlineData("JetBottle(6)", "Green", "BottleFizzEffect BottleFizzEffect BottlePopEffect")]
    [InlineData("FishBirth(1)", "Green", "FishGoneEffect")]
    [InlineData("GenerateCap", "Syrup Green", "SyrupCrackEffect SyrupBreakEffect")]
    [InlineData("GenerateCap", "Virus Green", "VirusCureEffect")]
    [InlineData("GenerateCap", "WenXiang Green", "WenXiangEatEffect")]
    [InlineData("GenerateCap", "Bee Green", "MilkPotbrokenEffect")]
    [InlineData("GenerateCap", "RandomBox Green", "RandomBoxEffect")]
    [InlineData("GenerateCap", "ColorBubble Green", "BubbleEffect")]
    public void EachHitIsAnsweredInTheObstaclesOwnMaterial(string layers, string piece, string effects)
    {
        Show(Small(layers, piece));
        foreach (string effect in effects.Split(' '))
        {
            Hammer(Middle);
            TickUntil(() => Seen(effect).Count > 0);
        }

        TickUntil(() => View.IsAtRest);
        Assert.Null(View.FindFault());
        Assert.Empty(Errors);
    }

    /// <summary>
    /// From the first hit on, the first number of the bottle's picture stays 6. The second counts
    /// the hits, 1 to 3, and only falls back to 0 when the jets have landed, so 3 is still seen
    /// while they fly.
    /// </summary>
    [Fact]
    public void APieceKeepsItsColourUntilTheJetLandsAndTheBottleStaysCyan()
    {
        Show(Small("JetBottle(5)"));
        Hammer(Middle);
        Tick();
        Assert.Equal("Bottle6_1", Cells[Middle].Shown.Bottle);
        Hammer(Middle);
        Hammer(Middle);
        TickUntil(() => Behind().Count > 0);
        // The board has already recoloured this piece, but it still has its old face.
        GameBlock target = Behind()[0];
        Assert.Equal("Bottle6_3", Cells[Middle].Shown.Bottle);

        AssertChangesWhenReached(target, "Item5");
        Assert.Equal("Bottle6_0", Cells[Middle].Shown.Bottle);
    }

    /// <summary>
    /// While the leap is in the air no piece on the board may look like a virus: the old one has
    /// left its cell and the new one must wait for the landing.
    /// </summary>
    [Theory]
    [InlineData("Virus")]
    [InlineData("FissionVirus")]
    [InlineData("SuperVirus")]
    public void APieceStaysWhatItWasUntilTheVirusLands(string kind)
    {
        Show(Small(piece: $"{kind} Green"));
        Swap(Move);
        TickUntil(() => Flying($"{kind}Leap").Count > 0);

        Assert.DoesNotContain(Blocks(), block => GameUitil.IsVirus(block.Face.Special));
        AssertChangesWhenReached(Behind().Single(), $"{kind}Leap");
    }

    [Fact]
    public void AFlameAndThePieceInItsWayPassEachOther()
    {
        Show(Stage("mechanics/flame"));
        GameBlock flame = At(1, 5);
        var bot = new Bot();
        // The bot plays until the flame gets a shift, which is the distance between where it is
        // seen and its cell.
        while (flame.Shift == default)
        {
            Assert.False(Played.IsOver);
            bot.PlayTick(Played);
            Watch.Loop.Tick();
        }

        // The board has it higher already, but it is seen where it was, and never leaps.
        Position cell = flame.Piece!.Cell;
        GameBlock passed = At(cell.x, cell.y + 1);
        // Heights grow upwards while cell numbers grow downwards. The flame's cell is above the
        // other piece's, yet it is still drawn almost a whole cell below it.
        Assert.True(flame.Node.Position.Y < passed.Node.Position.Y - 60);
        float height = flame.Node.Position.Y;
        TickUntil(() =>
        {
            // In each tick the flame may rise by at most 10 and never sink, so a jump to its new
            // cell fails here.
            Assert.InRange(flame.Node.Position.Y - height, 0, 10);
            height = flame.Node.Position.Y;
            return flame.Shift == default;
        });
        Assert.Equal((View.Geometry.PlaceOf(cell), default), (flame.Node.Position, passed.Shift));
    }

    [Fact]
    public void ATorchBurnsOnceAFlameHasReachedIt()
    {
        Show(Stage("mechanics/flame"));
        Assert.Equal(("TorchOff", "TorchOff"), Torches());
        var bot = new Bot();
        while (Seen("TorchLightEffect").Count == 0)
        {
            Assert.False(Played.IsOver);
            bot.PlayTick(Played);
            Watch.Loop.Tick();
        }

        (string, string) lit = Torches();
        // Exactly one of the two torches burns, and which one depends on the bot's play. That
        // result is kept and must still hold when the view has come to rest.
        Assert.True(lit is ("TorchOn", "TorchOff") or ("TorchOff", "TorchOn"));
        TickUntil(() => View.IsAtRest);
        Assert.Equal((lit, null), (Torches(), View.FindFault()));

        (string, string) Torches() => Seen("TorchExit") is [var left, var right] ? (TopOf(left), TopOf(right)) : default;

        // A torch has several sprites; the running one with the greatest depth is the one on top.
        static string TopOf(Node torch) => torch.AllBelow<Sprite>().Where(sprite => sprite.Running).MaxBy(sprite => sprite.Depth)!.Picture;
    }

    [Fact]
    public void ThePieceIsSeenUntilTheChocolateHasCoveredIt()
    {
        Show(Small("ChocolateMachine"));
        Swap(Move);
        TickUntil(() => Played.Area.PlayingStageData.Count(GridFlag.Chocolate) > 0);
        // Single also proves that the machine has thrown just one chocolate, onto a direct
        // neighbour of the middle.
        Position cell = GameUitil.Around.Select(side => Middle.GoTo(side)).Single(near => Played.Area.PlayingStageData.CheckFlag(near, GridFlag.Chocolate));

        // The board counts the chocolate already, but the cell must not show it and the pieces
        // stay in sight.
        Assert.Null(Cells[cell].Shown.Blocker);
        Assert.Contains(View.GridPanel.AllBelow<Sprite>(), sprite => sprite.Running && sprite.Picture.StartsWith("Item", StringComparison.Ordinal));
        TickUntil(() => View.IsAtRest);
        Assert.Equal(("SelfGrowBlock", null), (Cells[cell].Shown.Blocker, View.FindFault()));
    }

    [Fact]
    public void AChestLosesItsLockWhenTheKeyArrives()
    {
        var chest = new Position(4, 0);
        StageData stage = Small(piece: "Key Green");
        // A chest needs both the flag and its number of locks, so both are set before Show.
        stage.AddFlag(chest, GridFlag.TreasureBox);
        stage.TreasureBoxes[chest.ToInt()] = 2;
        Show(stage);
        Hammer(Middle);
        TickUntil(() => Flying("Key2").Count > 0);
        // The key is still on its way, so the chest keeps its second lock until the hit effect
        // appears.
        Assert.Equal("Box2", Cells[chest].Shown.Blocker);

        TickUntil(() => Seen("ChestHitEffect").Count > 0);
        Assert.Equal("Box1", Cells[chest].Shown.Blocker);
    }

    /// <summary>
    /// The board lowers the chest's hp as the key sets off, so this is the moment to look at where
    /// it starts. Its picture must be within half a cell of 2,0, its own cell, and not at the
    /// rainbow's.
    /// </summary>
    [Fact]
    public void AKeyThatARainbowConvertsFliesFromItsOwnCell()
    {
        Position key = new(2, 0);
        Position chest = new(5, 0);
        StageData stage = Stage("pairs/line-rainbow");
        stage.SpecialBlock[key.ToInt()] = TSpecialBlock.Key;
        stage.ColorArray[key.ToInt()] = (int)TBlockColor.Blue;
        stage.AddFlag(chest, GridFlag.TreasureBox);
        stage.TreasureBoxes[chest.ToInt()] = 2;
        Show(stage);
        Swap("3,4R");
        TickUntil(() => Played.Area.GetGridData(chest).hp < 2);

        Assert.InRange((Assert.Single(Flying("Key3")).Node.WorldPosition - View.GetTransPos(key)).Length(), 0, BoardGeometry.BLOCKWIDTHHALF);
    }

    [Fact]
    public void ATimeBombThatHasRunOutExplodesWhenAskedAndIsGone()
    {
        Show(Small(piece: "TimeBomb 1 Green"));
        Swap(Move);
        TickUntil(() => Played.IsOver && View.IsAtRest);

        // The explosion is no part of the game's end: it starts only with this call, once the game
        // is over and the view at rest.
        Assert.Equal(2, View.Get<TimeBombShow>().PlayTimeBombBombedAnimation());
        TickUntil(() => Seen("TimeBombFinalExplode").Count > 0);
        TickUntil(() => View.IsAtRest);
        // The board still holds the bomb, so its block remains and is only hidden, which FindFault
        // must accept.
        Assert.False(Assert.Single(Blocks(), block => block.Piece!.special == TSpecialBlock.TimeBomb).Visible);
        Assert.Null(View.FindFault());
    }

    /// <summary>
    /// Goes through the 5 by 5 board row by row; OfType drops the cells without a piece.
    /// </summary>
    private IEnumerable<GameBlock> Blocks() => Enumerable.Range(0, 25).Select(i => View.Pieces.At(new Position(i % 5, i / 5))).OfType<GameBlock>();

    /// <summary>The pieces that don't look yet like what the board has made of them.</summary>
    private List<GameBlock> Behind() => [.. Blocks().Where(block => block.Face != PieceFace.Of(block.Piece!))];

    private List<Sprite> Flying(string picture) => View.EffectPanel.AllBelow<Sprite>().FindAll(sprite => sprite.Running && sprite.Picture == picture);

    /// <summary>
    /// Waits for the target to change its face and then requires that the flying picture had come
    /// within half a cell of it.
    /// </summary>
    private void AssertChangesWhenReached(GameBlock target, string flying)
    {
        PieceFace before = target.Face;
        float distance = float.MaxValue;
        TickUntil(() =>
        {
            // Append carries the smallest distance so far along, so there is a value even in the
            // tick in which the flying picture vanishes. If nothing ever flew, it stays at
            // MaxValue and the check fails.
            distance = Flying(flying).Select(sprite => (sprite.Node.WorldPosition - target.Node.WorldPosition).Length()).Append(distance).Min();
            return target.Face != before;
        });

        Assert.InRange(distance, 0, BoardGeometry.BLOCKWIDTHHALF);
    }
}
