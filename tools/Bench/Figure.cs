using System.Globalization;

namespace Tools.Bench;

/// <summary>One line a figure: its name and its value.</summary>
internal static class Figure
{
    public static void Print(string name, double value) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name} {value:0.###}"));

    /// <summary>Half of the values lie above it: a few slow turns on a busy machine change nothing.</summary>
    public static double Median(double[] values) => values.Order().ElementAt(values.Length / 2);
}
