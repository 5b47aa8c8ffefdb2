using System.Security.Cryptography;
using System.Text;
using Foundation;
using Game.Config;

namespace Game.Cloud;

/// <summary>
/// An entry of the save that gives access to an account. It is encrypted with a key that lies beside the save
/// and that only the user can read, so a save that is passed on gives nothing away.
/// </summary>
public sealed class SavedSecret(string key) : SavedEntry(key)
{
    public const string KeyFile = "save.key";

    private const int KeyBytes = 32, NonceBytes = 12, TagBytes = 16;

    /// <summary>Empty when there is none, or it doesn't decrypt. Where no key can be kept, the value isn't either.</summary>
    public string Value
    {
        get
        {
            try
            {
                return Decrypt(Convert.FromBase64String(DB.GetString(Key)));
            }
            catch (Exception exception) when (exception is FormatException or CryptographicException or IOException or UnauthorizedAccessException)
            {
                return "";
            }
        }

        set
        {
            try
            {
                DB.SetString(Key, Convert.ToBase64String(Encrypt(value)));
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Log.Warning("A secret can't be kept", ("key", Key), ("reason", exception.Message));
                Delete();
            }
        }
    }

    private static string KeyPath => DB.Folder.Length > 0 ? Path.Combine(DB.Folder, KeyFile) : throw new IOException("No save is open");

    /// <summary>Sees to it that there is a key. One that is new waits for the disk, which a game that loads can do.</summary>
    public static void Prepare()
    {
        try
        {
            _ = ReadKey() ?? MakeKey();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The first secret that can't be kept says so.
        }
    }

    private static string Decrypt(byte[] kept)
    {
        if (kept.Length < NonceBytes + TagBytes || ReadKey() is not { } secret)
        {
            return "";
        }

        byte[] plain = new byte[kept.Length - NonceBytes - TagBytes];
        using var cipher = new AesGcm(secret, TagBytes);
        cipher.Decrypt(kept.AsSpan(0, NonceBytes), kept.AsSpan(NonceBytes + TagBytes), kept.AsSpan(NonceBytes, TagBytes), plain);
        return Encoding.UTF8.GetString(plain);
    }

    private static byte[] Encrypt(string value)
    {
        byte[] plain = Encoding.UTF8.GetBytes(value);
        byte[] kept = new byte[NonceBytes + TagBytes + plain.Length];
        RandomNumberGenerator.Fill(kept.AsSpan(0, NonceBytes));
        using var cipher = new AesGcm(ReadKey() ?? MakeKey(), TagBytes);
        cipher.Encrypt(kept.AsSpan(0, NonceBytes), plain, kept.AsSpan(NonceBytes + TagBytes), kept.AsSpan(NonceBytes, TagBytes));
        return kept;
    }

    private static byte[]? ReadKey() => File.Exists(KeyPath) && WholeFile.Read(KeyPath) is { Length: KeyBytes } key ? key : null;

    private static byte[] MakeKey()
    {
        // The rights are only set on a file that is new.
        File.Delete(KeyPath);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        byte[] key = RandomNumberGenerator.GetBytes(KeyBytes);
        using var file = new FileStream(KeyPath, options);
        file.Write(key);

        // After a power cut the save would be without its account.
        file.Flush(flushToDisk: true);
        return key;
    }
}
