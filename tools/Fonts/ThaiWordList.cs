using System.Diagnostics;
using System.Text;

namespace Fonts;

/// <summary>
/// Lists the words of Thai texts, which are written without blanks between them. Node.js, which the build
/// needs anyway, knows most of them.
/// </summary>
internal static class ThaiWordList
{
    private const string Script = """
        const words = new Set();
        for (const part of new Intl.Segmenter('th', { granularity: 'word' }).segment(require('fs').readFileSync(0, 'utf8'))) {
            if (/^[\u0E01-\u0E45\u0E47-\u0E4E]+$/.test(part.segment)) words.add(part.segment);
        }
        console.log([...words].sort().join('\n'));
        """;

    /// <param name="ownWords">A file with those that it doesn't know.</param>
    public static void Write(string file, IEnumerable<string> texts, string ownWords)
    {
        string[] own = [.. File.ReadLines(ownWords).Where(line => !line.StartsWith('#')).SelectMany(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))];
        string others = own.OrderByDescending(word => word.Length).Aggregate(string.Join('\n', texts), (text, word) => text.Replace(word, " ", StringComparison.Ordinal));
        using Process node = Process.Start(new ProcessStartInfo("node", ["-e", Script])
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
        if (node.ExitCode != 0)
        {
            throw new InvalidOperationException($"Node.js ended with status {node.ExitCode}.");
        }

        File.WriteAllText(file, words + string.Join('\n', own));
    }
}
