using Game.App;

namespace Game.BoardView;

/// <summary>Flights and camera effects, which a script waits for.</summary>
internal sealed class EffectsFeature : Feature<CameraEffectManager>
{
    public override string? Moving =>
        Only<FlyEffectManager>.Instance is { IsBusy: true } ? "an effect" : Only<CameraEffectManager>.Instance is { IsBusy: true } ? "the camera" : null;
}
