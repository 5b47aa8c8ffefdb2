/*
 * Decides at the start whether the run has a cloud, then sets up the endpoint and the transport
 * that requests use. Without a cloud both are still made, but with no backend, key or password, so
 * a request ends as a failure with status 0.
 */
using Backend;
using Game.Config;

namespace Game.Cloud;

/// <summary>Opens the endpoint and the way to it. That comes before all else of the cloud.</summary>
public static class CloudConnection
{
    /// <param name="readOutside">See <see cref="CloudTransport.ReadOutside"/>.</param>
    public static void Open(CloudOptions options, Func<string, byte[]?> readOutside)
    {
        bool isOffLine = options.IsNone || GameEnviroment.Instance.OffLineMode;
        BackendThread? backend = isOffLine ? null : OpenBackend(options.FolderFor(DB.Folder));
        SavedSecret.Prepare();
        _ = new CloudTransport(backend) { ReadOutside = readOutside };
        _ = new CloudInitializing
        {
            AppID = GameEnviroment.Instance.CurSkin.ToString(),
            AppKey = backend?.Settings.AppKey ?? "",
            Password = backend?.Settings.Password ?? "",
            ServerType = options.ServerType,
            IsOffLine = isOffLine,
        };
    }

    private static BackendThread OpenBackend(string folder)
    {
        var operators = new OperatorFolders(Path.Combine(ConfigFiles.ContentFolder, "Cloud"), Path.Combine(ConfigFiles.ContentFolder, "Config"));
        // The lambda runs within the constructor, on the caller's thread, before the backend's own
        // thread starts. The scores look for the BuiltInStars at each question, so this may come
        // before one is made.
        return new BackendThread(clock => new LocalBackend(folder, operators, clock, BuiltInStars.Scores));
    }
}
