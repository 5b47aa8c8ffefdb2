/*
 * Turns the name and the text of a template field into a property and a value that fits it. Find
 * looks the property up by reflection and keeps a table for each class in a static dictionary,
 * which the lock guards as callers share it. Parse chooses how to read the text by the property's
 * type. Setting the value is left to the caller.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;
using Engine.Drawing;

namespace Engine.Templates;

/// <summary>The settable properties of a class by name, and how their values are read from text.</summary>
internal static class FieldTypes
{
    private static readonly Dictionary<Type, Dictionary<string, PropertyInfo>> Properties = [];

    public static PropertyInfo? Find(Type type, string name)
    {
        lock (Properties)
        {
            if (!Properties.TryGetValue(type, out Dictionary<string, PropertyInfo>? known))
            {
                known = new Dictionary<string, PropertyInfo>(StringComparer.OrdinalIgnoreCase);
                // Read-only properties are kept too, since a list or record is reached through its
                // getter; whoever sets one must test CanWrite first.
                foreach (PropertyInfo property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
                {
                    // Names that differ only in case share a key, and the first one found keeps
                    // it.
                    known.TryAdd(property.Name, property);
                }

                Properties[type] = known;
            }

            return known.GetValueOrDefault(name);
        }
    }

    /// <exception cref="FormatException">The text doesn't fit the type.</exception>
    public static object Parse(Type type, string text)
    {
        // An int? is read as an int, which reflection can assign to the nullable property as it
        // is.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
        {
            return text;
        }

        if (type == typeof(bool))
        {
            return bool.Parse(text);
        }

        if (type.IsEnum)
        {
            return Enum.TryParse(type, text, ignoreCase: true, out object? value)
                ? value
                : throw new FormatException($"'{text}' is none of {string.Join(", ", Enum.GetNames(type))}");
        }

        if (type == typeof(Vector2))
        {
            float[] v = Numbers(text, 2, 2);
            return new Vector2(v[0], v[1]);
        }

        if (type == typeof(Vector3))
        {
            return ParseVector3(text, z: 0);
        }

        if (type == typeof(Rgba))
        {
            return Rgba.Parse(text);
        }

        if (type.IsPrimitive)
        {
            // A number out of range, such as 300 for a byte, throws OverflowException and not
            // FormatException.
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }

        // Other types are read by their own public Parse(string), whose exceptions come through
        // unwrapped so that their message can be reported.
        return type.GetMethod("Parse", [typeof(string)])?.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [text], null)
            ?? throw new FormatException($"a {type.Name} can't be written as text");
    }

    public static Vector3 ParseVector3(string text, float z)
    {
        float[] v = Numbers(text, 2, 3);
        // With z = 5, "260,400" gives (260, 400, 5), while "260,400,1" leaves z unused.
        return new Vector3(v[0], v[1], v.Length > 2 ? v[2] : z);
    }

    private static float[] Numbers(string text, int atLeast, int atMost)
    {
        string[] parts = text.Split(',');
        if (parts.Length < atLeast || parts.Length > atMost)
        {
            throw new FormatException($"'{text}' should be {atLeast} to {atMost} numbers with commas between");
        }

        return [.. parts.Select(part => float.Parse(part, CultureInfo.InvariantCulture))];
    }
}
