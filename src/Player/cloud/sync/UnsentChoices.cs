using Game.Config;

namespace Game.Cloud;

/// <summary>
/// A name and a head that the player has chosen and the cloud hasn't got yet. At a login the account's win over the
/// save's, so without these a lost upload would bring the old ones back.
/// </summary>
internal static class UnsentChoices
{
    private const string NameKey = "UnsentDisplayName", HeadKey = "UnsentHead";

    public static bool Any => DB.HasKey(NameKey) || DB.HasKey(HeadKey);

    public static void KeepName(string name) => DB.SetString(NameKey, name);

    public static void KeepHead(string head) => DB.SetString(HeadKey, head);

    public static void Forget() => Array.ForEach([NameKey, HeadKey], DB.DeleteKey);

    /// <summary>Before the account is merged into the profile.</summary>
    public static void WriteInto(CloudGameUser account)
    {
        if (DB.HasKey(NameKey))
        {
            account.DisplayName = DB.GetString(NameKey);
            account.UserType = KiiUserType.NameChangedUser;
        }

        if (DB.HasKey(HeadKey) && !HeadPictures.IsAddress(account.HeadUrl))
        {
            account.HeadUrl = DB.GetString(HeadKey);
        }
    }

    /// <summary>As an upload sets out.</summary>
    /// <returns>For when it has arrived. What was chosen meanwhile stays unsent.</returns>
    public static Action Send()
    {
        (string, string) sent = Now();
        return () =>
        {
            if (Now() == sent)
            {
                Forget();
            }
        };

        static (string, string) Now() => (DB.GetString(NameKey), DB.GetString(HeadKey));
    }
}
