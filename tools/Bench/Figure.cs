using System.Globalization;

namespace Tools.Bench;

/// <summary>One line a figure: its name and its value.</summary>
internal static class Figure
{
    /// <param name="remark">What the value was measured on, or made of.</param>
    public static void Print(string name, double value, string remark = "") =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name} {value:0.###} {remark}").TrimEnd());

    /// <summary>Half of the values lie above it: a few slow turns on a busy machine change nothing.</summary>
    public static double Median(double[] values) => values.Order().ElementAt(values.Length / 2);
}
