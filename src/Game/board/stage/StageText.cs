using System.Text;

namespace Game.Board;

/// <summary>Writes a text so that a file of keys and values keeps it whole: its blanks and slashes would end the value.</summary>
internal static class StageText
{
    public static string Encode(string? text) => (text ?? "")
        .Replace(@"\", @"\\").Replace(" ", @"\_").Replace("\t", @"\t").Replace("\r", "").Replace("\n", @"\n").Replace("//", @"/\/");

    public static string Decode(string value)
    {
        var text = new StringBuilder();
        for (int i = 0; i < value.Length; i++)
        {
            if (value[i] != '\\' || i + 1 == value.Length)
            {
                text.Append(value[i]);
                continue;
            }

            char next = value[++i];
            text.Append(next switch
            {
                '_' => " ",
                't' => "\t",
                'n' => "\n",
                '\\' or '/' => next.ToString(),
                _ => $@"\{next}",
            });
        }

        return text.ToString();
    }
}
