using System.Reflection;
using Game.Shop;

namespace Game.Tests.Belongings;

/// <summary>Advertisements that always have a video, which is over at once, and nothing else.</summary>
public class ReadyVideos : DispatchProxy
{
    public static IAdsAdapter Create() => Create<IAdsAdapter, ReadyVideos>();

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        if (targetMethod!.Name == nameof(IAdsAdapter.ShowVideo))
        {
            ((Action)args![0]!)();
        }

        return targetMethod.ReturnType == typeof(bool) ? targetMethod.Name == nameof(IAdsAdapter.CanPlayVideo) : null;
    }
}
