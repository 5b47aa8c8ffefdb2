using System.Security.Cryptography;
using System.Text;
using Foundation;
using Game.Config;

namespace Game.Cloud;

/// <summary>
/// Entries of the save that give access to an account. They are encrypted with a key that lies beside the save
/// and that only the user can read, so a save that is passed on gives nothing away.
/// </summary>
public static class SecretStore
{
    public const string KeyFile = "save.key";

    private const int KeyBytes = 32, NonceBytes = 12, TagBytes = 16;

    /// <summary>Empty when there is none, or it doesn't decrypt.</summary>
    public static string Get(string key)
    {
        try
        {
            byte[] kept = Convert.FromBase64String(DB.GetString(key));
            if (kept.Length < NonceBytes + TagBytes || ReadKey() is not { } secret)
            {
                return "";
            }

            byte[] plain = new byte[kept.Length - NonceBytes - TagBytes];
            using var cipher = new AesGcm(secret, TagBytes);
            cipher.Decrypt(kept.AsSpan(0, NonceBytes), kept.AsSpan(NonceBytes + TagBytes), kept.AsSpan(NonceBytes, TagBytes), plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (Exception exception) when (exception is FormatException or CryptographicException or IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }

    /// <summary>Where no key can be kept, the value isn't either.</summary>
    public static void Set(string key, string value)
    {
        try
        {
            byte[] plain = Encoding.UTF8.GetBytes(value);
            byte[] kept = new byte[NonceBytes + TagBytes + plain.Length];
            RandomNumberGenerator.Fill(kept.AsSpan(0, NonceBytes));
            using var cipher = new AesGcm(ReadKey() ?? MakeKey(), TagBytes);
            cipher.Encrypt(kept.AsSpan(0, NonceBytes), plain, kept.AsSpan(NonceBytes + TagBytes), kept.AsSpan(NonceBytes, TagBytes));
            DB.SetString(key, Convert.ToBase64String(kept));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning("A secret can't be kept", ("key", key), ("reason", exception.Message));
            DB.DeleteKey(key);
        }
    }

    private static string KeyPath => DB.Folder.Length > 0 ? Path.Combine(DB.Folder, KeyFile) : throw new IOException("No save is open");

    private static byte[]? ReadKey() => File.Exists(KeyPath) && File.ReadAllBytes(KeyPath) is { Length: KeyBytes } key ? key : null;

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
        return key;
    }
}
