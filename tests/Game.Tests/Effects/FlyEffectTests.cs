/*
 * Checks flying pictures, particles and attachment animations started through Flights or an
 * EffectScope. A typical test starts an effect, steps the loop with Play, and then compares
 * positions, the callback tally in _calls and the number of effects still alive. Many waits stop
 * one tick of 0.02 s before or after an expected change, so timing is part of what is tested.
 * Pooled objects are also requested again, to see that they come back reset.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.OutOfReach;
using static Game.App.UIWindowManager;

namespace Game.Tests.Effects;

public sealed class FlyEffectTests : EffectScene
{
    private const EffectSprite Piece = EffectSprite.GameElemSprite;

    private static readonly Vector2 Low = new(100, -900);
    private static readonly Vector2 High = new(400, -100);
    /// <summary>
    /// Holds no goal: tests add one using a with expression, which works on a copy and leaves this
    /// shared value unchanged.
    /// </summary>
    private static readonly FlyAttractor Toss = new() { attractorAcc = 400, gravity = 100, startAttractWaitTime = 0.4f, startSpeed = new(-40, 40) };

    /// <summary>
    /// Tally of callbacks. Where two callbacks must be told apart one of them adds 100 instead of
    /// 1, so the sum shows which ran: 100 means only that one, 1 only the other.
    /// </summary>
    private int _calls;

    [Fact]
    public void EveryCurveWaitsUnseenLandsOnItsGoalAndCallsBackOnceWhenItSaidItWould()
    {
        // The added name matches no curve and must still fly without an error being logged.
        // Upper-casing the names below checks that lookup ignores case.
        foreach (string curve in Flights.Motions.Curves.Values.Where(curve => curve.UseMoving).Select(curve => curve.CurveName).Append("no such curve"))
        {
            _calls = 0;
            float time = Flights.AddFlyEffect(Piece, "Item1", curve.ToUpperInvariant(), Low, High, 0, 0.2f, Count);
            // Nine ticks fall just short of the 0.2 s delay, so nothing may be visible yet. The
            // tenth tick shows the picture at its start.
            Play(0.18);
            Assert.Empty(Shown<Sprite>(Flights.flyPanel));
            Play(0.02);
            Node picture = Assert.Single(Shown<Sprite>(Flights.flyPanel), sprite => sprite.Picture == "Item1").Node;
            AssertNear(new Vector3(Low, 0), Flights.flyPanel.ToLocal(picture.WorldPosition));

            // The returned time includes the delay, of which 0.2 s has been played. The rest is
            // rounded up to whole ticks less one, so the callback is due on the very next tick:
            // 0.55 s left becomes 28 ticks, and 27 are played here. Subtracting 1e-4 keeps a float
            // error such as 0.6000001 from costing an extra tick.
            Play((Math.Ceiling((time - 0.2 - 1e-4) * 50) / 50) - 0.02);
            // The curve name stands on both sides only so that a failure message tells which curve
            // broke.
            Assert.Equal((curve, 0), (curve, _calls));
            // The goal is checked on the parent, which carries the flight, because the picture
            // below it may have motion of its own.
            Node carrier = picture.Parent!;
            Play(0.02);
            Assert.Equal((curve, 1), (curve, _calls));
            AssertNear(new Vector3(High, 0), carrier.Position);

            Play(1.2);
            Assert.Equal((1, 0), (_calls, Flights.EffectCount));
        }

        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(false, Anchor.TopRight)]
    [InlineData(true, Anchor.TopRight)]
    [InlineData(true, Anchor.Left)]
    [InlineData(true, Anchor.Bottom)]
    public void AFlightFromAScaledBoardLandsOnItsObjectAfterAResize(bool attracted, Anchor side)
    {
        Node board = AddThing(Anchor.Center, 30, 0);
        board.Scale = new Vector3(0.6f, 0.6f, 1);
        Node goal = AddThing(side, 20, 20);
        var scope = new EffectScope(board);
        if (attracted)
        {
            scope.AddFlyEffectWithAttractor(Toss with { toTrans = goal }, "Item1", Vector2.Zero, Count);
        }
        else
        {
            scope.AddFlyEffect(Piece, "Item1", Vector2.Zero, goal, callback: Count);
        }

        Node flying = Assert.Single(board.Children);
        Play(0.3);
        // The resize comes in mid-flight and moves the side anchors. The goal is converted to
        // board space only after landing, so a flight that kept the position read at its start
        // would miss.
        Scene.Services.Screen.Resize(1280, 800);
        Play(2);

        Assert.Equal(1, _calls);
        AssertNear(board.ToLocal(goal.WorldPosition), flying.Position);
    }

    [Fact]
    public void APictureTurnsAlongItsWayOverItsShadowAndPlaysItsArrivalBeforeItCallsBack()
    {
        Flights.Motions.Curves["Dart"] = new FlyEffectAnimationParameter
        {
            FlyDuration = 0.4f,
            TurnsAlongWay = true,
            UseMovingScale = true,
            MovingScaleTo = new(2, 2, 1),
            ShadowImg = "ShadowSprite",
            ShadowOffSet = new(5, -9, 0),
            UseFinishedScale = true,
            FinishedScaleFrom = new(2, 2, 1),
            FinishedScaleTo = new(4, 4, 1),
            FinishedScaleDuration = 0.2f,
            UseFinishedAlpha = true,
            FinishedAlphaTo = 0,
            FinishedAlphaDuration = 0.2f,
            FinishedAlphaDely = 0.1f,
            UseFinishedRotation = true,
            FinishedRotationTo = new(0, 0, 40),
            FinishedRotationDuration = 0.2f,
        };
        // The callback waits for the longest arrival animation: 0.4 s of flight plus the fade's
        // 0.1 s delay and 0.2 s duration make 0.7 s.
        Assert.Equal(0.7f, Flights.AddFlyEffect(Piece, "Item1", "Dart", Low, Low + new Vector2(300, 0), callback: Count), 0.001f);
        FlyObj flying = Shown<FlyObj>(Flights.flyPanel)[0];
        Sprite sprite = flying.Sprite;
        Sprite shadow = flying.Shadow;

        Play(0.2);
        // Halfway through the flight the scale is midway from 1 to 2. Flying right turns the
        // picture by -90 degrees, while the shadow keeps its offset unturned.
        AssertNear(new(1.5f, -90, 1), Pose());
        Assert.Equal((true, new Vector3(5, -9, 0), sprite.Node.Scale, sprite.Width), (shadow.Node.Active, shadow.Node.Position, shadow.Node.Scale, shadow.Width));
        Play(0.3);
        // At 0.5 s the arrival is 0.1 s old: scale is halfway from 2 to 4, and half of the 40
        // degrees is added to -90. The fade is only about to start, so alpha is still 1.
        AssertNear(new(3, -70, 1), Pose());
        Play(0.1);
        // Scale and rotation are finished, while the fade is halfway through its own 0.2 s. The
        // callback must still wait for it.
        AssertNear(new(4, -50, 0.5f), Pose());
        Assert.Equal((false, 0), (shadow.Node.Active, _calls));
        Play(0.1);
        Assert.Equal(1, _calls);

        Flights.AddFlyEffect(Piece, "Item1", Low, High);
        // The same object comes back from the pool, so scale, angle and alpha left by the last
        // flight have to be reset.
        Assert.Same(flying, Shown<FlyObj>(Flights.flyPanel)[0]);
        AssertNear(new(1, 0, 1), Pose());

        // Folds the angle into -180 to 180, so that 270 and -90 compare as equal.
        Vector3 Pose() => new(sprite.Node.Scale.X, MathF.IEEERemainder(sprite.Node.Angle, 360), sprite.Alpha);
    }

    [Fact]
    public void AnEffectThatWasHandedOutIsNotTakenAwayUntilItIsGivenBack()
    {
        Node owner = AddThing(Anchor.Center, 0, 0);
        ParticleEffect effect = Flights.GetAPartile("EatEffect", owner)!;
        // Long enough for a one-shot effect to finish, yet this one stays below its owner until it
        // is handed back.
        Play(12);
        Assert.Equal([effect.Node], owner.Children);

        Flights.AddParticleToFreeList(effect);
        Assert.Empty(owner.Children);
    }

    [Fact]
    public void AnAttractorFlightDipsKeepsItsSpeedLimitAndArrivesAtTheHeightOfItsPoint()
    {
        Flights.AddFlyEffectWithAttractor(Toss with { attractor = High, startSpeed = new(-40, 0) }, "Item1", Low, Count);
        Node flying = Shown<FlyObj>(Flights.flyPanel)[0].Node;
        Play(0.4);
        // Attraction starts after 0.4 s. Until then gravity alone acts on the vertical speed,
        // which starts at 0, so the picture sinks first.
        Assert.True(flying.Position.Y < Low.Y);

        while (_calls == 0)
        {
            Vector3 before = flying.Position;
            Assert.True(before.Y <= High.Y);
            Play(0.02);
            // A step of 24 units per 0.02 s tick equals 1200 units per second; the extra 0.01
            // allows for rounding.
            Assert.InRange(Vector3.Distance(before, flying.Position), 0, 24.01f);
        }

        // Arrival is expected on the first tick that lifts the picture above the height of the
        // point, not exactly on the point.
        Assert.True(flying.Position.Y > High.Y);
    }

    [Theory]
    [InlineData(0.3f)]
    [InlineData(0)]
    public void AMovingObjectCarriesThePictureToItsGoal(float delay)
    {
        Node goal = AddThing(Anchor.Top, 100, -50);
        Vector3 landed = default;
        Sprite? item = null;
        // This curve flies an object of its own and puts the picture on the sprite named MoveItem
        // inside it. The lambda may use item before it is assigned below because the callback
        // comes only in a later tick. It stores the position at that moment, as the object is
        // destroyed afterwards.
        float time = Flights.AddFlyEffect(Piece, "Item1", "+1StepBubble_In", Low, goal, 0, delay, () => landed = item!.Node.WorldPosition);
        item = Flights.flyPanel.Find<Sprite>("MoveItem")!;
        Assert.Equal(("Item1", delay == 0), (item.Picture, item.Node.ActiveInTree));
        Play(time + 1);

        AssertNear(goal.WorldPosition, landed, 2);
        Assert.True(item.Destroyed);
    }

    [Fact]
    public void ClearingAScopeEndsAllOfItsOwnSilentlyAndNothingElse()
    {
        Node board = AddThing(Anchor.Center, 0, 0);
        Node target = AddThing(Anchor.Center, 0, 0);
        var scope = new EffectScope(board);
        scope.AddFlyEffect(Piece, "Item1", "CollectFruit", Low, High, callback: Count);
        scope.AddFlyPartileWithAttractor(Toss with { attractor = High }, "JellyDropEffect", Low, Count);
        scope.AddFlyPartile("EatColorFlyEffect", Low, High, 0.5f);
        scope.AddEffect("EatEffect", Low, delay: 0.5f);
        scope.AddTweenerAnim("GenSpecial", target, Count);
        // Started outside the scope, so this flight must survive the clearing and be the only one
        // to call back, giving exactly 100.
        Flights.AddFlyEffect(Piece, "Item1", Low, High, callback: () => _calls += 100);
        Play(0.1);
        // The scope has started five effects, yet its count of flying ones is 4. The target is
        // hidden while its attachment plays.
        Assert.Equal((true, 4, false), (scope.IsBusy, scope.GetFlyingEffectCount(), target.Active));

        scope.Clear();

        Assert.Equal((false, 1, true), (scope.IsBusy, Flights.EffectCount, target.Active));
        Assert.Empty(board.Children);
        Play(3);
        Assert.Equal(100, _calls);
    }

    [Fact]
    public void ACallbackMayThrowClearOrStartMoreWithoutHarmToOthers()
    {
        var scope = new EffectScope();
        Flights.AddFlyEffect(Piece, "Item1", Low, High, callback: () => throw new InvalidOperationException("on purpose"));
        // These flights share way and curve and so land in the same tick. Clearing the scope from
        // the second one's callback must still stop the third one's callback, although it is due
        // at that moment.
        scope.AddFlyEffect(Piece, "Item2", Low, High, callback: scope.Clear);
        scope.AddFlyEffect(Piece, "Item3", Low, High, callback: () => _calls += 100);
        Flights.AddFlyEffect(Piece, "Item4", Low, High, callback: () => Flights.AddFlyEffect(Piece, "Item5", Low, High, callback: Count));
        Play(2);

        Assert.Equal((1, 0), (_calls, Flights.EffectCount));
        Assert.Contains("on purpose", Assert.Single(Errors), StringComparison.Ordinal);
        // If the clearing had returned an object to the pool twice, two of these flights would
        // share it and fewer than six would show.
        for (int i = 0; i < 6; i++)
        {
            Flights.AddFlyEffect(Piece, "Item1", Low, High);
        }

        Assert.Equal(6, Shown<FlyObj>(Flights.flyPanel).Count);
    }

    [Theory]
    [InlineData("", false, "default没有勾选任何位移动画!")]
    [InlineData("", true, "default没有挂载任何位移动画资源!")]
    [InlineData("Effects/EatEffect", true, "EatEffect找不到 MoveItem!")]
    public void ARequestThatFailsKeepsNothingAndNeverCallsBack(string movingObj, bool use, string message)
    {
        // Requests that name no curve use this one, so changing it in place makes the next flight
        // fail.
        FlyEffectAnimationParameter curve = Flights.GetFlyEffectParameters("default")!;
        curve.UseMoving = false;
        curve.UseMovingObj = use;
        curve.MovingObj = movingObj;
        Node target = AddThing(Anchor.Center, 0, 0);

        Assert.Equal(message, Assert.Throws<InvalidOperationException>(() => Flights.AddFlyEffect(Piece, "Item1", Low, High, callback: Count)).Message);
        Assert.Equal("not found attach anim Nope", Assert.Throws<ArgumentException>(() => Flights.AddTweenerAnim("Nope", target, Count)).Message);
        Flights.Motions.Curves.Remove("default");
        // A missing default curve is reported by the return value -1, whereas a badly set up curve
        // throws.
        Assert.Equal(-1, Flights.AddFlyEffect(Piece, "Item1", Low, High, callback: Count));
        Play(1);

        Assert.Equal((0, 0, 1, true), (_calls, Flights.EffectCount, Flights.flyPanel.Children.Count, target.Active));
    }

    [Fact]
    public void AnEffectWaitsPlaysAndComesBackAsItsTemplateMadeIt()
    {
        ParticleEffect first = Flights.AddEffect("EatEffect", Low, delay: 0.5f, Rgba.Parse("#ff0000"), scale: 2, angle: 90, depth: 7)!;
        Play(0.48);
        // A delayed effect counts as busy while its particles have not started.
        Assert.True(first.HasStopped && Flights.IsBusy);
        Play(0.1);
        Assert.False(first.HasStopped);
        Play(1);
        Assert.Equal(0, Flights.EffectCount);

        Assert.Same(first, Flights.AddPartile("EatEffect", null, 3, 4, null));
        // Colour, depth, scale and angle from the first use must be gone. This call counts y
        // downwards, so 4 becomes -4.
        Assert.Equal((Rgba.White, 0, Vector3.One, 0f, new Vector3(3, -4, 0)), (first.Color, first.Depth, first.Node.Scale, first.Node.Angle, first.Node.Position));
        Assert.Null(Flights.AddEffect("", Low));
    }

    [Fact]
    public void EveryAttachmentAndEffectComesToRestAndLeavesNothingBehind()
    {
        Node board = AddThing(Anchor.Center, 0, 0);
        Node target = board.AddChild("Target").Add<Sprite>().Node;
        var scope = new EffectScope(board);
        foreach (string attachment in Flights.Motions.Attachments.Keys)
        {
            scope.AddTweenerAnim(attachment, target, Count);
        }

        // The assertion also does the work: it starts each effect that the folder lists.
        Assert.All(ResourceManager.Singleton.NamesIn("Effects"), name => Assert.NotNull(scope.AddEffect(name, target)));
        Play(8);
        Assert.Equal((Flights.Motions.Attachments.Count, false, true), (_calls, scope.IsBusy, target.Active));

        // Looping effects don't count as busy and are still below the board, so only clearing
        // removes them.
        scope.Clear();
        Assert.Equal([target], board.Children);
    }

    [Theory]
    [InlineData("FlightTrail")]
    [InlineData("Swapready")]
    public void ALoopKeepsNobodyWaitingAndEndsWithItsParent(string effect)
    {
        Node piece = AddThing(Anchor.Center, 0, 0);
        Flights.AddEffect(effect, Vector2.Zero, parent: piece);
        Play(12);
        Assert.Equal((false, 1), (Flights.IsBusy, Flights.EffectCount));

        // Hiding the parent ends the loop on the next tick, without a call to clear it.
        piece.Active = false;
        Play(0.02);

        Assert.Empty(piece.Children);
    }

    [Fact]
    public void ACopyStandsInForItsTargetAndAPictureLeavesItHidden()
    {
        Node target = AddThing(Anchor.Center, 50, 0);
        target.Scale = new Vector3(2, 2, 1);
        // Adds 1 only if the target is visible again by the time of the callback, so the order of
        // these two steps is tested.
        var wish = new AnimParameter { effectName = "ShowTimeBox", scaleFrom = new(0.5f, 0.5f, 1), callback = () => _calls += target.Active ? 1 : 100 };
        Node copy = Flights.AddTweenerAnim(wish, target)!;
        // The start scale multiplies the target's own: 2 * 0.5 = 1.
        Assert.Equal((false, true, Vector3.One), (target.Active, copy.Active, copy.Scale));
        Play(1);
        Assert.Equal((1, true), (_calls, copy.Destroyed));

        copy = Flights.AddTweenerAnim("TimeStageNpc", target)!;
        // The copy starts 420 units to the left of the target, which stands at 50.
        AssertNear(new Vector3(-370, 0, 0), copy.Position);
        Play(1);

        // Shows a picture in the overlay window in place of a copy. Unlike the calls above, it
        // leaves the target hidden when it ends.
        Flights.AddTweenerImgAnim(EffectSprite.UISingleSpriteOnUI, "HeartFull", "HeartShake", target, 0, Count);
        AssertNear(target.WorldPosition, Shown<FlyObj>(Flights.overlayWindow)[0].Node.WorldPosition);
        Play(1);
        Assert.Equal((2, false), (_calls, target.Active));
    }

    [Fact]
    public void ATargetIsShownAgainAlsoWhenTheSecondOfTwoAttachmentsIsCutShort()
    {
        Node target = AddThing(Anchor.Center, 0, 0);
        Flights.AddTweenerAnim("ShowTimeBox", target);
        Play(0.3);
        // The target is already hidden by the first attachment here. If the second took that for
        // its normal state, cutting it short would leave the target hidden for good.
        Flights.AddTweenerAnim("ShowTimeBox", target);
        Play(0.2);
        Assert.False(target.Active);

        Flights.ClearOn(target);

        Assert.True(target.Active);
    }

    [Fact]
    public void OfTwoCurvesThatDifferOnlyInCaseTheFirstStaysAndTheLogSaysSo()
    {
        Node all = Scene.Create("Curves");
        var first = new FlyEffectAnimationParameter { CurveName = "Default" };
        all.Add(first);
        all.AddChild("Second").Add(new FlyEffectAnimationParameter { CurveName = "default" });

        Assert.Same(first, new NamedMotions(all).Curves["DEFAULT"]);
        Assert.StartsWith("物件 CurvesManager/AnimationCurves 中有重复的动画配置! default", Assert.Single(Errors), StringComparison.Ordinal);
    }

    [Fact]
    public void ASecondClipOnOnePlayerIsIgnored()
    {
        var player = AddThing(Anchor.Center, 0, 0).Add<ClipPlayer>();
        player.AddClip(NamedClips.Get("PopIn"));
        EffectAnimationManager.PlayAnim(player, "PopIn", Count);
        // The player is still busy, so this call is dropped together with its callback. Once the
        // clip has ended, the same call works again.
        EffectAnimationManager.PlayAnim(player, "PopIn", () => _calls += 100);
        Play(0.1);
        Assert.Equal(0, _calls);
        Play(1);
        EffectAnimationManager.PlayAnim(player, "PopIn", Count);
        Play(1);

        Assert.Equal(2, _calls);
    }

    [Fact]
    public void NothingIsAllocatedWhileThingsFly()
    {
        Node goal = AddThing(Anchor.Top, 0, -80);
        // A duration of 500 keeps the effects alive through the measurement, and the two seconds
        // played before it absorb what starting them allocates.
        Flights.AddFlyEffect(Piece, "Item1", "CollectFruit", Low, goal, duration: 500);
        Flights.AddFlyPartile("EatColorFlyEffect", Low, goal, 500);
        Flights.AddEffect("FlightTrail", goal);
        Flights.AddTweenerAnim(new AnimParameter { effectName = "GenSpecial", duration = 500 }, goal);
        Cameras.AddForcusEffect(goal, 250, 250, 0.1f);
        Play(2);

        Assert.Equal(0, Garbage.Of(() => Play(0.2)));
        // Proves that the effects were still running while measured. The camera focus is not part
        // of this count.
        Assert.Equal(4, Flights.EffectCount);
    }

    /// <summary>
    /// The angle is that of the way from the first point to the second, counted counterclockwise
    /// from straight up. From (1, 0) to the origin the way leads left, which is 90; from (-1, 0) it
    /// leads right, which is 270. Two equal points have no direction and give 90.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 90)]
    [InlineData(-1, 0, 270)]
    [InlineData(0, -1, 0)]
    [InlineData(0, 1, 180)]
    [InlineData(0, 0, 90)]
    public void TheAngleOfAWay(float x, float y, float angle) => Assert.Equal(angle, FlyEffectManager.angle_360(new(x, y, 0), Vector3.Zero), 0.001f);

    private void Count() => _calls++;
}
