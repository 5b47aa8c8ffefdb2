using Engine;
using Game.App;
using Game.Board;
using Game.Config;
using Game.IngameUi;

namespace Game.Cloud;

/// <summary>Lets a package replace the tables, if it passes the checks that the build puts the built-in ones through.</summary>
internal static class PackageInstaller
{
    public static bool TryInstall(CloudConfigs package)
    {
        var files = package.ConfigFiles.DistinctBy(file => file.FileName).ToDictionary(file => file.FileName!, file => file.Content!);
        Services services = BaseApplication.BaseSingleton.Scene.Services;
        List<string> faults = new ConfigCheck(services.Texts, services.Pictures.Has).Try(files, check =>
        {
            Features.Check(check);
            ReadStages(files);
        });
        if (faults.Count > 0)
        {
            OperatorData.Drop($"package {package.ConfigVersion}", string.Join("; ", faults));
            return false;
        }

        CloudConfig.Save(files, package.ConfigVersion);
        CapsConfig.ReloadLiveTables();
        if (files.ContainsKey("Ftue") || files.ContainsKey("FtueB"))
        {
            FtueManager.SetNeedReload();
            FtueManager.Instance?.InitFtue();
        }

        NetResourceManager.Singleton.StartDownload();
        return true;
    }

    private static void ReadStages(Dictionary<string, string> files)
    {
        foreach (string stage in CapsConfig.Instance.LevelMap.Values.Select(level => level.fileName).Distinct().Where(files.ContainsKey))
        {
            StageFile.Read(files[stage], stage, levelNum: 0);
        }
    }
}
