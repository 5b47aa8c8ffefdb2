/*
 * Stores arrays in the save as one joined text under a key and reads them back. Typed setters go
 * through SetArray, which joins the elements in the invariant culture. Getters for numbers and
 * booleans split at the bar and hand each piece to a parser, while strings are split at a
 * separator that the caller must give alike for reading and writing. Overloads with a default
 * first look whether the key holds a text at all.
 */
using System.Globalization;
using System.Numerics;

namespace Game.Config;

/// <summary>
/// Arrays are kept as one text. An element that can't be read counts as nothing, in its place; setting an
/// empty array stores nothing, so that the old entry stays.
/// </summary>
public static partial class DB
{
    private const char ArraySeparator = '|';

    public static int[] GetIntArray(string key) => GetArray(key, static (string text, out int value) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out value));

    /// <summary>A stored array that is too short is filled up with zeros, a missing one with the default.</summary>
    public static int[] GetIntArray(string key, int defaultValue, int defaultSize)
    {
        int[] array = GetArray(key, defaultValue, defaultSize, GetIntArray);
        if (array.Length < defaultSize)
        {
            // Only a stored array can be short here: "5|7" with a size of 4 becomes 5, 7, 0, 0. A
            // longer one keeps its length.
            Array.Resize(ref array, defaultSize);
        }

        return array;
    }

    public static bool SetIntArray(string key, int[] array)
    {
        // Must run before the array is stored, since the change is reckoned against the old entry.
        NoteChange(key, array);
        return SetArray(key, array, ArraySeparator);
    }

    public static float[] GetFloatArray(string key) => GetArray(key, static (string text, out float value) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value));

    /// <summary>
    /// Unlike the int version, this returns a stored array at its own length, even if shorter than
    /// defaultSize.
    /// </summary>
    public static float[] GetFloatArray(string key, float defaultValue, int defaultSize) =>
        GetArray(key, defaultValue, defaultSize, GetFloatArray);

    public static bool SetFloatArray(string key, float[] array) => SetArray(key, array, ArraySeparator);

    public static bool[] GetBoolArray(string key) => GetArray<bool>(key, bool.TryParse);

    public static bool[] GetBoolArray(string key, bool defaultValue, int defaultSize) =>
        GetArray(key, defaultValue, defaultSize, GetBoolArray);

    public static bool SetBoolArray(string key, bool[] array) => SetArray(key, array, ArraySeparator);

    public static Vector3 GetVector3(string key) => GetFloatArray(key) is [float x, float y, float z, ..] ? new Vector3(x, y, z) : Vector3.Zero;

    public static bool SetVector3(string key, Vector3 vector) => SetFloatArray(key, [vector.X, vector.Y, vector.Z]);

    /// <summary>
    /// Asks for the key first, because splitting an empty text gives one empty string, not an empty
    /// array.
    /// </summary>
    public static string[] GetStringArray(string key, char separator = '\n') =>
        HasKey(key) ? Get(key, "").Split(separator) : [];

    public static string[] GetStringArray(string key, string defaultValue, int defaultSize, char separator = '\n') =>
        GetArray(key, defaultValue, defaultSize, stored => GetStringArray(stored, separator));

    public static bool SetStringArray(string key, string[] array, char separator = '\n') => SetArray(key, array, separator);

    private static T[] GetArray<T>(string key, Parser<T> parse)
    {
        string text = Get(key, "");
        if (text.Length == 0)
        {
            return [];
        }

        string[] pieces = text.Split(ArraySeparator);
        T[] array = new T[pieces.Length];
        bool whole = true;
        for (int i = 0; i < pieces.Length; i++)
        {
            // Doesn't short-circuit, so pieces after a bad one are still parsed: "1|x|3" gives 1,
            // 0, 3.
            whole &= parse(pieces[i], out array[i]);
        }

        if (!whole)
        {
            // Comes before the rewrite, which replaces the damaged text under this key.
            KeepAside(key);
            SetArray(key, array, ArraySeparator);
        }

        return array;
    }

    /// <summary>
    /// An entry that isn't a text counts as missing. The default array has at least one element,
    /// even for a size of 0.
    /// </summary>
    private static T[] GetArray<T>(string key, T defaultValue, int defaultSize, Func<string, T[]> get) =>
        _values.GetValueOrDefault(key) is string ? get(key) : [.. Enumerable.Repeat(defaultValue, Math.Max(defaultSize, 1))];

    private static bool SetArray<T>(string key, T[] array, char separator)
    {
        if (array.Length > 0)
        {
            Set(key, string.Join(separator, array.Select(value => Convert.ToString(value, CultureInfo.InvariantCulture))));
        }

        return array.Length > 0;
    }
}
