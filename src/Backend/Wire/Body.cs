using System.IO.Compression;
using System.Text;

namespace Backend;

/// <summary>A text or a picture, as it hangs on an object or stands at an address.</summary>
internal sealed record Body(string ContentType, byte[] Bytes)
{
    public const string AnyType = "application/octet-stream";

    /// <summary>The form in which the operators' lists and tables travel: Base64 of the gzip of their JSON.</summary>
    public static Body Packed(JsonObject json)
    {
        using var packed = new MemoryStream();
        using (var zip = new GZipStream(packed, CompressionLevel.Fastest))
        {
            zip.Write(Encoding.UTF8.GetBytes(json.ToJsonString()));
        }

        return new Body("text/plain", Encoding.ASCII.GetBytes(Convert.ToBase64String(packed.ToArray())));
    }
}
