using System.Text;

namespace Foundation;

/// <summary>Reads and replaces files as a whole: whatever fails on the way, the old file or the new one is there.</summary>
public static class WholeFile
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(1);

    /// <summary>Another program may have it open too. A virus scanner lets nobody else in, but only for a moment.</summary>
    /// <param name="most">For who only needs its beginning.</param>
    public static byte[] Read(string path, int most = int.MaxValue)
    {
        byte[] content = [];
        LockedFile.Await(
            Patience,
            () =>
            {
                using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
                content = new byte[Math.Min(file.Length, most)];
                file.ReadExactly(content);
            },
            failure => failure is IOException && File.Exists(path));
        return content;
    }

    public static string ReadText(string path)
    {
        using var reader = new StreamReader(new MemoryStream(Read(path)));
        return reader.ReadToEnd();
    }

    /// <summary>Makes a new file on which the whole run rests. A scanner looks at those first, so it is tried for a while.</summary>
    public static void Make(Action work) =>
        LockedFile.Await(Patience, work, static failure => failure is IOException or UnauthorizedAccessException);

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
