using System.Reflection;

namespace Engine.Motion;

/// <summary>Content files that are part of the program itself, so that they are there in every test.</summary>
internal static class BuiltIn
{
    /// <summary>The lines with something on them, without comments, and whether they are indented.</summary>
    public static IEnumerable<(string Text, bool Indented)> Lines(string file)
    {
        using Stream stream = Assembly.GetExecutingAssembly().GetManifestResourceStream(file)
            ?? throw new InvalidOperationException($"{file} is missing in the program");
        using var reader = new StreamReader(stream);
        while (reader.ReadLine() is { } line)
        {
            int comment = line.IndexOf("//", StringComparison.Ordinal);
            string text = comment < 0 ? line : line[..comment];
            if (!string.IsNullOrWhiteSpace(text))
            {
                yield return (text.Trim(), char.IsWhiteSpace(text[0]));
            }
        }
    }
}
