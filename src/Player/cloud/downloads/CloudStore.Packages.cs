using Game.App;
using Game.Config;

namespace Game.Cloud;

/// <summary>New tables without a new build.</summary>
public sealed partial class CloudStore
{
    /// <summary>All packages, the newest first.</summary>
    public void GetGameVersionConfig(Action<List<CloudConfigs>> callback, Action? onError = null) =>
        new CloudBucket("NewGameVersionConfigs").Query(null, (objects, state) =>
        {
            if (state.ResponseSuccess && ReadPackages(objects) is { } packages)
            {
                callback(packages);
            }
            else
            {
                onError?.Invoke();
            }
        });

    /// <summary>Takes the newest package for this client, unless it has it. One for its own channel hides those for all.</summary>
    /// <param name="callback">Runs when tables were replaced.</param>
    public void TryToDownloadConfig(Action? callback) => GetGameVersionConfig(
        packages =>
        {
            GameEnviroment client = GameEnviroment.Instance;
            CloudConfigs? own = packages.Find(package => package.IsFor(client.clientVersionNumber, client.ChannelName));
            CloudConfigs? chosen = own ?? packages.Find(package => package.IsFor(client.clientVersionNumber, ""));
            if (chosen?.ConfigVersion > CloudConfig.Version)
            {
                CloudLog.Log(own is null ? "Start to download base config" : "Start to download channel config");
                DownloadConfig(chosen, callback);
            }
            else
            {
                KeepConfig();
            }
        },
        KeepConfig);

    public void DownloadConfig(CloudConfigs gameVersionconfig, Action? callback) => gameVersionconfig.DownLoadBody(
        () =>
        {
            if (!PackageInstaller.TryInstall(gameVersionconfig))
            {
                KeepConfig();
                return;
            }

            GlobalVars.DownloadConfigFinished = true;
            callback?.Invoke();
            CloudLog.Log("[kiicloud] Download Config Success");
        },
        KeepConfig);

    /// <summary>The tables stay as they are for this run, but files that they list may still be missing.</summary>
    private static void KeepConfig()
    {
        GlobalVars.DownloadConfigFinished = true;
        News.Tell(new TablesSettled(HaveNewLessons: false));
    }

    /// <summary>None when the version of one is unknown: it might be the newest.</summary>
    private static List<CloudConfigs>? ReadPackages(List<CloudObject> objects)
    {
        try
        {
            return [.. objects.Select(data => new CloudConfigs(data)).OrderByDescending(package => package.ConfigVersion)];
        }
        catch (FormatException fault)
        {
            OperatorData.Drop("the list of packages", fault.Message);
            return null;
        }
    }
}
