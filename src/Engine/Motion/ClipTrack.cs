using System.Globalization;

namespace Engine.Motion;

/// <summary>How one value of one object changes during a clip.</summary>
public sealed class ClipTrack
{
    private Curve? _curve;
    private (float Time, string Value)[]? _steps;

    /// <summary>The object, seen from the clip's owner; empty or "." is the owner itself.</summary>
    public string Path { get; set; } = "";

    /// <summary>The value, like "Position.Y", "Scale", "Angle", "Active", "Sprite.Alpha" or "Sprite.Picture".</summary>
    public string Field { get; set; } = "";

    /// <summary>
    /// Keys "time,value" with blanks between. Numbers run smoothly and may have tangents as in a
    /// <see cref="Motion.Curve"/>, colours blend, and all else changes in steps.
    /// </summary>
    public string Keys { get; set; } = "";

    internal Curve Curve => _curve ??= CurveText.Read(Keys);

    /// <exception cref="FormatException">The keys aren't written as keys.</exception>
    internal (float Time, string Value)[] Steps => _steps ??= ReadSteps();

    internal float End => Steps[^1].Time;

    private (float Time, string Value)[] ReadSteps()
    {
        string[] keys = Keys.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return keys.Length == 0 ? throw new FormatException($"the track of {Field} has no keys") : Array.ConvertAll(keys, Step);
    }

    private static (float Time, string Value) Step(string key)
    {
        int comma = key.IndexOf(',');
        return comma > 0 && float.TryParse(key[..comma], CultureInfo.InvariantCulture, out float time)
            ? (time, key[(comma + 1)..])
            : throw new FormatException($"'{key}' is no key of a clip; write time,value");
    }
}
