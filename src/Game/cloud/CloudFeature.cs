using System.Text.Json.Nodes;
using Backend;
using Engine.Scripts;
using Game.App;
using Game.Config;
using Game.Social;

namespace Game.Cloud;

/// <summary>The endpoint and the way to it. It comes before all else of the cloud.</summary>
internal sealed class CloudFeature : Feature
{
    public override string? Moving => CloudTransport.Instance is { IsBusy: true } ? "a cloud request" : null;

    public override void Create()
    {
        CloudOptions options = Only<CloudOptions>.Instance ?? new CloudOptions();
        bool isOffLine = options.IsNone || GameEnviroment.Instance.OffLineMode;
        BackendThread? backend = isOffLine ? null : OpenBackend(options.FolderFor(DB.Folder));
        _ = new CloudTransport(backend) { ReadOutside = SocialPortraits.Read };
        _ = new CloudInitializing
        {
            AppID = GameEnviroment.Instance.CurSkin.ToString(),
            AppKey = backend?.Settings.AppKey ?? "",
            Password = backend?.Settings.Password ?? "",
            ServerType = options.ServerType,
            IsOffLine = isOffLine,
        };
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
        script.Add("answer cloud", static line => CloudOrders.Order(NextAnswer<CloudAnswer>.Parse(line.Word(2)), line.Words.ElementAtOrDefault(3) ?? ""));
        script.Add("until cloud", static line => GameCommands.Until(
            line, 2, () => CloudTransport.Instance is { Pending: 0 }, () => $"{CloudTransport.Instance?.Pending} requests haven't ended"));
    }

    public override void Forget() => CloudTransport.Instance?.Dispose();

    private static BackendThread OpenBackend(string folder)
    {
        var operators = new OperatorFolders(Path.Combine(ConfigFiles.ContentFolder, "Cloud"), Path.Combine(ConfigFiles.ContentFolder, "Config"));
        return new BackendThread(clock => new LocalBackend(folder, operators, clock, BuiltInStars.Scores));
    }
}
