using Foundation;

namespace Game.Config;

/// <summary>Where several people use a computer, home folders are often open to all of them. What the system keeps for a player is closed to the others.</summary>
public static class OwnersFolder
{
    private const UnixFileMode Owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    /// <summary>Makes it if there is none. A link leads where the player wants it, so the folder behind it keeps its rights.</summary>
    /// <returns>The same folder, also if it can't be closed: then it is somebody else's, or lies on a disk that knows no rights.</returns>
    public static string Close(string folder)
    {
        if (OperatingSystem.IsWindows())
        {
            // There it is closed already, with all that is in the player's profile.
            return folder;
        }

        try
        {
            DirectoryInfo found = Directory.CreateDirectory(folder, Owner);
            if (found.LinkTarget is null && (found.UnixFileMode & ~Owner) != 0)
            {
                found.UnixFileMode &= Owner;
            }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning("The save's folder can't be closed to others", ("path", folder), ("reason", exception.Message));
        }

        return folder;
    }
}
