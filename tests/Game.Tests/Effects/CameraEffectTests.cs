/*
 * Runs the camera effects through Cameras, lets time pass with Play, and reads back the filters
 * these leave on Lens, the node of the game camera. The seconds given to Play are picked against
 * the durations passed to the effects, so changing one means working out the other again.
 * Positions are compared as fractions of the view, which shift when the screen is resized.
 */
using System.Numerics;
using Engine.Cameras;
using Engine.Cameras.Effects;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.OutOfReach;
using static Game.App.UIWindowManager;

namespace Game.Tests.Effects;

public sealed class CameraEffectTests : EffectScene
{
    private Node Lens => Roots.GameCamera.Node;

    [Fact]
    public void FiltersStayOnTheirObjectThroughAResize()
    {
        Node cell = AddThing(Anchor.Center, 64, 100);
        Cameras.AddShockWavesEffect(cell);
        Cameras.AddShpereEffect(cell);
        // The point counts from the top left of a view whose middle is (320, 568): 384 / 640 =
        // 0.6, and 468 lies 100 above the middle. That is the cell's own place, so both waves must
        // share one centre.
        Cameras.AddShockWavesEffect(384, 468);
        Assert.Equal(2, Shown<ShockWave>(Lens).Count(wave => Vector2.Distance(wave.Center, new(0.6f, 0.5f + (100 / 640f))) < 0.001f));

        Scene.Services.Screen.Resize(1280, 800);
        Play(0.02);

        // The view is now 1536 by 960 units. The wave divides both offsets by the width, while the
        // twirl divides its upward offset by the height.
        AssertNear(new(0.5f + (64 / 1536f), 0.5f + (100 / 1536f), 0), new(Lens.Get<ShockWave>()!.Center, 0), 0.001f);
        AssertNear(new(0.5f + (64 / 1536f), 0.5f + (100 / 960f), 0), new(Lens.Get<Twirl>()!.Center, 0), 0.001f);
    }

    [Theory]
    [InlineData(0.2, 0)]
    [InlineData(0.3, 0.8f)]
    [InlineData(0.48, 0.32f)]
    public void TheFocusWaitsRisesAndFalls(double seconds, float intensity)
    {
        // The effect waits 0.2 s, rises for 0.1 s to 0.8 and falls for 0.3 s. At 0.48 s the fall
        // is 0.18 / 0.3 = 60% done, leaving 0.4 * 0.8 = 0.32.
        Cameras.AddForcusEffect(320, 568, 0.1f, 0.3f, 0.8f, 0.2f);
        Play(seconds);

        Assert.Equal(intensity, Lens.Get<RadialBlur>()!.Intensity, 0.001f);
    }

    [Fact]
    public void AllButTheBarsEndByThemselvesAndTheirFiltersAreUsedAgain()
    {
        for (int round = 0; round < 3; round++)
        {
            Cameras.EndFrameEffect();
            Cameras.AddShakeCameraEffect(0.06f, 0.06f, 15, 0.4f);
            Cameras.AddShakeCameraEffect(0.1f, 0.1f, 15, 0.4f);
            Cameras.AddShockWavesEffect(0, 0);
            Cameras.StartFrameEffect();
            Play(0.2);
            // The second shake replaces the first: halfway through its 0.4 s, 0.1 has sunk to
            // 0.05, where a sum of both would give 0.08.
            Assert.Equal(0.05f, Lens.Get<Shake>()!.X, 0.001f);
            Play(0.6);
            Assert.False(Cameras.IsBusy);
            Assert.Equal(0.55f, Assert.IsType<WideScreenBars>(Assert.Single(Shown<ScreenEffect>(Lens), filter => filter.Enabled)).Size);
        }

        Cameras.EndFrameEffect();
        Play(0.24);
        // Three filters after three rounds show that they were reused, since Shown also returns
        // disabled ones.
        Assert.Equal([false, false, false], Shown<ScreenEffect>(Lens).Select(filter => filter.Enabled));

        Cameras.StartFrameEffect();
        Cameras.Clear();
        Assert.DoesNotContain(Shown<ScreenEffect>(Lens), filter => filter.Enabled);
    }

    [Fact]
    public void TheBlurComesAndGoesAndTheFocusDrawsTheMapNearer()
    {
        var map = Scene.Create("Map").Add<Camera>();
        GlobalVars.cameraMap = map.Node;
        Cameras.BlurGameArea(true, true, false);
        Play(1.5);
        Blur blur = Lens.Get<Blur>()!;
        Assert.Equal((true, 3, 0.5f), (Cameras.Blured, blur.Iterations, blur.Spread));
        Assert.Equal(24, map.FieldOfView, 0.05f);

        Cameras.BlurGameArea(false, true, false);
        Play(0.3);
        Assert.True(blur.Enabled);
        Play(0.08);
        Assert.False(blur.Enabled);

        Scene.Services.Screen.Resize(1280, 800);
        Cameras.EndBlurRapid();
        Assert.Equal(23, map.FieldOfView);
    }

    [Theory]
    [InlineData(true, 0.4f)]
    [InlineData(false, 0.5f)]
    public void AMaskThatIsSetDarkensInPlaceOfTheCamerasOwn(bool blurs, float alpha)
    {
        Sprite mask = AddThing(Anchor.Center, 0, 0).Get<Sprite>()!;
        Cameras.SetColorMask(mask);
        Cameras.BlurGameArea(blurs, false, bShowColorMask: true);
        Play(0.6);
        Assert.Equal(alpha, mask.Alpha, 0.01f);
        Assert.Equal((true, 0), (mask.Node.Active, Lens.Get<Blur>()!.Mask.A));

        Cameras.BlurGameArea(false, false, false);
        Play(0.4);
        Assert.False(mask.Node.Active);
    }

    [Fact]
    public void TheShakerZoomsInAndOutAndRefusesNonsense()
    {
        var shaker = Lens.Add<UICameraShaker>();
        shaker.Shake(1, 1.5f, 2);
        shaker.Shake(1, 0.2f, 2);
        // Size 0.8 = 1 - 0.2 and the return to 1 within 1.02 s fit only the second call, so this
        // one must not replace a running shake.
        shaker.Shake(9, 0.9f, 9);
        Play(0.4);
        Assert.Equal(0.8f, Roots.GameCamera.Size, 0.001f);
        Play(0.62);

        Assert.Equal(1, Roots.GameCamera.Size);
        Assert.Single(Errors);
    }
}
