/*
 * Lets OwnersFolder.Close loose on a new folder, an open one, a link and a plain file, and
 * compares the paths it returns and the rights it leaves.
 */
using System.Runtime.Versioning;
using Game.Config;

namespace Player.Tests.Config;

[UnsupportedOSPlatform("windows")]
public sealed class OwnersFolderTests : IDisposable
{
    /// <summary>
    /// Read, write and enter for the owner alone, 700 in octal.
    /// </summary>
    private const UnixFileMode Owner = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;
    /// <summary>
    /// The owner's rights, with reading and entering for everybody else, 755 in octal.
    /// </summary>
    private const UnixFileMode All = Owner | UnixFileMode.GroupRead | UnixFileMode.GroupExecute | UnixFileMode.OtherRead | UnixFileMode.OtherExecute;

    private readonly string _folder = Directory.CreateTempSubdirectory("owners").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void ANewFolderAndOneThatWasOpenAreClosedAndOneBehindALinkIsLeftAlone()
    {
        // The attribute on the class only informs the analyzer and skips no test. Unix file modes
        // throw on Windows, so the test leaves by itself.
        if (OperatingSystem.IsWindows())
        {
            return;
        }

        string open = Directory.CreateDirectory(Path.Combine(_folder, "open"), All).FullName;
        string shared = Directory.CreateDirectory(Path.Combine(_folder, "shared"), All).FullName;
        string link = Directory.CreateSymbolicLink(Path.Combine(_folder, "link"), shared).FullName;
        string fresh = Path.Combine(_folder, "game", "edition");
        // Select is lazy: Close runs while Equal walks the paths, so this line has to come before
        // the modes are read. The link's target must keep its open rights.
        Assert.Equal([fresh, open, link], ((string[])[fresh, open, link]).Select(OwnersFolder.Close));
        Assert.Equal((Owner, Owner, All), (File.GetUnixFileMode(fresh), File.GetUnixFileMode(open), File.GetUnixFileMode(shared)));
    }

    [Fact]
    public void WhereThereCanBeNoFolderTheGameFindsOutByItself()
    {
        // A file stands where the folder should be. Close must return the path and not throw.
        string file = Path.Combine(_folder, "file");
        File.WriteAllText(file, "");
        Assert.Equal(file, OwnersFolder.Close(file));
    }
}
