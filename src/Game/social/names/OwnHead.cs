using System.Globalization;
using Game.Cloud;
using Game.Config;
using Game.Map;

namespace Game.Social;

/// <summary>The player's own picture, wherever it is kept and shown.</summary>
internal static class OwnHead
{
    /// <summary>What a <see cref="SocialHeadTexture"/> is to show.</summary>
    public static string Text => CloudLoginManager.Instance?.GetUserHeadStr(null) ?? LocalUser.Current.LocalHead;

    /// <summary>Of the built-in head; the first for a player who has none.</summary>
    public static int Number => SocialHeadTexture.NumberOf(LocalUser.Current.LocalHead);

    /// <returns>The account has taken it, and wants uploading.</returns>
    public static bool Choose(int number)
    {
        DB.SetString("LocalHead", LocalUser.Current.LocalHead = number.ToString(CultureInfo.InvariantCulture));
        MapController.Instance?.RefreshMySocialHead();
        return CloudLoginManager.Instance?.ChangeHead() == true;
    }
}
