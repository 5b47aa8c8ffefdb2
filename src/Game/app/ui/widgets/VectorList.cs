using System.Numerics;

namespace Game.App;

/// <summary>Places, sizes or turns that a template writes in one field: "-90,0 0,0 90,0".</summary>
public sealed class VectorList : List<Vector3>
{
    /// <exception cref="FormatException">One of them isn't two or three numbers.</exception>
    public static VectorList Parse(string text)
    {
        var list = new VectorList();
        foreach (string vector in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            float[] numbers = [.. vector.Split(',').Select(number => number.ToSingle())];
            list.Add(numbers switch
            {
                [float x, float y] => new Vector3(x, y, 0),
                [float x, float y, float z] => new Vector3(x, y, z),
                _ => throw new FormatException($"'{vector}' should be two or three numbers with commas between"),
            });
        }

        return list;
    }
}
