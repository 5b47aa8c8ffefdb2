using System.Diagnostics;
using System.Text;

namespace Fonts;

/// <summary>
/// Lists the words of texts that are written without blanks between them. Node.js, which the build needs anyway,
/// knows most of them.
/// </summary>
internal static class WordLister
{
    private const string Script = """
        const words = new Set();
        for (const part of new Intl.Segmenter(process.argv[1], { granularity: 'word' }).segment(require('fs').readFileSync(0, 'utf8'))) {
            if (/^([\u0E01-\u0E45\u0E47-\u0E4E]+|[\u4E00-\u9FFF]+)$/.test(part.segment)) words.add(part.segment);
        }
        console.log([...words].sort().join('\n'));
        """;

    /// <param name="language">As Node.js calls it.</param>
    /// <param name="ownWords">Those that it doesn't know.</param>
    public static string[] List(string language, IEnumerable<string> texts, string[] ownWords)
    {
        string others = ownWords.OrderByDescending(word => word.Length).Aggregate(string.Join('\n', texts), (text, word) => text.Replace(word, " ", StringComparison.Ordinal));
        using Process node = Process.Start(new ProcessStartInfo("node", ["-e", Script, language])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            StandardInputEncoding = new UTF8Encoding(encoderShouldEmitUTF8Identifier: false),
            StandardOutputEncoding = Encoding.UTF8,
        })!;
        node.StandardInput.Write(others);
        node.StandardInput.Close();
        string words = node.StandardOutput.ReadToEnd();
        node.WaitForExit();
        return node.ExitCode == 0
            ? words.Split('\n', StringSplitOptions.RemoveEmptyEntries)
            : throw new InvalidOperationException($"Node.js ended with status {node.ExitCode}.");
    }
}
