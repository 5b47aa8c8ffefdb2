/*
 * Checks the components that move nodes without input from game logic: scrolling layers and
 * clouds, a light, a picture that follows the pointer, and chains of tweens. Each test hangs
 * components on nodes made by AddThing, lets time run with Play and then reads positions and
 * sizes. The durations given to Play add up, so changing one shifts the expectations after it.
 */
using System.Numerics;
using Engine.Device;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.BoardView;
using Game.OutOfReach;
using static Game.App.UIWindowManager;

namespace Game.Tests.Effects;

public sealed class MoverTests : EffectScene
{
    [Fact]
    public void LayersAndCloudsComeInAgainAndALightIgnoresItsParentsScale()
    {
        Node layer = AddThing(Anchor.Center, -505, 7), cloud = AddThing(Anchor.Center, 34.99f, 0), far = AddThing(Anchor.Center, 0, 0);
        layer.Add(new LayerMovement { speed = -2, SceneMoveSpeed = 250 });
        cloud.Add<CloudMovement>();
        far.Scale = new Vector3(0.1f);
        Node light = far.AddChild("Light").Add<LightMover>().Node;
        Play(0.02);

        AssertNear(new Vector3(505, 7, 0), layer.Position);
        Assert.Equal(-35, cloud.Position.X);
        AssertNear(new Vector3(0.2f), light.WorldPosition);
    }

    [Fact]
    public void ThePointerStandsInForTilt()
    {
        Node thing = AddThing(Anchor.Center, 0, 0);
        FlyObj.Dress(thing.Get<Sprite>()!, "Item1", new Vector2(100));
        // The sprite grows by the distance it may travel: 100 + 2 * 50 = 200 wide and 100 + 40 +
        // 10 = 150 high.
        thing.Add(new MoveWithGravity { Width = 50, Up = 40, Down = 10 });
        Play(1);
        Assert.Equal((Vector3.Zero, 200f, 150f), (thing.Position, thing.Get<Sprite>()!.Width, thing.Get<Sprite>()!.Height));

        Hand.Add(new InputEvent(InputKind.Move) { Position = new Vector2(640, 0) });
        Play(2);
        AssertNear(new Vector3(-50, -10, 0), thing.Position);
    }

    [Fact]
    public void AReplayStartsItsChainInTurnButNeverAnEntryAtZero()
    {
        Node[] links = [.. Enumerable.Range(0, 3).Select(_ => AddThing(Anchor.Center, 0, 0))];
        var replay = new ReplayTweener();
        foreach ((Node link, float gap) in links.Zip([0, 0.5f, 0.3f]))
        {
            link.Active = false;
            link.Add(new TweenPosition { To = new Vector3(100, 0, 0), Duration = 0.2f });
            link.Add<ReplayTweener>();
            replay.Anims.Add(new ReplayLink { Anim = link, Duration = gap });
        }

        AddThing(Anchor.Center, 0, 0).Add(replay);
        // The gaps add up: the second link starts at 0.5 s and the third at 0.8 s, so at 0.76 s
        // just the second is active. The first has a gap of 0 and stays off.
        Play(0.76);
        Assert.Equal([false, true, false], links.Select(link => link.Active));
        Play(0.4);
        Assert.Equal([0f, 100, 100], links.Select(link => link.Position.X));

        // Enabling it again restarts the count. After 0.6 s the second link is about 0.1 s into
        // its 0.2 s tween, near 50 of 100.
        replay.Enabled = false;
        replay.Enabled = true;
        Play(0.6);
        Assert.InRange(links[1].Position.X, 20, 60);
    }
}
