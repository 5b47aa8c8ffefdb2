/*
 * Ties the cloud classes to the rest of the game. Listen turns news of restored backups, failed
 * claims and unsent results into message boxes, and Create installs the checks for downloaded
 * packages and head photos. The dump and script methods let a script order the next cloud answers,
 * wait until no request is pending and look at the account's state.
 */
using System.Text.Json.Nodes;
using Engine;
using Engine.Scripts;
using Game.App;
using Game.Board;
using Game.Config;
using Game.Modes;

namespace Game.Cloud;

/// <summary>The cloud's connection, and what its answers show.</summary>
internal sealed class CloudFeature : Feature
{
    /// <summary>
    /// Null when there is no transport as well as when it is idle.
    /// </summary>
    public override string? Moving => CloudTransport.Instance is { IsBusy: true } ? "a cloud request" : null;

    public override void Listen()
    {
        News.Listen<BackupRestored>(static news => UIMessageBox.Tell("BackUpAlert", news.Version));
        News.Listen<ClaimNews>(static _ => UIMessageBox.Tell("ChallengeClaimFailed"));
        News.Listen<ResultNotSent>(static news => AskToSendAgain(news.Upload));
    }

    public override void Create()
    {
        // Hands over the method itself; it runs only when a package is to be checked.
        Only<PackageCheck>.Set(FaultsWith);
        Only<PhotoCheck>.Set(HeadPhotos.Check);
    }

    public override void AddTo(Dump dump) => dump.Add("cloud", static () => new JsonObject
    {
        ["state"] = CloudLoginManager.Instance?.CurrLoginState.ToString(),
        ["flow"] = CloudLoginManager.Instance?.CurrLoginFlow.ToString(),
        ["numberId"] = CloudLoginManager.Instance?.CurrentUser.NumberId,
        ["friends"] = ShareDump.Friends,
        ["messages"] = ShareDump.Messages,
        ["likes"] = ShareDump.Likes,
        ["backups"] = CloudLoginManager.Instance?.CurrentUser.BackUpDatas.Count,
        ["sent"] = CloudTransport.Instance?.Sent,
        ["pending"] = CloudTransport.Instance?.Pending,
        ["ordersLeft"] = CloudOrders.Waiting,
    });

    public override void AddTo(Script script, InputCommands hand)
    {
        // The fourth word is optional and becomes an empty text when it is left out.
        script.Add("answer cloud", static line => CloudOrders.Order(NextAnswer<CloudAnswer>.Parse(line.Word(2)), line.Words.ElementAtOrDefault(3) ?? ""));
        script.Add("until cloud", static line => GameCommands.Until(
            line, 2, () => CloudTransport.Instance is { Pending: 0 }, () => $"{CloudTransport.Instance?.Pending} requests haven't ended"));
    }

    private static List<string> FaultsWith(IReadOnlyDictionary<string, string> files)
    {
        Services services = BaseApplication.BaseSingleton.Scene.Services;
        // Try gets the package's files and the checks to run on them, and what it finds is
        // returned as the list of faults.
        return new ConfigCheck(services.Texts, services.Pictures.Has).Try(files, check =>
        {
            Features.Check(check);
            // Several levels may name the same stage file, so each is read once, and stages that
            // the package doesn't bring are passed over.
            foreach (string stage in CapsConfig.Instance.LevelMap.Values.Select(level => level.fileName).Distinct().Where(files.ContainsKey))
            {
                // The stage that is read isn't kept; reading it is the test, since bad data
                // throws.
                StageFile.Read(files[stage], stage, levelNum: 0);
            }
        });
    }

    private static void AskToSendAgain(ChallengeResultUpload upload)
    {
        // The box has to be shown first, because the function for closing is then set on that same
        // window.
        UIMessageBox.ShowConfirm(Localization.Get("ChallengeNetError"), issub: true, null, SendAgain, Localization.Get("Cancel"), Localization.Get("Confirm"));

        // The back key closes the box too.
        Windows.Get<UIMessageBox>().SetFunc(static () => RankManager.IsCommitingChallengeResult = false);

        void SendAgain()
        {
            // Closes the question before the same upload is started once more.
            Windows.CloseFront();
            upload.Start();
        }
    }
}
