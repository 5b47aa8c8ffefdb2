/*
 * Turns the text of the big block table into a dictionary by id, one line for each kind. Lines
 * with // anywhere in them are skipped whole, and a repeated id makes Add throw.
 */
using System.Globalization;

namespace Game.Board;

/// <summary>The rules' share of the table of big blocks: id, covered cells and strength.</summary>
internal static class BigGridTable
{
    private const int CellsColumn = 1;
    private const int StrengthColumn = 3;

    public static IReadOnlyDictionary<int, BigGridData> Parse(string text)
    {
        var kinds = new Dictionary<int, BigGridData>();
        foreach (string line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            if (line.Contains("//", StringComparison.Ordinal))
            {
                continue;
            }

            string[] fields = line.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
            // The strength is the fourth field, so at least four are needed; the third is required
            // but not read.
            if (fields.Length <= StrengthColumn)
            {
                throw new InvalidDataException($"A big block needs more than \"{line}\".");
            }

            int id = Number(fields[0]);
            kinds.Add(id, new BigGridData(id, ParseCells(fields[CellsColumn]), Number(fields[StrengthColumn])));
        }

        return kinds;
    }

    /// <summary>
    /// Numbers are paired in order, whichever separator stands between them: "0,0|1,0" gives the
    /// cells (0,0) and (1,0). An odd count fails at the last pair.
    /// </summary>
    private static IReadOnlyList<Position> ParseCells(string text)
    {
        int[] numbers = [.. text.Split([',', '|'], StringSplitOptions.RemoveEmptyEntries).Select(Number)];
        return [.. numbers.Chunk(2).Select(pair => new Position(pair[0], pair[1]))];
    }

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
