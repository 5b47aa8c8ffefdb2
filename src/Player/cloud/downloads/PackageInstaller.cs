using Game.App;
using Game.Config;

namespace Game.Cloud;

/// <summary>Lets a package replace the tables, if it passes the checks that the build puts the built-in ones through.</summary>
internal static class PackageInstaller
{
    public static bool TryInstall(CloudConfigs package)
    {
        var files = package.ConfigFiles.DistinctBy(file => file.FileName).ToDictionary(file => file.FileName!, file => file.Content!);
        List<string> faults = Only<PackageCheck>.Needed(files);
        if (faults.Count > 0)
        {
            OperatorData.Drop($"package {package.ConfigVersion}", string.Join("; ", faults));
            return false;
        }

        CloudConfig.Save(files, package.ConfigVersion);
        CapsConfig.ReloadLiveTables();
        News.Tell(new TablesSettled(HaveNewLessons: files.ContainsKey("Ftue") || files.ContainsKey("FtueB")));
        return true;
    }
}
