using Game.Config;

namespace Game.Cloud;

/// <summary>
/// A name and a head that the player has chosen and the cloud hasn't got yet. At a login the account's win over the
/// save's, so without these a lost upload would bring the old ones back.
/// </summary>
internal static class UnsentChoices
{
    private static readonly Saved<string> Name = new("UnsentDisplayName", "");
    private static readonly Saved<string> Head = new("UnsentHead", "");

    public static bool Any => Name.Exists || Head.Exists;

    public static void KeepName(string name) => Name.Value = name;

    public static void KeepHead(string head) => Head.Value = head;

    public static void Forget()
    {
        Name.Delete();
        Head.Delete();
    }

    /// <summary>Before the account is merged into the profile.</summary>
    public static void WriteInto(CloudGameUser account)
    {
        if (Name.Exists)
        {
            account.DisplayName = Name.Value;
            account.UserType = KiiUserType.NameChangedUser;
        }

        if (Head.Exists && !HeadPictures.IsAddress(account.HeadUrl))
        {
            account.HeadUrl = Head.Value;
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

        static (string, string) Now() => (Name.Value, Head.Value);
    }
}
