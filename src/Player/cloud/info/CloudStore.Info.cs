using Game.App;
using Game.Config;

namespace Game.Cloud;

/// <summary>What the operators tell all players: flags, versions, notices.</summary>
public sealed partial class CloudStore
{
    private static readonly PackedRecords<ActivityItem> Activities = new("Activitys");

    public GameInfo GameInformation { get; private set; } = new();

    public NoticeBoard Notices { get; } = new();

    public List<NoticeItem> LocalNotice => Notices.Todays;

    public static void SetGameVersion(GameVersion? version) => AnnouncedVersion.Take(version);

    public static void SetGameActivites(List<ActivityItem> listactives) => Activities.Value = listactives;

    /// <summary>They can come before the account does, or without it; then the save says how far the player is.</summary>
    public void SetGameNotices(List<NoticeItem> serverNotices) =>
        Notices.Merge(serverNotices, CurrentUser.AvailabeStage > 0 ? CurrentUser.AvailabeStage : LocalUser.Current.StageAvailableCount);

    /// <summary>Fetches the record and acts on it.</summary>
    public void GetGameInformation(Action? callback = null, Action? onError = null) => QueryGameInfomation(
        info =>
        {
            SetGameVersion(info.FindVersion(GameEnviroment.Instance.clientVersionNumber, GameEnviroment.Instance.ChannelName));
            SetGameActivites(info.Activities);
            SetGameNotices(info.Notices);
            CatchUp();
            callback?.Invoke();
        },
        onError);

    /// <summary>Fetches the record with its body, and then looks for newer tables.</summary>
    public void QueryGameInfomation(Action<GameInfo> callback, Action? onError = null)
    {
        new CloudBucket("GameInfoBucket").Query(null, (objects, state) =>
        {
            if (!state.ResponseSuccess || objects.Count == 0)
            {
                Fail();
                return;
            }

            GameInfo info = GameInformation = new GameInfo(objects[0]);
            info.DownLoadBody(
                () =>
                {
                    callback(info);
                    TryToDownloadConfig(null);
                },
                Fail);
        });

        void Fail()
        {
            GlobalVars.DownloadConfigFinished = true;
            onError?.Invoke();
        }
    }

    /// <summary>What the record says holds at once.</summary>
    private static void CatchUp()
    {
        News.Tell(OperatorsNews.Fetched);
        if (IsLoggedIn)
        {
            ClientBan.Enforce();
        }
    }
}
