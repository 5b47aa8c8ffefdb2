using System.Collections;
using Foundation;
using Game.App;
using Game.Config;
using Game.Events;
using Game.Rewards;
using Game.Shop;

namespace Game.Cloud;

/// <summary>Carries the <see cref="SyncedFields"/> between the profile and the account. Only a rollback ever sets the player back.</summary>
public sealed class CloudSyncManager
{
    private readonly CloudLoginManager _login = CloudLoginManager.Instance!;

    public CloudSyncManager()
    {
        Only<CloudSyncManager>.Set(this);
        _login.OnUploadDataToServer += Instance_OnUploadDataToServer;
        _login.OnDownloadDataFromServer += AfterLogin.Run;
        _login.OnRollbackDataFromServer += Instance_OnRollbackDataFromServer;
    }

    /// <summary>None after a quick start, which has no cloud.</summary>
    public static CloudSyncManager? Instance => Only<CloudSyncManager>.Instance;

    /// <summary>Writes the profile into the account's record, which the caller then saves.</summary>
    public void SyncDataToCloud()
    {
        CloudGameUser account = _login.CurrentUser;
        foreach (SyncedField field in SyncedFields.All)
        {
            Merge(field, account, toCloud: true);
        }
    }

    /// <summary>Merges the account into the profile, a field a frame, while the game goes on. A log-out ends that without the callback.</summary>
    public void SyncDataToClient(Action callback) => Only<Routines>.Needed.Start(Download(_login.CurrentUser, callback));

    /// <summary>The account has been set back, and the profile follows it. What the account has never been told stays.</summary>
    public void CoverWithServerData()
    {
        Log.Info("progress replaced", ("by", "that of the account"));
        CloudGameUser account = _login.CurrentUser;
        foreach (SyncedField field in SyncedFields.All.Where(field => account.Has(field.CloudKey)))
        {
            Try(field, () => field.Cover(account));
        }
    }

    /// <summary>A number takes those that go with it along, in the same tick, so that no kill comes between them.</summary>
    private static void Merge(SyncedField field, CloudGameUser account, bool toCloud) => Try(field, () =>
    {
        if (SyncedFields.All.FirstOrDefault(other => other.CloudKey == field.GoesWith) is { } leader && leader.CompareWith(account) != 0)
        {
            return;
        }

        foreach (SyncedField follower in SyncedFields.All.Where(other => other.GoesWith == field.CloudKey))
        {
            if (toCloud && field.CompareWith(account) > 0)
            {
                follower.Upload(account, CloudSyncMode.UseClient);
            }
            else if (!toCloud && field.CompareWith(account) < 0)
            {
                follower.Download(account, CloudSyncMode.UseServer);
            }
        }

        if (toCloud)
        {
            field.Upload(account, field.UploadMode);
        }
        else
        {
            field.Download(account, field.DownloadMode);
        }
    });

    /// <summary>A value that can't be read costs no other field.</summary>
    private static void Try(SyncedField field, Action work) => Guard.Run($"自动同步错误，请检查LocalUser中的配置 {field.CloudKey}", work);

    private IEnumerator Download(CloudGameUser account, Action callback)
    {
        while (!GlobalVars.InitFinished)
        {
            yield return null;
        }

        UnsentChoices.WriteInto(account);
        foreach (SyncedField field in SyncedFields.All.TakeWhile(_ => account == _login.CurrentUser))
        {
            Merge(field, account, toCloud: false);
            yield return null;
        }

        if (account == _login.CurrentUser)
        {
            // An account that was never uploaded to has stages without their pets.
            Guard.Run("opening the pets of the account's stages", () => PetManager.Instance?.UnlockNormalPet());
            callback();
        }
    }

    private void Instance_OnUploadDataToServer() => LocalUser.Current.GameStatistics?.FriendCount = _login.CurrentUser.Friends.Count;

    private void Instance_OnRollbackDataFromServer()
    {
        DB.ClearCoreResourceChange();
        LocalUser user = LocalUser.Current;
        user.StageFTUEFinished = user.CurStageNum = user.FinishedStageCount;
        GameUserItemManager.Instance.ReloadItemData();
        PetManager.Instance?.Reload();
        ArchivementManager.Instance?.Reload();
        News.Tell(LoginNews.ProgressReplaced);
    }
}
