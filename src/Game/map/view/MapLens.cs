using Engine.Cameras;
using Engine.Scenes;
using Engine.Ui;
using Game.BoardView;

namespace Game.Map;

/// <summary>
/// Keeps the view that the lands are composed for in every window. One that is taller sees more sky and more
/// ground, and no less of the road.
/// </summary>
public sealed class MapLens : Component
{
    /// <summary>From edge to edge of a screen 1136 high, while no window draws the map nearer.</summary>
    public float FieldOfView { get; set; } = 30;

    protected override void OnCreate()
    {
        Scene.Services.Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDestroy() => Scene.Services.Screen.Resized -= Fit;

    private static float HalfHeight(float fieldOfView) => MathF.Tan(float.DegreesToRadians(fieldOfView / 2));

    private void Fit()
    {
        Camera camera = Node.Get<Camera>()!;
        float taller = Math.Max(1, Scene.Services.Screen.Height / DesignScreen.DrawnHeight);
        camera.FieldOfView = CameraEffectManager.BaseFOV;
        camera.Size = taller * HalfHeight(FieldOfView) / HalfHeight(camera.FieldOfView);
    }
}
