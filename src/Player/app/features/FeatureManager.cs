namespace Game.App;

/// <summary>
/// The manager of a feature that can be off, so whoever asks for it asks whether there is one. It is missing when its table is
/// damaged, when a quick start leaves it out (see <see cref="PlayerManagers"/>), and until the game has loaded that far.
/// </summary>
public abstract class FeatureManager<T> : BaseManager<T>
    where T : FeatureManager<T>, new()
{
    public static T? Instance => Only<T>.Instance;
}
