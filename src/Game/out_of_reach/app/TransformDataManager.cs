using System.Runtime.CompilerServices;
using Engine.Scenes;

namespace Game.OutOfReach;

/// <summary>Ties a value to an object of the scene, such as a friend to their head on the map.</summary>
public static class TransformDataManager
{
    private static readonly ConditionalWeakTable<Node, object> Data = [];

    public static void SetTransData(Node trans, object data) => Data.AddOrUpdate(trans, data);

    public static T? GetTransData<T>(Node trans)
        where T : class => Data.TryGetValue(trans, out object? data) ? (T)data : null;

    public static void ClearData(Node trans) => Data.Remove(trans);

    /// <summary>The game has ended.</summary>
    internal static void Forget() => Data.Clear();
}
