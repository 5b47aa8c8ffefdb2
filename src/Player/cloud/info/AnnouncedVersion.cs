using System.Globalization;
using Game.Config;

namespace Game.Cloud;

/// <summary>What the operators last said about this client. It is kept in the save, so it also holds while they can't be reached.</summary>
public static class AnnouncedVersion
{
    private const string NotesKey = "NewVersionContents";

    internal static readonly Saved<string> SavedNumber = new("NewVersion", "");
    private static readonly Saved<string> SavedNotes = new(NotesKey, "");
    private static readonly Saved<string> SavedAddress = new("NewVersionUrl", "");
    private static readonly Saved<int> Force = new("ForceUpdate", 0);
    private static readonly Saved<int> Ban = new("BanClient", 0);
    private static readonly Saved<int> SavedOffer = new("LastShowNewVersionDay", -1);

    /// <summary>The newest version there is; 0 when none is announced.</summary>
    /// <exception cref="FormatException">The save holds something else there.</exception>
    public static int Number => SavedNumber.Exists ? SavedNumber.Value.ToInt() : 0;

    public static bool IsForced => Force.Value > 0;

    public static bool IsBanned => Ban.Value > 0;

    /// <summary>Empty without one.</summary>
    public static string Address => SavedAddress.Value;

    /// <summary>What is new; empty when that isn't known.</summary>
    public static string Notes
    {
        get
        {
            try
            {
                return ZipHelper.GZipDecompressString(SavedNotes.Value);
            }
            catch (Exception fault) when (fault is FormatException or InvalidDataException)
            {
                OperatorData.Drop(NotesKey, fault.Message);
                return "";
            }
        }
    }

    /// <summary>The day of the year on which an update that can wait was last offered.</summary>
    public static int OfferedOn { get => SavedOffer.Value; set => SavedOffer.Value = value; }

    /// <summary>Without an entry nothing is announced any more, but a ban stays.</summary>
    public static void Take(GameVersion? version)
    {
        if (version is null)
        {
            SavedNumber.Delete();
            return;
        }

        SavedNumber.Value = version.LatestVersion.ToString(CultureInfo.InvariantCulture);
        SavedNotes.Value = ZipHelper.GZipCompressString(version.UpdateContent);
        Force.Value = version.ForceUpdate;
        Ban.Value = version.Ban;
        if (version.DownLoadUrl?.Contains("http") == true)
        {
            SavedAddress.Value = version.DownLoadUrl;
        }
        else
        {
            SavedAddress.Delete();
        }
    }
}
