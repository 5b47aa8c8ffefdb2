using System.Text;

namespace Foundation;

/// <summary>Replaces a file as a whole: whatever fails on the way, the old file or the new one is there.</summary>
public static class WholeFile
{
    public static void Write(string path, string content) => Write(path, [.. Encoding.UTF8.Preamble, .. Encoding.UTF8.GetBytes(content)]);

    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        string beside = path + ".new";
        using (FileStream file = File.Create(beside))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }

        File.Move(beside, path, overwrite: true);
    }
}
