using Engine.Cameras;
using Engine.Scenes;
using Engine.Ui;

namespace Game.Map;

/// <summary>A screen that is taller than the lands were drawn for sees more sky and more ground, and no less of the road.</summary>
public sealed class MapLens : Component
{
    public float FieldOfView { get; set; } = 30;

    protected override void OnCreate()
    {
        Scene.Services.Screen.Resized += Fit;
        Fit();
    }

    protected override void OnDestroy() => Scene.Services.Screen.Resized -= Fit;

    private void Fit()
    {
        float taller = Math.Max(1, Scene.Services.Screen.Height / DesignScreen.DrawnHeight);
        Node.Get<Camera>()!.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(taller * MathF.Tan(float.DegreesToRadians(FieldOfView / 2))));
    }
}
