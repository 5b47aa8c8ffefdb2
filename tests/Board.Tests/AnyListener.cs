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

    /// <summary>An argument for any call. Two of one type differ, so that swapping them shows.</summary>
    public static object? ValueFor(ParameterInfo parameter) => parameter.ParameterType switch
    {
        var type when type == typeof(int) => parameter.Position + 1,
        var type when type == typeof(bool) => parameter.Position % 2 == 0,
        var type when type == typeof(Position) => new Position(parameter.Position, 1),
        { IsValueType: true } type => Activator.CreateInstance(type),
        _ => null,
    };

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        _hear(targetMethod!.Name, args ?? []);
        return null;
    }
}
