using System.Reflection;
using Foundation;

namespace Game.App;

/// <summary>The way back to the start. The fields are too many, and come from too many hands, for a list of them to stay whole.</summary>
public static partial class GlobalVars
{
    private static readonly (FieldInfo Field, object? Value)[] AtStart;

    static GlobalVars() => AtStart =
    [
        .. typeof(GlobalVars).GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(field => !field.IsInitOnly && !field.IsLiteral)
            .Select(field => (field, Copy(field.GetValue(null)))),
    ];

    /// <summary>The game has ended: each field that can be set is as it was before the first.</summary>
    internal static void Forget()
    {
        foreach ((FieldInfo field, object? value) in AtStart)
        {
            field.SetValue(null, Copy(value));
        }

        // Chance moves on without being set.
        Seed = new MyRandom(0);
    }

    private static object? Copy(object? value) => value is Array array ? array.Clone() : value;
}
