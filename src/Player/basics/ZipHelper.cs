using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Game;

/// <summary>The form of long texts in the save and from the server: UTF-8, gzip, Base64.</summary>
public static class ZipHelper
{
    /// <summary>Far more than any text of ours, and little enough to hold in memory.</summary>
    private const int Limit = 32 * 1024 * 1024;

    public static string GZipCompressString(string? rawString) =>
        string.IsNullOrEmpty(rawString) ? "" : Convert.ToBase64String(Compress(Encoding.UTF8.GetBytes(rawString)));

    /// <exception cref="FormatException">The text is not Base64.</exception>
    /// <exception cref="InvalidDataException">The data is damaged, cut off or too long.</exception>
    public static string GZipDecompressString(string? zippedString) =>
        string.IsNullOrEmpty(zippedString) ? "" : Encoding.UTF8.GetString(Decompress(Convert.FromBase64String(zippedString)));

    public static byte[] Compress(byte[] rawData)
    {
        using var zipped = new MemoryStream();
        using (var gzip = new GZipStream(zipped, CompressionLevel.Optimal))
        {
            gzip.Write(rawData);
        }

        return zipped.ToArray();
    }

    public static byte[] Decompress(byte[] zippedData)
    {
        using var raw = new MemoryStream();
        using var gzip = new GZipStream(new MemoryStream(zippedData), CompressionMode.Decompress);
        byte[] block = new byte[64 * 1024];
        for (int read = gzip.Read(block); read > 0; read = gzip.Read(block))
        {
            raw.Write(block, 0, read);
            if (raw.Length > Limit)
            {
                throw new InvalidDataException("Too long once unpacked");
            }
        }

        // The stream itself takes data that was cut off for whole; its last four bytes tell the length.
        if (zippedData.Length < 4 || BinaryPrimitives.ReadUInt32LittleEndian(zippedData.AsSpan(^4)) != raw.Length)
        {
            throw new InvalidDataException("Cut off");
        }

        return raw.ToArray();
    }
}
