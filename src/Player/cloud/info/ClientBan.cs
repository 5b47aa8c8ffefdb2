using Game.App;

namespace Game.Cloud;

/// <summary>Ends a game whose version the operators have banned.</summary>
public static class ClientBan
{
    /// <summary>After a login. However the message goes, the game goes with it.</summary>
    public static void Enforce()
    {
        if (AnnouncedVersion.IsBanned)
        {
            News.Tell(OperatorsNews.Banned);
        }
    }
}
