/*
 * Lets ScreenEffects gather the effects found at and below a camera's node into values for one
 * frame. Collect starts afresh with each call, so a disabled effect or another camera leaves
 * nothing behind. Its second argument blends from the state at the last tick to the present one.
 */
using System.Numerics;
using Engine.Cameras;
using Engine.Cameras.Effects;

namespace Engine.Tests.Cameras;

public class ScreenEffectTests
{
    private readonly TestScene _test = new();
    private readonly ScreenEffects _effects = new();

    [Fact]
    public void SeveralWorkAtOnceAndOnlyOnTheirOwnCamera()
    {
        var board = _test.Root.AddChild("Board").Add<Camera>();
        var windows = _test.Root.AddChild("Windows").Add<Camera>();
        board.Node.Add<ShockWave>().Time = 0.1f;
        board.Node.Add<ShockWave>().Time = 0.2f;
        // An effect on a child node counts for the camera as well.
        board.Node.AddChild("Below").Add<Twirl>();
        var blur = board.Node.Add<Blur>();

        _effects.Collect(board, 1);
        Assert.Equal((2, 1), (_effects.WaveCount, _effects.TwirlCount));
        Assert.True(_effects.Blur > 0);

        blur.Enabled = false;
        _effects.Collect(board, 1);
        Assert.Equal(0, _effects.Blur);

        _effects.Collect(windows, 1);
        Assert.False(_effects.Any);
    }

    [Fact]
    public void TheyMoveSmoothlyBetweenTicks()
    {
        var camera = _test.Root.AddChild("Board").Add<Camera>();
        var twirl = camera.Node.Add<Twirl>();
        _test.Tick();
        twirl.Radius = 0.3f;
        // The radius was 0.1 at the tick, so halfway to 0.3 gives 0.2.
        _effects.Collect(camera, 0.5f);
        Assert.Equal(0.2f, _effects.Twirls[0].Z, 1e-5);
    }

    [Fact]
    public void AShakeComesBackToWhereItWas()
    {
        var camera = _test.Root.AddChild("Board").Add<Camera>();
        var shake = camera.Node.Add<Shake>();
        Vector2 farthest = default;
        for (int i = 0; i < 50; i++)
        {
            _test.Tick();
            _effects.Collect(camera, 1);
            farthest = Vector2.Max(farthest, Vector2.Abs(_effects.Shift));
        }

        // The lower bound shows that it moved at all, the upper that it stays within its reach.
        Assert.InRange(farthest.X, 0.02f, shake.X);
        Assert.InRange(farthest.Y, 0.02f, shake.Y);
        shake.X = shake.Y = 0;
        _effects.Collect(camera, 1);
        Assert.Equal(Vector2.Zero, _effects.Shift);
    }
}
