namespace Foundation;

/// <summary>
/// The form in which texts are written: a key alone on its line, and below it, indented by two blanks,
/// a line "English: text" for each language. "\n" breaks the line; "//" at the start of a line is a comment.
/// </summary>
public static class TextFile
{
    private const string Indent = "  ";

    /// <summary>Reads one language, or all. A damaged line is named in the log and passed over.</summary>
    public static List<TextLine> Read(string file, ReadOnlySpan<char> content, string? language = null)
    {
        var lines = new List<TextLine>();
        string? key = null;
        int number = 0;
        foreach (ReadOnlySpan<char> line in content.TrimStart('\uFEFF').EnumerateLines())
        {
            number++;
            if (line.IsWhiteSpace() || line.StartsWith("//"))
            {
                continue;
            }

            if (!line.StartsWith(Indent))
            {
                key = line.TrimEnd().ToString();
                continue;
            }

            ReadOnlySpan<char> entry = line[Indent.Length..];
            int colon = entry.IndexOf(':');
            if (key is null || colon < 1)
            {
                string reason = key is null ? "a text without a key above it" : "no language before the text";
                Log.Error("text file damaged", ("file", file), ("line", number), ("reason", reason));
                continue;
            }

            if (language is null || entry[..colon].SequenceEqual(language))
            {
                lines.Add(new TextLine(number, key, entry[..colon].ToString(), ReadText(entry[(colon + 1)..])));
            }
        }

        return lines;
    }

    private static string ReadText(ReadOnlySpan<char> written)
    {
        string text = (written.StartsWith(" ") ? written[1..] : written).ToString();
        return text.Replace("\\n", "\n", StringComparison.Ordinal);
    }
}
