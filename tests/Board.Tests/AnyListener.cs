using System.Reflection;
using Game.Board;

namespace Board.Tests;

/// <summary>A listener that does the same on every call, also on those that are added later.</summary>
public class AnyListener : DispatchProxy
{
    private Action<string, object?[]> _hear = null!;

    public static IBoardListener That(Action<string, object?[]> hear)
    {
        IBoardListener listener = Create<IBoardListener, AnyListener>();
        ((AnyListener)listener)._hear = hear;
        return listener;
    }

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        _hear(targetMethod!.Name, args ?? []);
        return null;
    }
}
