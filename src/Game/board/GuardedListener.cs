using System.Reflection;
using Foundation;

namespace Game.Board;

/// <summary>Stands before a listener and keeps its failures from the rules: each is logged, and the game goes on.</summary>
internal class GuardedListener : DispatchProxy
{
    private IBoardListener _listener = SilentListener.Instance;

    public static IBoardListener Guard(IBoardListener listener)
    {
        if (ReferenceEquals(listener, SilentListener.Instance))
        {
            return listener;
        }

        IBoardListener guard = Create<IBoardListener, GuardedListener>();
        ((GuardedListener)(object)guard)._listener = listener;
        return guard;
    }

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        try
        {
            targetMethod?.Invoke(_listener, args);
        }
        catch (TargetInvocationException exception)
        {
            Log.Error($"board listener {targetMethod?.Name}", exception.InnerException ?? exception);
        }

        return null;
    }
}
