namespace Engine.Motion;

/// <summary>The curves of content/Curves.txt, which are built into the program: one a line, its name first.</summary>
public static class NamedCurves
{
    private static readonly Dictionary<string, Curve> Curves = Read();

    public static IEnumerable<string> Names => Curves.Keys;

    /// <exception cref="FormatException">There is no such curve.</exception>
    public static Curve Get(string name) =>
        Curves.TryGetValue(name, out Curve? curve) ? curve : throw new FormatException($"there is no curve '{name}'");

    private static Dictionary<string, Curve> Read()
    {
        var curves = new Dictionary<string, Curve>(StringComparer.OrdinalIgnoreCase);
        foreach ((string line, _) in BuiltIn.Lines("Curves.txt"))
        {
            string[] parts = line.Split(' ', 2, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
            curves.Add(parts[0], CurveText.Read(parts[1]));
        }

        return curves;
    }
}
