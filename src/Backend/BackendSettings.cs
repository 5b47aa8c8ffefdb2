/*
 * Loads the two secrets from a small text file, or makes and stores them. Open first reads without
 * a lock; when that yields nothing, it takes the folder's lock, reads again and only then creates.
 * ByChance makes the same kind of settings without touching the disk, and Create uses it to fill a
 * new file.
 */
using System.Security.Cryptography;
using System.Text;
using Foundation;

namespace Backend;

/// <summary>The secrets that clients need. They are made by chance, once for each folder, in a file that only the user can read.</summary>
public sealed class BackendSettings
{
    public const string FileName = "settings.txt";

    /// <summary>Follows the number id where an account shows it as its "emailAddress".</summary>
    public const string NumberDomain = "@players.invalid";

    private const int KeyLength = 32, PasswordLength = 8;

    private BackendSettings(string appKey, string password)
    {
        AppKey = appKey;
        Password = password;
    }

    public string AppKey { get; }

    /// <summary>The same for every account.</summary>
    public string Password { get; }

    /// <summary>Nothing where the folder can't be used.</summary>
    internal static BackendSettings? Open(string folder, Clock clock)
    {
        try
        {
            string path = Path.Combine(folder, FileName);
            if (Read(path) is { } settings)
            {
                return settings;
            }

            Directory.CreateDirectory(folder);
            using FolderLock alone = FolderLock.Take(folder);
            // Read again under the lock, as another process may have written the file since the
            // first look. Creating at once would replace secrets it already uses.
            return Read(path) ?? Create(path, clock);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning("The backend's folder can't be used", ("reason", exception.Message));
            return null;
        }
    }

    internal static BackendSettings ByChance() => new(
        RandomNumberGenerator.GetHexString(KeyLength, lowercase: true),
        RandomNumberGenerator.GetString("0123456789", PasswordLength));

    /// <summary>
    /// Null for an absent file and for a malformed one alike. The text must split at blanks into
    /// exactly four words, with 32 characters for the key and 8 for the password; only lengths are
    /// checked.
    /// </summary>
    private static BackendSettings? Read(string path) =>
        File.Exists(path)
        && WholeFile.ReadText(path).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)
            is [nameof(AppKey), { Length: KeyLength } key, nameof(Password), { Length: PasswordLength } password]
            ? new BackendSettings(key, password)
            : null;

    private static BackendSettings Create(string path, Clock clock)
    {
        if (File.Exists(path))
        {
            DamagedFile.SetAside(path, clock);
        }

        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
        {
            // Set only here because the property throws on Windows.
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        BackendSettings settings = ByChance();
        string beside = path + ".new";
        using (var file = new FileStream(beside, options))
        {
            file.Write(Encoding.UTF8.GetBytes($"{nameof(AppKey)}\t{settings.AppKey}\n{nameof(Password)}\t{settings.Password}\n"));
            file.Flush(flushToDisk: true);
        }

        // The finished, flushed file takes its name last, so a crash midway leaves no half-written
        // settings there. This move doesn't overwrite, so the path must be free by now.
        WholeFile.Make(() => File.Move(beside, path));
        return settings;
    }
}
