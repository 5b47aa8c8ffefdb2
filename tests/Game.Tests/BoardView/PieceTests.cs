/*
 * Checks how single pieces move and look: swapping, falling, landing, being eaten, passing
 * portals, blinking, hinting and changing kind. A test shows a drawn or stored stage, starts one
 * event, stops the clock partway through it and measures the nodes, panels and clips of the blocks
 * concerned. The times come from the board's settings where they exist, so the tests follow a
 * change of pace. Many then run on to rest, where blocks and board must agree again.
 */
using System.Numerics;
using BoardBot;
using Engine.Motion;
using Engine.Ui;
using Game.Board;
using Game.BoardView;
using Game.Config;
using Game.Events;

namespace Game.Tests.BoardView;

public sealed class PieceTests : LiveBoard
{
    /// <summary>1,3D makes three in the lowest row; 0,0R makes nothing.</summary>
    private const string Small = """
        steps 20
        colors 5
        goal 500 Purple
        board
          ....
          ....
          ....
          ....
          ....
        pieces
          1234
          3452
          4523
          2145
          1312
        births top
        """;

    /// <summary>The first column is fed through the second, and that from the third. Each exit lies below a cell.</summary>
    private const string Portals = """
        steps 20
        colors 5
        goal 500 Purple
        board
          SS..
          ....
          .#..
          ....
          ....
          S = Stone6
        pieces
          ..34
          3452
          4.23
          2145
          1312
        birth 2,0 Normal
        birth 3,0 Normal
        portal 1,1 0,1
        portal 2,4 1,1
        """;

    /// <summary>
    /// The swap is accepted but makes no match, so the pieces turn back and moved ends in 0,0
    /// again. On the way the moved piece lies above the other.
    /// </summary>
    [Fact]
    public void InASwapOneSwellsAndOneShrinksAndARefusedOneGoesBack()
    {
        Show(Drawn(Small));
        GameBlock moved = At(0, 0);
        GameBlock other = At(1, 0);
        Swap("0,0R");
        // MoveTime is in milliseconds, so dividing by 2000 gives the middle of the move in
        // seconds, where the scales are furthest apart.
        Tick(Played.Area.Settings.MoveTime / 2000.0);

        // They may pass each other between two ticks.
        Assert.Equal(other.Node.Position.X, moved.Node.Position.X, tolerance: 12f);
        Assert.Equal(1.3, moved.Node.Scale.X, 0.05);
        Assert.Equal(0.7, other.Node.Scale.X, 0.05);
        Assert.True(moved.Depth > other.Depth);
        TickUntil(() => View.IsAtRest);
        Assert.Equal((moved, null), (At(0, 0), View.FindFault()));
    }

    [Fact]
    public void ALandingPieceIsSquashedWithItsFootOnTheFloor()
    {
        const float foot = 29;
        Show(Drawn(Small));
        GameBlock falling = At(0, 3);
        Swap("1,3D");
        TickUntil(() => falling.IsPlaying("DropDown"));
        Tick(0.06);

        Engine.Scenes.Node body = falling.Node.Find("Block")!;
        Assert.InRange(body.Scale.Y, 0.75, 0.9);
        // The body shrinks around its middle, so it has to sink for its foot to stay at -29. At a
        // scale of 0.8 the foot would be at -23.2, and the body must therefore be 5.8 lower.
        Assert.Equal(-foot, body.Position.Y - (foot * body.Scale.Y), 1.0);
    }

    /// <summary>
    /// The landing clip has squashed and moved the body when eating begins. The new clip must stop
    /// it and put the body back to zero, or the piece would burst out of place. The eat clip is
    /// then checked 20 ms before and 20 ms after EatTime.
    /// </summary>
    [Fact]
    public void EatingTakesOverFromLandingAtOnceAndEndsWithThePiece()
    {
        Show(Drawn(Small));
        GameBlock block = At(0, 0);
        block.EnableAndPlayAnim("DropDown");
        Tick(0.06);
        block.PlayEat("EatAnim");

        Assert.Equal((true, false, Vector3.Zero), (block.IsPlaying("EatAnim"), block.IsPlaying("DropDown"), block.Node.Find("Block")!.Position));
        Tick((Played.Area.Settings.EatTime / 1000.0) - 0.02);
        Assert.True(block.IsPlaying("EatAnim"));
        Tick(0.04);
        Assert.False(block.IsPlaying("EatAnim"));
    }

    [Fact]
    public void ANewPieceIsCutAtTheTopEdgeUntilItIsIn()
    {
        Show(Drawn(Small));
        Swap("1,3D");
        TickUntil(() => At(0, 0) is { Piece.CurState: BlockState.Moving });
        Panel panel = PanelOf(At(0, 0));

        // The board is centred on zero and has five rows of 68, so its top edge is at 2.5 times
        // 68, or 170. A new piece may not be seen above that.
        Assert.Equal((true, 2.5f * 68), (panel.Clip, panel.ClipCenter.Y + (panel.ClipSize.Y / 2)));
        Assert.False(PanelOf(At(0, 1)).Clip);
        // The cut ends when the piece has reached its cell; a clip left on would cost time and
        // could hide later movement.
        TickUntil(() => At(0, 0).Piece!.y_move == 0);
        Assert.False(panel.Clip);
    }

    [Fact]
    public void APortalCutsAtTheExitsOwnEdgeAndShowsTheRestAtTheEntrance()
    {
        Show(Drawn(Portals));
        GameBlock passing = At(1, 1);
        Assert.True(Played.Hammer(new Position(0, 3)));
        // The piece already belongs to column 0 but is still partly above its cell, so it must be
        // seen at both ends of the portal.
        TickUntil(() => passing.Piece is { x: 0, y_move: > -50 });

        // Half a cell above the middle of 0,1 is the exit's upper edge.
        float edge = View.Geometry.PlaceOf(new Position(0, 1)).Y + 34;
        Assert.Equal((true, edge), (PanelOf(passing).Clip, PanelOf(passing).ClipCenter.Y + (PanelOf(passing).ClipSize.Y / 2)));
        // The entrance is in the same row, so its panel cuts at the lower edge of that row, 68
        // below the upper one.
        Panel mirror = Assert.Single(View.CapsPool.AllBelow<Panel>(), panel => panel.Clip && panel.ClipCenter.Y - (panel.ClipSize.Y / 2) == edge - 68);
        Assert.Equal(passing.Picture, mirror.Node.Find<Sprite>("Body")!.Picture);
        // The copy is measured from the cell below the entrance. At a y_move of -68 it would lie
        // in the entrance itself, and at 0 it has sunk a whole cell, out of sight.
        Assert.Equal(View.Geometry.PlaceOf(new Position(1, 2)) - new Vector3(0, passing.Piece!.y_move, 0), mirror.Node.Find("Piece")!.Position);

        // The next one comes through both portals.
        TickUntil(() => View.IsAtRest);
        Assert.True(Played.Hammer(new Position(0, 3)));
        TickUntil(() => View.IsAtRest);
        Assert.Null(View.FindFault());
    }

    [Fact]
    public void APushMovesAPieceATenthOfItsSpeedAndNoPushIsNoSpring()
    {
        Show(Drawn(Small));
        Vector3 place = At(1, 1).Node.Position;
        // A push of nothing must not start a spring, or the view would not be at rest right after
        // it.
        At(2, 2).AddImpact(Vector2.Zero, 0);
        Assert.True(View.IsAtRest);

        At(1, 1).AddImpact(new Vector2(300, 0), delay: 10);
        Tick(0.26);
        // A push of 300 has moved the piece by 10 at 0.26 s, and 0.2 s later it is back in its
        // place.
        Assert.Equal(10, At(1, 1).Node.Position.X - place.X, 0.01);
        Tick(0.2);
        Assert.Equal((true, null), (View.IsAtRest, View.FindFault()));
    }

    [Fact]
    public void APieceKeepsItsOldLookUntilTheChangeArrives()
    {
        Show(Stage("mechanics/virus"));
        GameBlock[] blocks = [.. Enumerable.Range(0, 81).Select(i => View.Pieces.At(new Position(i % 9, i / 9))).OfType<GameBlock>()];
        var bot = new Bot();
        // Stops at the first piece that is a virus on the board but still looks normal. The check
        // inside keeps the loop from running on after the game has ended.
        while (!blocks.Any(block => block.Piece is { special: TSpecialBlock.Virus } && block.Face.Special == TSpecialBlock.Normal))
        {
            Assert.False(Played.IsOver, "every piece changed at once");
            bot.PlayTick(Played);
            Watch.Loop.Tick();
        }

        // While a change is on its way the picture differs from the board and FindFault says so;
        // it is therefore only a fair test at rest.
        Assert.NotNull(View.FindFault());
        TickUntil(() => View.IsAtRest);
        Assert.Null(View.FindFault());
    }

    /// <summary>
    /// The clock is read at 4.8, 5.2, 6.8, 7.4 and 11.4 seconds. The first hint comes between the
    /// first two and the glint between 6.8 and 7.4. Held stops the hint due at ten seconds but not
    /// the glint. Once it is released, the missed hint comes in the next tick, and a swap ends it
    /// without waiting for one.
    /// </summary>
    [Fact]
    public void AHintComesEveryFiveSecondsUnlessHeldAndAGlintAfterSeven()
    {
        Show(Drawn(Small));
        PieceHints hints = View.Get<PieceHints>();
        Tick(4.8);
        Assert.Equal(0, Hopping());
        Tick(0.4);
        Assert.InRange(Hopping(), 3, 5);

        hints.Held = true;
        Tick(1.6);
        Assert.Equal(0, Glinting());
        Tick(0.6);
        Assert.InRange(Glinting(), 1, 10);
        Tick(4);
        Assert.Equal(0, Hopping());
        hints.Held = false;
        Tick();
        Assert.InRange(Hopping(), 3, 5);
        Swap("0,0R");
        Assert.Equal(0, Hopping());

        int Hopping() => View.CapsPool.AllBelow<ClipPlayer>().Count(player => player.IsPlaying("Help"));

        int Glinting() => View.CapsPool.AllBelow<Sprite>().Count(sprite => sprite is { Node.Name: "AddColor", Alpha: > 0 });
    }

    [Fact]
    public void AReshuffleChangesThePlacesWhileAllAreInTheMiddle()
    {
        Show(Drawn(Small));
        GameBlock[] blocks = [At(0, 0), At(3, 4), At(1, 2)];
        Assert.True(Played.Reshuffle());
        Tick(Played.Area.Settings.ReshuffleOut / 1000.0);

        Assert.All(blocks, block => Assert.InRange(block.Node.Position.Length(), 0, 0.01));
        // One tick more in the middle, because the pieces get their new places here and must not
        // be seen to jump there.
        Tick();
        Assert.All(blocks, block => Assert.InRange(block.Node.Position.Length(), 0, 0.01));
        TickUntil(() => View.IsAtRest);
        Assert.Null(View.FindFault());
    }

    /// <summary>
    /// The count falls with the move, from 4 to 3, and with it the warning starts. StepsLeft below
    /// 20 shows that the move has been charged.
    /// </summary>
    [Fact]
    public void ATimeBombShowsItsCountAndThrobsFromThreeDown()
    {
        StageData stage = Drawn(Small);
        stage.TimeBombCountDown = 4;
        stage.SpecialBlock[new Position(3, 4).ToInt()] = TSpecialBlock.TimeBomb;
        Show(stage);
        GameBlock bomb = At(3, 4);
        Assert.Equal(("4", false), Seen());

        Swap("1,3D");
        TickUntil(() => Played.StepsLeft < 20);
        Assert.Equal(("3", true), Seen());

        (string, bool) Seen() => (bomb.Node.Find<Label>("HP")!.Text, bomb.Node.Find("BombWarning")!.Active);
    }

    [Fact]
    public void EveryVirusBlinksWithinEightSecondsAndOpensItsEyesAgain()
    {
        Show(Stage("gallery/pieces"));
        List<Sprite> eyes = View.CapsPool.AllBelow<Sprite>().FindAll(sprite => sprite is { Node.Name: "Eye", Running: true });
        HashSet<string> seen = [];
        // Eyes are read after every tick, because a blink is short and would be missed between
        // longer steps.
        for (int tick = 0; tick < 420; tick++)
        {
            Tick();
            seen.UnionWith(eyes.Select(eye => eye.Picture));
        }

        Assert.Superset(new HashSet<string> { "VirusEye3", "FissionVirusEye3", "SuperVirusEye3" }, seen);
        TickUntil(() => eyes.TrueForAll(eye => eye.Picture.EndsWith("Eye1", StringComparison.Ordinal)));
    }

    /// <summary>
    /// The festival is refreshed after the calendar and the player's progress have changed, since
    /// it works from both. The stage is then shown again so that the pieces get new pictures. Item2
    /// stays plain although the collection names two colours.
    /// </summary>
    [Fact]
    public void OnlyTheFirstCollectedColourLiesUnderSnow()
    {
        TestWeek.UseCollection("1 5 72 1/2 CollectionReward 14 0 icon");
        Show(Drawn(Small));
        Assert.Equal("Item1", At(0, 0).Picture);

        GameClock.Current.MoveCalendar(TimeSpan.FromDays(225));
        LocalUser.Current.StageAvailableCount = 15;
        FestivalManager.Instance!.christmasActivity!.RefreshActive();
        Show(Drawn(Small));
        Assert.Equal(("Item1_christmas", "Item2"), (At(0, 0).Picture, At(1, 0).Picture));
        Assert.Equal("Item1_christmas", BoardNames.CollectColorToIcon(TBlockColor.Purple, showJelly: false, stage: null));
    }

    /// <summary>
    /// The number matters only for some kinds: FissionVirus has eyes at 1 but not at 0. A colour of
    /// NotInUse gives Item7 even to a Bomb.
    /// </summary>
    [Theory]
    [InlineData(TSpecialBlock.Normal, TBlockColor.NotInUse, 0, "Item7", false)]
    [InlineData(TSpecialBlock.Bomb, TBlockColor.NotInUse, 0, "Item7", false)]
    [InlineData(TSpecialBlock.FissionVirus, TBlockColor.None, 0, "FissionVirus1", false)]
    [InlineData(TSpecialBlock.FissionVirus, TBlockColor.None, 1, "FissionVirus", true)]
    [InlineData(TSpecialBlock.Nut, TBlockColor.None, 2, "Item9", false)]
    public void AFaceHasItsPicture(TSpecialBlock special, TBlockColor color, int number, string picture, bool eyes)
    {
        var face = new PieceFace(special, color, number);
        Assert.Equal((picture, eyes), (face.Picture, face.HasEyes));
    }
}
