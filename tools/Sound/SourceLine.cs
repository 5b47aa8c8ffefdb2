using System.Globalization;

namespace Sound;

/// <summary>A line of a sound source: its words, and where it stands, so that every fault can name its place.</summary>
public sealed class SourceLine
{
    private SourceLine(string file, int number, string text)
    {
        File = file;
        Number = number;
        Text = text;
        Words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    }

    public string File { get; }

    public int Number { get; }

    public string Text { get; }

    public IReadOnlyList<string> Words { get; }

    /// <summary>The lines that aren't empty. A # with a blank behind it begins a comment; without one it is a sharp.</summary>
    public static IEnumerable<SourceLine> Read(string file, string content)
    {
        int number = 0;
        foreach (string line in content.Split('\n'))
        {
            number++;
            string text = line.Replace('\t', ' ').TrimEnd() + " ";
            int comment = text.IndexOf("# ", StringComparison.Ordinal);
            text = (comment < 0 ? text : text[..comment]).Trim();
            if (text.Length > 0)
            {
                yield return new SourceLine(file, number, text);
            }
        }
    }

    public SourceException Fault(string what) => new($"{File}({Number}): {what}");

    /// <summary>The word at that place, which must be there.</summary>
    public string Word(int index, string what) =>
        index < Words.Count ? Words[index] : throw Fault($"\"{Text}\" lacks {what}.");

    public double Value(string word, string unit = "")
    {
        if (word.EndsWith(unit, StringComparison.Ordinal)
            && double.TryParse(word[..^unit.Length], NumberStyles.Float, CultureInfo.InvariantCulture, out double value))
        {
            return value;
        }

        throw Fault(unit.Length == 0 ? $"\"{word}\" is no number." : $"\"{word}\" is no number with {unit} behind it.");
    }

    /// <summary>A loudness such as -6dB, as a factor.</summary>
    public double Factor(string word) => Math.Pow(10, Value(word, "dB") / 20);

    /// <summary>A time such as 80ms or 1.5s, in seconds.</summary>
    public double Seconds(string word) =>
        word.EndsWith("ms", StringComparison.Ordinal) ? Value(word, "ms") / 1000 : Value(word, "s");

    /// <summary>A share such as 25%, as a factor.</summary>
    public double Share(string word) => Value(word, "%") / 100;
}
