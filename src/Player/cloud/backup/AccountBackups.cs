using System.Globalization;
using System.Text.Json.Nodes;
using Foundation;
using Game.App;
using Game.Config;

namespace Game.Cloud;

/// <summary>An account has one backup for each version of the game, so that the operators can undo what a bad version has done.</summary>
internal sealed class AccountBackups(CloudGameUser user)
{
    private const string Restored = "1";

    internal static readonly DayMark LastDay = new("BackDay");

    private static int ClientVersion => GameEnviroment.Instance.clientVersionNumber;

    /// <summary>Renews the running version's, at most once a day.</summary>
    public void MakeTodays()
    {
        if (LastDay.IsOn(user.ServerTime))
        {
            return;
        }

        LastDay.Set(user.ServerTime);
        if (user.BackUpDatas.Find(static kept => kept.DataVersion == ClientVersion) is not { } backup)
        {
            backup = user.CreatePublicData<CloudBackUpData>();
            backup.DataVersion = ClientVersion;
            backup.FinishedRollBack = "";
            user.BackUpDatas.Add(backup);
        }

        backup.Data = user.ToJson();
        backup.Save(static (_, state) =>
        {
            if (state.ResponseSuccess)
            {
                CloudLog.Log("[kiicloud] backup data success!");
            }
        });
    }

    /// <summary>Of the rules, the one that goes furthest back counts. It gets the newest backup that it allows, and each only once.</summary>
    public bool TryRestore(IEnumerable<CloudRollBack> rules)
    {
        int version = int.TryParse(user.Version, CultureInfo.InvariantCulture, out int saved) ? saved : ClientVersion;
        if (rules.Where(rule => rule.ToVersion < version).MinBy(rule => rule.ToVersion) is not { } rule
            || !rule.HoldsFor(user.Account)
            || user.BackUpDatas.Where(kept => kept.DataVersion <= rule.ToVersion).MaxBy(kept => kept.DataVersion) is not { FinishedRollBack: not Restored } backup)
        {
            return false;
        }

        if (CloudJson.Parse(backup.Data) is not { } data || data["AvailabeStage"].Or(0) < 1)
        {
            Log.Warning("[Cloud] a backup can't be read", ("version", backup.DataVersion));
            return false;
        }

        // Like the account, it may only know of the rollback when the save does.
        OnceSaved.Do(_ => backup.Save());
        News.Tell(new BackupRestored(rule.ToVersion));
        backup.FinishedRollBack = Restored;
        Restore(data);
        return true;
    }

    private void Restore(JsonObject data)
    {
        // Who has bound the account to a social network since then still logs in by that name.
        data.Remove("loginName");

        // An upload that names no revision lowers the account whatever other machines have written.
        data[CloudUser.RevisionKey] = null;
        user.LoadFrom(data);
        CloudSyncManager.Instance?.CoverWithServerData();
        CloudLoginManager.Instance?.RaiseRollbackDataFromServer();

        // Else the next login would merge back in what the server still has.
        user.Save(null, null);
    }
}
