using System.Numerics;

namespace Game.Map;

/// <summary>A smooth line through places on the ground, written "x,y x,y …". A third number makes it that many times as wide there.</summary>
public sealed class Course(IReadOnlyList<Vector3> places)
{
    private const int StepsBetweenPlaces = 64;

    public static Course Parse(string text) => new([.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ParsePlace)]);

    /// <summary>Places at even distances along it, each with its widening as z, and with the direction there in radians.</summary>
    public IEnumerable<(Vector3 Place, float Heading)> Every(float distance)
    {
        float ahead = 0;
        for (int step = 0; step < (places.Count - 1) * StepsBetweenPlaces; step++)
        {
            Vector3 from = At(step);
            Vector3 to = At(step + 1);
            float length = new Vector2(to.X - from.X, to.Y - from.Y).Length();
            for (; ahead < length; ahead += distance)
            {
                yield return (Vector3.Lerp(from, to, ahead / length), MathF.Atan2(to.Y - from.Y, to.X - from.X));
            }

            ahead -= length;
        }
    }

    private static Vector3 ParsePlace(string text) => text.Split(',').Select(number => number.ToSingle()).ToArray() switch
    {
        [float x, float y] => new Vector3(x, y, 1),
        [float x, float y, float widening] => new Vector3(x, y, widening),
        _ => throw new FormatException($"'{text}' should be x,y or x,y,widening"),
    };

    private Vector3 At(int step)
    {
        int place = step / StepsBetweenPlaces;
        float t = step % StepsBetweenPlaces / (float)StepsBetweenPlaces;
        Vector3 a = Place(place - 1);
        Vector3 b = Place(place);
        Vector3 c = Place(place + 1);
        Vector3 d = Place(place + 2);
        return b + (0.5f * t * (c - a + (t * ((2 * a) - (5 * b) + (4 * c) - d + (t * ((3 * (b - c)) + d - a))))));
    }

    private Vector3 Place(int index) => places[Math.Clamp(index, 0, places.Count - 1)];
}
