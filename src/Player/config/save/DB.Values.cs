using System.Runtime.CompilerServices;

namespace Game.Config;

/// <summary>
/// Values by their type. A property whose name is its key needs no more than
/// <c>public int Coins { get => DB.Saved(0); set => DB.Save(value); }</c>: the save alone holds the value.
/// </summary>
public static partial class DB
{
    /// <param name="initial">Stands for a missing entry. It has the property's own type, as in 0L.</param>
    /// <param name="key">The name of the property that asks.</param>
    public static T Saved<T>(T initial, [CallerMemberName] string key = "")
        where T : notnull => initial switch
        {
            int number => (T)(object)GetInt(key, number),
            string text => (T)(object)GetString(key, text),
            bool flag => (T)(object)(GetInt(key, flag ? 1 : 0) == 1),
            float number => (T)(object)GetFloat(key, number),
            long number => (T)(object)GetLong(key, number),
            DateTime date => (T)(object)GetDate(key, date),
            _ when typeof(T).IsEnum => Unsafe.BitCast<int, T>(GetInt(key, Unsafe.BitCast<T, int>(initial))),
            _ => throw new NotSupportedException($"{key} has a type that the save doesn't know"),
        };

    /// <inheritdoc cref="Saved"/>
    public static void Save<T>(T value, [CallerMemberName] string key = "")
        where T : notnull
    {
        switch (value)
        {
            case int number:
                SetInt(key, number);
                break;
            case string text:
                SetString(key, text);
                break;
            case bool flag:
                SetInt(key, flag ? 1 : 0);
                break;
            case float number:
                SetFloat(key, number);
                break;
            case long number:
                SetLong(key, number);
                break;
            case DateTime date:
                SetDate(key, date);
                break;
            default:
                SetInt(key, Unsafe.BitCast<T, int>(value));
                break;
        }
    }
}
