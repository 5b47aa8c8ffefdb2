using System.Globalization;
using Game.Config;

namespace Game.Cloud;

/// <summary>What the operators last said about this client. It is kept in the save, so it also holds while they can't be reached.</summary>
public static class AnnouncedVersion
{
    private const string NumberKey = "NewVersion";
    private const string NotesKey = "NewVersionContents";
    private const string AddressKey = "NewVersionUrl";
    private const string ForceKey = "ForceUpdate";
    private const string BanKey = "BanClient";

    /// <summary>The newest version there is; 0 when none is announced.</summary>
    /// <exception cref="FormatException">The save holds something else there.</exception>
    public static int Number => DB.HasKey(NumberKey) ? DB.GetString(NumberKey).ToInt() : 0;

    public static bool IsForced => DB.GetInt(ForceKey) > 0;

    public static bool IsBanned => DB.GetInt(BanKey) > 0;

    /// <summary>Empty without one.</summary>
    public static string Address => DB.GetString(AddressKey);

    /// <summary>What is new; empty when that isn't known.</summary>
    public static string Notes
    {
        get
        {
            try
            {
                return ZipHelper.GZipDecompressString(DB.GetString(NotesKey));
            }
            catch (Exception fault) when (fault is FormatException or InvalidDataException)
            {
                OperatorData.Drop(NotesKey, fault.Message);
                return "";
            }
        }
    }

    /// <summary>The day of the year on which an update that can wait was last offered.</summary>
    public static int OfferedOn
    {
        get => DB.GetInt("LastShowNewVersionDay", -1);
        set => DB.SetInt("LastShowNewVersionDay", value);
    }

    /// <summary>Without an entry nothing is announced any more, but a ban stays.</summary>
    public static void Take(GameVersion? version)
    {
        if (version is null)
        {
            DB.DeleteKey(NumberKey);
            return;
        }

        DB.SetString(NumberKey, version.LatestVersion.ToString(CultureInfo.InvariantCulture));
        DB.SetString(NotesKey, ZipHelper.GZipCompressString(version.UpdateContent));
        DB.SetInt(ForceKey, version.ForceUpdate);
        DB.SetInt(BanKey, version.Ban);
        if (version.DownLoadUrl?.Contains("http") == true)
        {
            DB.SetString(AddressKey, version.DownLoadUrl);
        }
        else
        {
            DB.DeleteKey(AddressKey);
        }
    }
}
