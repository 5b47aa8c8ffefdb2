using System.Globalization;
using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Social;

/// <summary>The player's own picture, wherever it is kept and shown.</summary>
internal static class OwnHead
{
    /// <summary>The number of a built-in head, or the address of a photo.</summary>
    public static string Text => CloudLoginManager.Instance?.GetUserHeadStr(null) ?? LocalUser.Current.LocalHead;

    /// <summary>Of the built-in head; the first for a player who has none.</summary>
    public static int Number => HeadPictures.NumberOf(LocalUser.Current.LocalHead);

    /// <returns>The account has taken it, and wants uploading.</returns>
    public static bool Choose(int number)
    {
        LocalUser.Current.LocalHead = number.ToString(CultureInfo.InvariantCulture);
        News.Tell(HeadNews.Chosen);
        return CloudLoginManager.Instance?.ChangeHead() == true;
    }
}
