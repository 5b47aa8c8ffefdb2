/*
 * Checks the show around a move: lights, flights to the goals, score numbers, preloaded effects,
 * camera shake, pushes and sounds. Most tests play a stored stage whose swap sets off a known
 * combination, and count what is seen while the board ticks. Those about sound replace
 * GlobalVars.Sounds with a player on a recording device, so names and volumes can be compared as
 * lists. One test needs no view and listens to the game directly.
 */
using System.Globalization;
using System.Numerics;
using Engine.Motion;
using Engine.Sound;
using Engine.Ui;
using Game.App;
using Game.Board;
using Game.BoardView;
using Game.Config;

namespace Game.Tests.BoardView;

public sealed class ShowTests : LiveBoard
{
    private const string Row = """
        steps 9
        colors 6
        goal 9 Red

        board
          .......##
          .........
          .........

        pieces
          1i23a24##
          245635612
          562234561
          i = WenXiang Blue
          a = EatLineDir1 Red

        births top
        """;

    /// <summary>
    /// The line at 4,0 runs three cells left to the incense at 1,0 and two cells right to 6,0, the
    /// last cell before the holes.
    /// </summary>
    [Fact]
    public void TheLightOfALineEndsWhereTheLineDoesAndIsAtEachPieceWhenThatBursts()
    {
        var heard = new Lines();
        var game = new BoardGame(Drawn(Row), seed: 1, CapsConfig.Instance.BoardSettings, listener: heard);
        game.Start();
        game.Tick();
        Assert.True(game.Hammer(new Position(4, 0)));

        // Incense stops it on the left, and the board ends on the right.
        Assert.Equal([new Position(1, 0), new Position(6, 0)], heard.Fired.Select(line => line.To));
        // Hammer reports the lines before it returns, so CurTime is still the moment of firing and
        // the light's travel time can be compared with the wait until the piece bursts.
        Assert.All(heard.Fired, line => Assert.Equal(game.Area.GetBlock(line.To)!.EatStartTime - game.Area.CurTime, line.Arrival));
    }

    [Theory]
    [InlineData(SkinName.Tinselbay)]
    [InlineData(SkinName.Marbletwist)]
    public void AllThatCountsLandsOnceAndNotAllAtOnce(SkinName edition)
    {
        GameEnviroment.Load(ConfigFiles.ContentFolder, edition);
        Show(Stage("pairs/rainbow-rainbow"));
        List<(int Slot, long Tick)> landings = [];
        // The host is replaced after Show and before the swap, so that no landing of this game is
        // missed.
        View.Host = View.Host with { GoalLanded = slot => landings.Add((slot, Played.Ticks)) };
        Swap("3,4R");
        TickUntil(() => View.IsAtRest);

        Assert.True(landings.Count > 25);
        // The landings in each goal slot must add up to what the board has counted: none lost and
        // none flown twice.
        Assert.Equal(Played.Area.PlayingStageData.CollectCount, Enumerable.Range(0, StageData.GoalSlots).Select(slot => landings.Count(one => one.Slot == slot)));
        // Groups by slot and tick together: at most four pictures may land on one goal in the same
        // tick.
        Assert.InRange(landings.CountBy(one => one).Max(together => together.Value), 1, 4);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AVirusFliesToItsGoalOnlyWhenItHasBurst()
    {
        Show(Stage("mechanics/virus"));
        Swap("3,3R");
        // Stops at the first picture on its way to a goal. No virus on the board may still be
        // bursting then, or it would be seen twice.
        TickUntil(() => FlyEffectManager.Singleton.flyPanel.AllBelow<FlyObj>().Any(static picture => picture.Running));
        foreach (Position cell in Played.Area.Range)
        {
            Assert.False(Played.Area.GetBlock(cell) is { special: TSpecialBlock.Virus } virus && virus.IsEating());
        }
    }

    [Fact]
    public void AWholeBoardScoresInAHandfulOfNumbersThatAddUp()
    {
        Show(Stage("pairs/rainbow-rainbow"));
        Swap("3,4R");
        HashSet<Label> seen = [];
        int sum = 0;
        int most = 0;
        TickUntil(() =>
        {
            Label[] shown = [.. View.NumberPanel.AllBelow<Label>().Where(label => label.Running)];
            // A label's number is added only in the tick in which it appears, not for as long as
            // it stays.
            sum += shown.Where(label => !seen.Contains(label)).Sum(label => int.Parse(label.Text, CultureInfo.InvariantCulture));
            // Only the labels shown now are remembered, so a label that is used again after it has
            // gone counts as a new number.
            seen = [.. shown];
            most = Math.Max(most, shown.Length);
            return View.IsAtRest;
        });

        Assert.Equal(Played.Score, sum);
        Assert.InRange(most, 3, 12);
    }

    /// <summary>
    /// While a Giant light is there the numbers are held back, and that wait runs in every tick.
    /// The first Tick takes in the new points and may allocate; the second only waits and must not.
    /// </summary>
    [Fact]
    public void ScoresWaitWithoutMakingGarbage()
    {
        Show(Stage("pairs/rainbow-rainbow"));
        Swap("3,4R");
        TickUntil(() => View.Effects.Lights.Any(light => light is Giant));
        ScoreNumbers scores = View.Get<ScoreNumbers>();
        scores.PointsEarned(100, new Position(4, 4));
        scores.Tick();

        long before = GC.GetAllocatedBytesForCurrentThread();
        scores.Tick();
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    /// <summary>
    /// A stage without the obstacle has none of its effect on the shelf, and preloading the
    /// obstacle's stage adds it. The common effect stays at 61 both times, so a second preload tops
    /// up the shelf and does not double it.
    /// </summary>
    [Theory]
    [InlineData("mechanics/jelly", "JellyEffect")]
    [InlineData("mechanics/bee", "MilkPotbrokenEffect")]
    [InlineData("mechanics/chocolate", "ChocolateEffect")]
    [InlineData("mechanics/stone", "StoneEffect")]
    [InlineData("mechanics/incense", "WenXiangEatEffect")]
    public void AStageHasTheEffectsOfItsOwnObstaclesMadeAhead(string stage, string effect)
    {
        Show(Stage("help/match"));
        StageEffects.Preload(Played.Area);
        Assert.Equal((61, 0), (Shelved("EatEffect"), Shelved(effect)));

        Show(Stage(stage));
        StageEffects.Preload(Played.Area);
        Assert.Equal((61, true), (Shelved("EatEffect"), Shelved(effect) > 0));
        Assert.Empty(Errors);

        int Shelved(string name) => Watch.Scene.Root.Find("EffectShelf")!.Children.Count(copy => copy.Name == name);
    }

    [Fact]
    public void WhatASpecialTakesShowsItsPointsBeforeTheScoreCountsThem()
    {
        Show(Stage("pairs/line-line"));
        Swap("3,4R");
        Tick(0.6);

        int shown = View.NumberPanel.AllBelow<Label>().Where(label => label.Running).Sum(label => int.Parse(label.Text, CultureInfo.InvariantCulture));
        // The numbers must be at least eight pieces ahead of the score, which only counts a piece
        // later.
        Assert.InRange(shown - Played.Score, 8 * ScorePoints.EatPiece, int.MaxValue);
    }

    /// <summary>
    /// The shake needs both the host's consent and rich effects; the dimming comes in any case.
    /// Both switches are set before the swap that starts the combination.
    /// </summary>
    [Theory]
    [InlineData(true, true, true)]
    [InlineData(true, false, false)]
    [InlineData(false, true, false)]
    public void ACombinationDimsTheBoardAndShakesThePictureOnlyWhereItMay(bool hostAllows, bool rich, bool shakes)
    {
        Show(Stage("pairs/bomb-bomb"));
        View.Host = View.Host with { CameraEffects = hostAllows };
        GameEnviroment.Instance.UseShaderEffects = rich;
        Swap("3,4R");
        Tick(0.4);

        Assert.Equal(shakes, CameraEffectManager.Singleton.IsBusy);
        Assert.Contains(View.Effects.Lights, light => light is Dimming);
    }

    /// <summary>
    /// The push weakens with distance: 5 to the right for the direct neighbour, 1 to 5 downwards
    /// two cells away, and nothing at three. The middle itself has no direction to be pushed in and
    /// stays.
    /// </summary>
    [Fact]
    public void AnExplosionPushesItsNeighboursButNotItsMiddleAndAllComeBack()
    {
        Show(Stage("specials/match"));
        View.Effects.BombExplodeEffect(new Position(4, 4), 1, 1, needFlash: false);
        Tick(0.26);

        Assert.Equal(Vector3.Zero, Shift(4, 4));
        Assert.Equal(5, Shift(5, 4).X, tolerance: 0.1);
        Assert.InRange(Shift(4, 6).Y, -5, -1);
        Assert.Equal(Vector3.Zero, Shift(7, 4));
        Tick(0.4);
        Assert.True(View.IsAtRest);
        Assert.Null(View.FindFault());

        Vector3 Shift(int x, int y) => At(x, y).Node.Position - View.Geometry.PlaceOf(new Position(x, y));
    }

    /// <summary>
    /// The particle hangs below the block's own node, so it moves with the piece. It must be gone
    /// once the piece is, or the next piece to use that node would wear it.
    /// </summary>
    [Fact]
    public void AParticleOnAPieceIsInItsMiddleAndGoesWithIt()
    {
        Show(Stage("specials/match"));
        var cell = new Position(7, 6);
        GameBlock block = At(7, 6);
        View.Effects.AddBlockParticleEffect("FlightTrail", "", cell);

        Assert.Equal(View.GetTransPos(cell), Assert.Single(block.Node.AllBelow<ParticleEffect>()).Node.WorldPosition);
        Played.Hammer(cell);
        Tick(0.4);
        Assert.Empty(block.Node.AllBelow<ParticleEffect>());
    }

    [Fact]
    public void ASpecialThatFallsAsSoonAsItIsBornFinishesItsLeap()
    {
        Show(Stage("mechanics/colors"));
        Swap("3,3R");
        TickUntil(() => At(3, 3) is { Face.Special: TSpecialBlock.Rainbow });
        // The block is taken as soon as it looks like a rainbow, because it falls right after and
        // 3,3 then holds another.
        GameBlock born = At(3, 3);

        TickUntil(() => born.Piece!.y_move < 0);

        Assert.True(born.IsPlaying("GenSpecial"));
    }

    [Fact]
    public void TheSignOfTheBoosterForMorePointsStaysAsLongAsItsGame()
    {
        // View.Show is called directly here, as the Show helper passes no booster. The second game
        // goes through the helper and must not inherit the sign.
        View.Show(new BoardGame(Stage("specials/match"), seed: 1, CapsConfig.Instance.BoardSettings, new PlayerValues { PreGameItems = [PreGameItem.ExtraScore] }));
        Tick(1);
        Assert.Single(Watch.Scene.Root.AllBelow<Sprite>(), IsSign);

        Show(Stage("specials/match"));
        Tick(1);
        Assert.DoesNotContain(Watch.Scene.Root.AllBelow<Sprite>(), IsSign);

        static bool IsSign(Sprite sprite) => sprite is { Running: true, Picture: "ItemPreGame_AddBomb" };
    }

    /// <summary>
    /// The hole at 8,0 has no piece to hang anything on, so both requests are dropped and the view
    /// stays at rest. As the target of a flight, however, the hole is allowed.
    /// </summary>
    [Fact]
    public void RequestsForCellsCallBackAndThoseForAnEmptyCellDoNothing()
    {
        Show(Drawn(Row));
        var cell = new Position(2, 2);
        var hole = new Position(8, 0);
        List<string> called = [];
        View.Effects.AddBlockTweenerAnim("Item1", "SpecialFlyBomb", hole);
        View.Effects.AddBlockParticleEffect("EatEffect", "", hole);
        Assert.True(View.IsAtRest);

        View.Effects.AddBlockTweenerAnim("GenSpecial", cell, () => called.Add("attachment"));
        float time = View.Effects.AddFlyTweenerAnim("Item1", "FlyBomb1", cell, hole, () => called.Add("flight"));
        // The flight tells how long it takes, and both callbacks must have come shortly after
        // that, each once and the shorter attachment first.
        Tick(time + 0.04);

        Assert.Equal(["attachment", "flight"], called);
    }

    /// <summary>
    /// A block can be used again for another piece, so seeing it again is no mistake in itself. The
    /// ID tells the two apart: it must differ from the one noted before the item was used.
    /// </summary>
    [Fact]
    public void APieceThatTheColorItemHasDrawnInIsNotSeenAgain()
    {
        Show(Stage("specials/match"));
        GameBlock block = At(3, 4);
        int id = block.ID;
        Played.EatColor(block.Piece!.color);
        TickUntil(() => !block.Visible);
        TickUntil(() => block.Visible || block.Piece is null);

        Assert.True(block.Piece is null || block.ID != id);
    }

    /// <summary>
    /// A fresh game for each colour. Pieces are hidden while their pictures fly over the screen,
    /// and those that survive, behind a cage for instance, must be shown again; FindFault would
    /// report one that stays hidden.
    /// </summary>
    [Theory]
    [InlineData("cage")]
    [InlineData("random-box")]
    [InlineData("fish")]
    [InlineData("treasure-box")]
    public void WhatLivesThroughTheColorItemIsSeenAgain(string stage)
    {
        for (TBlockColor color = TBlockColor.Purple; color <= TBlockColor.Red; color++)
        {
            Show(Stage($"mechanics/{stage}"));
            Assert.True(Played.EatColor(color));
            Tick(0.4);
            Assert.True(View.Effects.OverScreen.GetFlyingEffectCount() > 0);
            Tick(0.4);
            TickUntil(() => View.IsAtRest);
            Assert.Null(View.FindFault());
        }
    }

    /// <summary>
    /// Four sounds fall into each tick, so the forty last ten ticks. Only four of them may reach
    /// the speaker, or none with sound effects off.
    /// </summary>
    [Theory]
    [InlineData(true, 4)]
    [InlineData(false, 0)]
    public void FortyEqualSoundsAreHeardAsAFewThatGetSofter(bool soundsOn, int heard)
    {
        var speaker = new Speaker();
        GlobalVars.Sounds = new SoundPlayer(speaker, Watch.Scene.Clock, "") { UseSFX = soundsOn };
        var sounds = new BoardSounds(Watch.Scene.Clock);
        for (int i = 0; i < 40; i++)
        {
            sounds.Play("CreateBombLineX");
            if (i % 4 == 3)
            {
                Watch.Loop.Tick();
            }
        }

        Assert.Equal(heard, speaker.Volumes.Count);
        // Distinct makes this strict: two equal volumes would shorten the left side, so each sound
        // must be softer than the one before.
        Assert.Equal(speaker.Volumes.Distinct().OrderDescending(), speaker.Volumes);
    }

    /// <summary>
    /// Thirteen plays in short distance climb from the plain name to 10 and then swing between 9
    /// and 10. The pause of 50 ticks after the thirteenth lets the row end, so the last play starts
    /// at the bottom again.
    /// </summary>
    [Fact]
    public void ARowThatLeadsUpToSomethingClimbsAndTrillsAtTheTop()
    {
        var speaker = new Speaker();
        GlobalVars.Sounds = new SoundPlayer(speaker, Watch.Scene.Clock, "");
        var sounds = new BoardSounds(Watch.Scene.Clock);
        foreach (int pause in Enumerable.Repeat(4, 12).Append(50).Append(0))
        {
            sounds.Play("GameEndScore");
            for (int i = 0; i < pause; i++)
            {
                Watch.Loop.Tick();
            }
        }

        string[] steps = ["", "2", "3", "4", "5", "6", "7", "8", "9", "10", "9", "10", "9", ""];
        Assert.Equal(steps.Select(static step => $"GameEndScore{step}"), speaker.Names);
        Assert.All(speaker.Volumes, static volume => Assert.Equal(1, volume));
    }

    /// <summary>
    /// A combo of 1 makes no sound and begins a new chain. Then 2 gives Combo1, 3 follows after 0.1
    /// s and counts as the same step, and 4 gives Combo2. The next 1 starts over, so the 2 after it
    /// is Combo1 again.
    /// </summary>
    [Fact]
    public void AChainClimbsOneStepForMatchesThatComeTogetherAndBeginsAnewWithEachMove()
    {
        Show(Stage("specials/match"));
        var speaker = new Speaker();
        GlobalVars.Sounds = new SoundPlayer(speaker, Watch.Scene.Clock, "");
        foreach ((int combo, double pause) in ((int, double)[])[(1, 0.4), (2, 0.1), (3, 0.4), (4, 0.4), (1, 0), (2, 0)])
        {
            View.Get<ChainSounds>().ComboGrew(combo);
            Tick(pause);
        }

        Assert.Equal(["Combo1", "Combo2", "Combo1"], speaker.Names);
    }

    private sealed class Lines : SilentListener
    {
        public List<(Position To, int Arrival)> Fired { get; } = [];

        /// <summary>
        /// The arrival is the delay plus one interval for each cell travelled. Only x is measured,
        /// because the line in Row runs sideways.
        /// </summary>
        public override void LineFired(Position from, Position to, int delay, int interval) => Fired.Add((to, delay + (interval * Math.Abs(to.x - from.x))));
    }

    /// <summary>
    /// A sound device that plays nothing and notes the names and volumes in the order in which they
    /// come.
    /// </summary>
    private sealed class Speaker : ISoundDevice
    {
        public List<string> Names { get; } = [];

        public List<float> Volumes { get; } = [];

        /// <summary>
        /// One voice is enough however many are asked for, and the file name without its extension
        /// becomes the recorded name.
        /// </summary>
        public IReadOnlyList<IVoice> LoadEffect(string file, int voices) => [new Voice(this, Path.GetFileNameWithoutExtension(file))];

        public IVoice? LoadMusic(string file) => null;

        public void Dispose()
        {
        }

        private sealed class Voice(Speaker speaker, string name) : IVoice
        {
            /// <summary>
            /// Notes each setting of the volume, not each play, so the length of Volumes counts
            /// sounds only as long as the player sets it once per sound.
            /// </summary>
            public float Volume { set => speaker.Volumes.Add(value); }

            public void Play() => speaker.Names.Add(name);

            public void Stop()
            {
            }

            public void Pause()
            {
            }

            public void Resume()
            {
            }

            public void Dispose()
            {
            }
        }
    }
}
