namespace Game.Tests.SideBySide;

/// <summary>Writes files that another process may be reading: it finds the whole or nothing.</summary>
internal static class AtOnce
{
    public static void WriteLines(string file, IEnumerable<string> lines)
    {
        string draft = $"{file}.{Environment.ProcessId}";
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllLines(draft, lines);
        File.Move(draft, file, overwrite: true);
    }
}
