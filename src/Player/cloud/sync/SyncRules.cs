using Game.App;
using Game.Config;
using Game.Events;
using Game.Rewards;

namespace Game.Cloud;

/// <summary>For the fields that no mode describes: how the profile takes each from the account, and how it gives it.</summary>
internal static class SyncRules
{
    private static LocalUser User => LocalUser.Current;

    public static (Action<CloudGameUser>? ToClient, Action<CloudGameUser> ToCloud) Of(string cloudKey) => cloudKey switch
    {
        "Pets" => (TakePets, GivePets),
        "PetInChallenge" => (null, GivePetsInChallenge),
        "HeadUrl" => (TakeHead, GiveHead),
        "Archivements" => (TakeAchievements, GiveAchievements),
        "Sentiment" => (TakeLikes, GiveLikes),
        "TotalStar" => (null, GiveStars),
        _ => throw new ArgumentException($"{cloudKey} has no rules"),
    };

    public static void TakeAchievements(CloudGameUser account) => ArchivementManager.Instance?.LoadServerData(account.Archivements);

    public static void TakeLikes(CloudGameUser account) => User.Sentiment = Math.Max(User.Sentiment, account.PublicData.Sentiment);

    private static void TakePets(CloudGameUser account) => PetManager.Instance?.LoadServerPets(account.Pets);

    private static void GivePets(CloudGameUser account) => account.Pets = PetManager.Instance?.GetBetterPetStr(account.Pets) ?? account.Pets;

    private static void GivePetsInChallenge(CloudGameUser account) => account.PetInChallenge = PetManager.Instance?.SlotsText ?? "0,0,0";

    private static void TakeHead(CloudGameUser account)
    {
        string head = account.HeadUrl;
        if (head.Length == 0)
        {
            account.HeadUrl = CloudLoginManager.Instance!.PickHead();
        }
        else if (HeadPictures.IsAddress(head))
        {
            News.Tell(HeadNews.PhotoKnown);
        }

        User.LocalHead = account.HeadUrl;
        if (HeadPictures.Waiting.Exists)
        {
            CloudLoginManager.Instance!.SaveHeadImg(HeadPictures.Waiting.Value, null);
        }
    }

    private static void GiveHead(CloudGameUser account)
    {
        if (account.HeadUrl.Length == 0 && HeadPictures.IsAddress(HeadPictures.Published.Value))
        {
            account.HeadUrl = HeadPictures.Published.Value;
        }
    }

    /// <summary>They hold what the account had: that was merged into them first, however far another machine has come since.</summary>
    private static void GiveAchievements(CloudGameUser account) =>
        account.Archivements = ArchivementManager.Instance?.GetArchivementStr() ?? account.Archivements;

    private static void GiveLikes(CloudGameUser account) => account.PublicData.Sentiment = Math.Max(User.Sentiment, account.PublicData.Sentiment);

    private static void GiveStars(CloudGameUser account) => account.TotalStar = Math.Max(User.TotalStar, account.TotalStar);
}
