namespace Board.Tests;

/// <summary>Reads pictures that stand side by side under their names; an empty line begins the next row of them.</summary>
internal static class Pictures
{
    public static TheoryData<string, string> Parse(string text)
    {
        var pictures = new TheoryData<string, string>();
        foreach (string block in text.ReplaceLineEndings("\n").Split("\n\n"))
        {
            string[][] lines = [.. block.Split('\n').Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))];
            for (int i = 0; i < lines[0].Length; i++)
            {
                pictures.Add(lines[0][i], string.Join('\n', lines.Skip(1).Select(line => line[i])));
            }
        }

        return pictures;
    }
}
