namespace Game.OutOfReach;

/// <summary>The names of enumerations, looked up once and then kept. It knows only those that were loaded.</summary>
public static class EnumHelper
{
    private static Dictionary<Type, Names> Loaded => Only<Dictionary<Type, Names>>.GetOrCreate(static () => []);

    /// <summary>Passes over what is no enumeration, and over one with two names for a value.</summary>
    public static void LoadEnum(Type anyEnum)
    {
        if (!anyEnum.IsEnum)
        {
            return;
        }

        Dictionary<string, Enum> values = Enum.GetNames(anyEnum).ToDictionary(name => name, name => (Enum)Enum.Parse(anyEnum, name));
        if (values.Values.Distinct().Count() == values.Count)
        {
            Loaded.TryAdd(anyEnum, new Names(values, values.ToDictionary(pair => pair.Value, pair => pair.Key)));
        }
    }

    public static string? GetEnumStr(Enum value) => Loaded.GetValueOrDefault(value.GetType())?.OfValue.GetValueOrDefault(value);

    public static T? GetEnum<T>(string value)
        where T : struct, Enum => (T?)Loaded.GetValueOrDefault(typeof(T))?.Values.GetValueOrDefault(value);

    private sealed record Names(Dictionary<string, Enum> Values, Dictionary<Enum, string> OfValue);
}
