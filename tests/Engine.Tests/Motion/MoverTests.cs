/*
 * Puts shakes, floating, turning, picture frames and a cascade on nodes and checks the result
 * after counted ticks. xUnit builds the class anew for each test, so the constructor supplies a
 * fresh scene with a node at (5, 5, 0). Times are in seconds and a tick lasts 0.02 s, from which
 * the tick counts follow.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;

namespace Engine.Tests.Motion;

public sealed class MoverTests
{
    private readonly TestScene _test = new();
    private readonly Node _node;

    public MoverTests()
    {
        _node = _test.Root.AddChild("Thing");
        _node.Position = new Vector3(5, 5, 0);
    }

    [Fact]
    public void AShakeJoltsAsOftenAsAskedAndLeavesItsObjectWhereOthersPutIt()
    {
        var shaker = _node.Add<UIShaker>();
        shaker.AddAShake(1, 0.5f, 10);
        shaker.AddAShake(100, 5, 10);
        var heights = new List<float>();
        // Ten jolts a second hold each height for five ticks, so 24 ticks give five groups, the
        // last one short. The node is moved while the shake has it off its place, and the 24 steps
        // must survive: 5 + 24 = 29.
        for (int i = 0; i < 24; i++)
        {
            _test.Tick();
            _node.Position += new Vector3(1, 0, 0);
            heights.Add(_node.Position.Y - 5);
        }

        Assert.Equal([-20f, 20, -20, 20, -20], heights.Chunk(5).Select(five => Assert.Single(five.Distinct())));
        _test.Tick(2);
        Assert.Equal(new Vector3(29, 5, 0), _node.Position);
    }

    [Fact]
    public void FloatingAndTurningGoOnForEverAroundTheSamePlace()
    {
        _node.Add<Spinner>().Speed = 90;
        var floater = _node.Add<Floater>();
        floater.Period = 2;
        float lowest = float.MaxValue;
        float highest = float.MinValue;
        for (int i = 0; i < 5000; i++)
        {
            _test.Tick();
            lowest = MathF.Min(lowest, _node.Position.Y);
            highest = MathF.Max(highest, _node.Position.Y);
        }

        Assert.Equal((-1f, 11f), (MathF.Round(lowest, 1), MathF.Round(highest, 1)));
        // 5000 ticks are 100 s, or 25 whole turns at 90 degrees a second. The sine is near zero
        // just below 360 degrees as well as just above 0.
        Assert.Equal(0, MathF.Sin(_node.Angle * MathF.PI / 180), 2);
    }

    [Fact]
    public void FramesLoopOrEndWithTheDefaultPicture()
    {
        Sprite sprite = _node.Add<Sprite>();
        FramedSprite frames = _node.Add<FramedSprite>();
        frames.Prefix = "Eye";
        frames.FrameCount = 4;
        frames.FrameRate = 25;
        frames.DefaultSprite = "Shut";
        _test.Tick();
        frames.CurFrame = 2;
        Assert.Equal(["Eye4", "Eye1", "Eye2"], Shown(3));

        frames.Loop = false;
        frames.ResetToBeginningPos();
        Assert.Equal(["Eye2", "Eye3", "Eye4", "Shut"], Shown(4));
        Assert.False(frames.IsPlaying);

        string[] Shown(int count) => [.. Enumerable.Range(0, count).Select(_ =>
        {
            // At 25 frames a second a frame lasts two ticks, so each reading is one frame further.
            _test.Tick(2);
            return sprite.Picture;
        })];
    }

    [Fact]
    public void ACascadeMovesOneAfterTheOtherEachTimeItIsShown()
    {
        for (int i = 0; i < 3; i++)
        {
            _node.AddChild($"Child{i}");
        }

        var clip = new Clip { Name = "Fall" };
        // Falls 2 a tick. The children start after 1, 3 and 5 ticks, so after 7 the second has
        // fallen for 4 ticks and stands at 2, the third for 2 and stands at 6.
        clip.Tracks.Add(new ClipTrack { Field = "Position.Y", Keys = "0,10 0.1,0" });
        var cascade = new Cascade { Clip = clip, Delay = 0.02f, Step = 0.04f };
        _node.Add(cascade);
        Assert.Equal([10, 10, 10], Heights());
        _test.Tick(3);
        Assert.Equal([6, 10, 10], Heights());
        _test.Tick(4);
        Assert.Equal([0, 2, 6], Heights());
        Assert.True(cascade.IsPlaying);
        _test.Tick(5);
        Assert.Equal([0, 0, 0], Heights());
        Assert.False(cascade.IsPlaying);

        _node.Active = false;
        _node.Active = true;
        Assert.Equal([10, 10, 10], Heights());

        double[] Heights() => [.. _node.Children.Select(child => Math.Round(child.Position.Y, 3))];
    }
}
