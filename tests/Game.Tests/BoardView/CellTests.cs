/*
 * Checks how the layers of a board's cells are drawn: coats, blockers, doors, rims, flashes,
 * portals, belts and ropes. A test describes a small stage in text, shows it as a live game, and
 * then reads either the look that the middle cell reports or the sprites found by name. Tests of
 * change go on to swap or hammer and tick until the view is at rest. FindFault then compares the
 * picture with the board, and null means that they agree.
 */
using System.Numerics;
using Engine.Ui;
using Game.Board;
using Game.BoardView;
using Game.Config;

namespace Game.Tests.BoardView;

public sealed class CellTests : SmallBoard
{
    /// <summary>
    /// Six cells in a closed loop, since 1,2 leads back to 1,1. Four of them are corners and two,
    /// 2,1 and 2,2, are straight.
    /// </summary>
    private const string Ring = "belt 1,1 2,1 3,1 3,2 2,2 1,2";

    /// <summary>
    /// Whole looks are compared, so a layer that also sets something outside its own members fails
    /// too. Goals and pieces take part: the same Jelly is Syrup1 under a Syrup goal and Honey under
    /// a Bee goal, and a Cage takes its picture from the piece in it. A box of 9 shows Box5.
    /// </summary>
    [Fact]
    public void EachLayerHasItsLook()
    {
        (StageData Stage, CellLook Look)[] cases =
        [
            (Small("JellyDouble Stone4"), new() { Coat = "JellyDouble", Blocker = "Stone4" }),
            (Small("Jelly", more: "goal 3 Syrup"), new() { Coat = "Syrup1" }),
            (Small("Jelly", more: "goal 3 Bee"), new() { Coat = "Honey" }),
            (Small("Cage", "TimeBomb 7 Yellow"), new() { Blocker = "TimebombCage4" }),
            (Small("Cage", "Virus Green"), new() { Blocker = "Cage0" }),
            (Small("TreasureBox(9)"), new() { Blocker = "Box5" }),
            (Small("JetBottle(5)"), new() { Bottle = "Bottle5_0" }),
            (Small("Flower(5,0,3)"), new() { Petals = ("Flower5", "FlowerEmpty2", "Flower3") }),
            (Small("FishBirth(3)"), new() { Coat = "FishBirth", FishLeft = 3 }),
            (Small("RoundDoor(1,1,2)"), new() { Door = DoorLook.AboutToClose }),
            (Small("RoundDoor(0,1,2)"), new() { Door = DoorLook.Closed }),
            (Small("ChocolateMachine"), new() { HasMachine = true }),
            (Small(more: "block 2,2 2"), new() { BigGridLife = 8 }),
        ];

        Assert.All(cases, one =>
        {
            Show(one.Stage);
            Assert.Equal(one.Look, Cells[Middle].Shown);
        });
        // This reads the last case, which is still on the board, so the big block has to stay
        // last. Named at 2,2, it is drawn around 3,3.
        Assert.Equal(View.Geometry.PlaceOf(new Position(3, 3)), Seen("BigGrid2")[0].Position);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// With both layers in one cell the stone may be at most nine tenths as wide as the jelly. The
    /// lower bound of 1 rejects a stone without width, and Single rejects a picture that is missing
    /// or drawn twice.
    /// </summary>
    [Fact]
    public void AStoneLeavesTheRimOfItsJellyInSight()
    {
        Show(Small("Jelly Stone"));
        float WidthOf(string picture) => View.GridPanel.AllBelow<Sprite>().Single(sprite => sprite.Picture == picture).Width;

        Assert.InRange(WidthOf("Stone"), 1, WidthOf("Jelly") * 0.9f);
    }

    /// <summary>
    /// The flag's own name serves as the layer's text, so a layer added to CellLayers.All is tested
    /// without a change here. BigBlock needs a block line as well. A look equal to default would
    /// mean that the cell shows nothing for its layer.
    /// </summary>
    [Fact]
    public void NoLayerIsInvisibleAndEachGoalHasItsCard()
    {
        // Exits and torches never change, so they are no part of the look.
        Assert.All(CellLayers.All.Where(layer => (layer.Flag & (GridFlag.FruitExit | GridFlag.Torch)) == 0), layer =>
        {
            Show(Small($"{layer.Flag}", more: layer.Flag == GridFlag.BigBlock ? "block 2,2 0" : ""));
            Assert.NotEqual(default, Cells[Middle].Shown);
        });
        Assert.All(CellLayers.All.Where(layer => layer.Goal != TBlockColor.None), layer => Assert.NotEmpty(BoardNames.PictureOfGoal(layer.Goal, stage: null)));
    }

    /// <summary>
    /// The skin has to be loaded before Show, because the look is made from the content in force
    /// then. Here the machine is an ordinary Blocker picture and HasMachine stays false, yet a move
    /// must still bring the boil effect and end without a fault.
    /// </summary>
    [Fact]
    public void InLarkspireTheMachineIsAStillPictureThatThrowsAllTheSame()
    {
        GameEnviroment.Load(ConfigFiles.ContentFolder, SkinName.Larkspire);
        Show(Small("ChocolateMachine"));
        Assert.Equal(new CellLook { Blocker = "CreamMaker-5" }, Cells[Middle].Shown);

        Swap(Move);
        TickUntil(() => Seen("ChocolateBoilEffect").Count > 0);
        TickUntil(() => View.IsAtRest);
        Assert.Null(View.FindFault());
    }

    /// <summary>
    /// The sprite is changed behind the view's back, while the board still has Stone2. This shows
    /// that FindFault looks at what is drawn and names the cell, which gives the null checks in
    /// other tests their worth.
    /// </summary>
    [Fact]
    public void ACellThatShowsSomethingElseIsFound()
    {
        Show(Small("Stone2"));
        View.GridPanel.AllBelow<Sprite>().Single(sprite => sprite.Picture == "Stone2").Picture = "Stone";

        Assert.Contains("the cell 2,2", View.FindFault());
    }

    /// <summary>
    /// Positions outside the board are used on purpose, as the rim is placed on the cells next to
    /// it. Name[5..] cuts off "Angle" and leaves the number of the picture.
    /// </summary>
    [Fact]
    public void TheRimRunsAroundTheBoardAndItsHoles()
    {
        StageData stage = Small();
        stage.GridData[Middle] = GridFlag.None;
        Show(stage);

        string[] AnglesAt(int x, int y) => [.. Seen("Angle").Where(angle => angle.Position == View.Geometry.PlaceOf(new Position(x, y))).Select(angle => angle.Name[5..])];

        Assert.Equal(["13", "16", "14", "15"], AnglesAt(2, 2));
        Assert.Equal(["11", "12"], AnglesAt(-1, 0));
        Assert.Equal(["9", "8"], AnglesAt(4, 5));
        Assert.Equal(["4"], AnglesAt(5, -1));
        // A board of 5 by 5 has 20 outer neighbours with two angles each, 4 outer corners with one
        // each, and 4 angles in the hole: 48.
        Assert.Equal((20 * 2) + 4 + 4, Seen("Angle").Count);
    }

    /// <summary>
    /// One jelly in the corner is few enough to pulse, so its Tip climbs to 1 while the middle,
    /// which has none, stays at 0. Once the syrup has spread more jelly, the spark must be gone
    /// within a tick.
    /// </summary>
    [Fact]
    public void TheLastJellyPulsesUntilThereIsMoreAgain()
    {
        var corner = new Position(4, 0);
        StageData stage = Small(piece: "Syrup Green", more: "spread Syrup JellyDouble cross 0");
        stage.AddFlag(corner, GridFlag.Jelly);
        // The jelly was added by hand, so the counts are taken again before the game starts from
        // them.
        stage.RefreshCounts();
        Show(stage);
        TickUntil(() => Cells[corner].Tip == 1);
        Assert.Equal(0, Cells[Middle].Tip);

        // Syrup takes two hits: the first cracks it and the second breaks it and spreads the
        // jelly.
        Hammer(Middle);
        Hammer(Middle);
        TickUntil(() => Played.Area.PlayingStageData.JellyCount > 3);
        Tick();

        Assert.DoesNotContain(View.GridPanel.AllBelow<Sprite>(), sprite => sprite.Picture.EndsWith("Spark", StringComparison.Ordinal) && sprite.Alpha > 0);
    }

    /// <summary>
    /// The delay is 100 ms, so nothing shows at 0.08 s. At 0.6 s the flash has faded to 0.35, and
    /// by 1.1 s the view is at rest. The middle has JellyDouble and stays dark. The cells 9,0 and
    /// 7,7 lie outside the board and must be passed over without an error.
    /// </summary>
    [Fact]
    public void AFlashWaitsFadesAndSparesDoubleJelly()
    {
        Show(Small("JellyDouble"));
        var cell = new Position(0, 0);
        foreach (Position flashed in (Position[])[cell, Middle, new(9, 0), new(7, 7)])
        {
            View.Get<CellLights>().AddGridFlash(flashed, 100);
        }

        Tick(0.08);
        Assert.Equal(0, Cells[cell].Flash);
        Tick(0.52);
        Assert.Equal(0.35, Cells[cell].Flash, 0.01);
        Assert.Equal(0, Cells[Middle].Flash);
        Tick(0.5);
        Assert.True(View.IsAtRest);
        Assert.Null(View.FindFault());
    }

    /// <summary>
    /// The angle follows the way out, counted against the clock: right 0, up 90, left 180, down
    /// 270. An end that is no neighbour, such as 6,2 or 7,7, is left out, and the other end alone
    /// gives the direction. A corner has 0 for a way out downwards and 90 to the right, and is
    /// flipped when the belt turns left, as from 3,2 to 2,3.
    /// </summary>
    [Theory]
    [InlineData(1, 2, 3, 2, false, 0, false)]
    [InlineData(2, 3, 2, 1, false, 90, false)]
    [InlineData(1, 2, 2, 3, true, 0, false)]
    [InlineData(3, 2, 2, 3, true, 0, true)]
    [InlineData(2, 3, 3, 2, true, 90, false)]
    [InlineData(2, 1, 3, 2, true, 90, true)]
    [InlineData(6, 2, 2, 3, false, 270, false)]
    [InlineData(3, 2, 7, 7, false, 180, false)]
    [InlineData(3, 2, 3, 2, false, 0, false)]
    public void ABeltIsTurnedTheWayItRuns(int fromX, int fromY, int toX, int toY, bool corner, float angle, bool flipped)
    {
        var piece = BeltPiece.Between(new Position(fromX, fromY), Middle, new Position(toX, toY));

        // Adding 360 before the remainder makes -90 and 270 compare as the same turn.
        Assert.Equal((corner, angle, flipped), (piece.IsCorner, (piece.Angle + 360) % 360, piece.IsFlipped));
    }

    [Fact]
    public void EveryLinkIsDrawnWhateverTheOthersAre()
    {
        StageData stage = Small(more: $"portal 2,2 4,0\nportal 4,4 2,2\n{Ring}\nbelt 2,3 3,3 4,3");
        // A link with flag 2 is put in front of the real portals. It gets no portal picture itself
        // and must not keep those after it from being drawn.
        var loose = new Portal(new Position(0, 0), new Position(1, 0), flag: 2);
        stage.TransporterFromMap.Insert(0, loose.from.ToInt(), loose);
        stage.TransporterToMap.Add(loose.to.ToInt(), loose);
        Show(stage);

        Assert.Equal((2, 2), (Seen("PortalStart").Count, Seen("PortalEnd").Count));
        // The straight pieces are two of the ring and three of the open belt; the four corners are
        // the ring's.
        Assert.Equal((5, 4), (Seen("Transporter1_").Count, Seen("Transporter2_").Count));
        // Only the open belt has ends, at 2,3 and 4,3, so the ring adds no side pieces.
        Assert.Equal(["TransporterSideLeft_2_3", "TransporterSideRight_4_3"], Seen("TransporterSide").Select(end => end.Name));
    }

    /// <summary>
    /// Starts and ends are compared in the order in which they are found, so the first start must
    /// have the colour of the first end. Distinct then rules out that both portals share one
    /// colour.
    /// </summary>
    [Fact]
    public void BothEndsOfAPortalHaveAColourThatNoOtherHas()
    {
        Show(Small(more: "portal 2,2 4,0\nportal 4,4 2,2"));

        string[] ColorsOf(string end) => [.. Seen(end).Select(portal => $"{portal.Find<Sprite>("Swirl/Rim")!.Color}")];

        Assert.Equal(ColorsOf("PortalStart"), ColorsOf("PortalEnd"));
        Assert.Distinct(ColorsOf("PortalStart"));
    }

    /// <summary>
    /// One sprite is held throughout and its picture noted after every tick. The resting picture is
    /// among the ten, since it is added once more in the tick that finds the view at rest.
    /// </summary>
    [Fact]
    public void ABeltRunsOnlyWhileItCarries()
    {
        Show(Small(more: Ring));
        Sprite belt = Seen("Transporter1_2_1")[0].Get<Sprite>()!;
        string resting = belt.Picture;
        HashSet<string> frames = [];

        Swap(Move);
        TickUntil(() =>
        {
            frames.Add(belt.Picture);
            return View.IsAtRest;
        });

        Assert.Equal((10, resting), (frames.Count, belt.Picture));
    }

    [Fact]
    public void AGameLeavesNothingInTheCellsAndItsRopesAreDrawnAgain()
    {
        // Counted before the first game, this is the number to which Clear has to return.
        int CellObjects() => All(View.GridPanel).Concat(All(View.GameZonePanel)).Count();
        int empty = CellObjects();
        StageData stage = Small("Jelly Flower", more: $"rope 3,3 Up Right\nportal 0,4 4,0\n{Ring}");
        // The second round shows the same stage again, to prove that Clear has left the ropes
        // ready to be drawn anew and nothing from the first game behind.
        for (int game = 0; game < 2; game++)
        {
            Show(stage);
            Vector3 cell = View.Geometry.PlaceOf(new Position(3, 3));
            // Ropes lie on the edges of their cell, 34 from its middle: the upper one unturned,
            // the right one turned by 90 degrees.
            Assert.Equal([(cell + new Vector3(0, 34, 0), 0), (cell + new Vector3(34, 0, 0), 90)], Seen("Rope").Select(rope => (rope.Position, (int)MathF.Round(rope.Angle))));

            View.Clear();
            Assert.Equal(empty, CellObjects());
        }
    }
}
