using System.Globalization;
using Game;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Map;

namespace Tools.Soak;

/// <summary>A copy of the traveller's save with its cloud, from every tenth stage. Its folder is named like "stage-170".</summary>
/// <param name="Left">When; a start with it should come later.</param>
public sealed record KeptSave(string Folder, DateTime Left)
{
    private const string DateFile = "left.txt";
    private const int Apart = 10;

    /// <summary>In the order of the journey.</summary>
    public static KeptSave[] AllIn(string folder) =>
    [
        .. Directory.GetDirectories(folder).Order(StringComparer.Ordinal)
            .Select(save => new KeptSave(save, DateTime.Parse(File.ReadAllText(Path.Combine(save, DateFile)), CultureInfo.InvariantCulture))),
    ];

    /// <summary>A game is started on a copy, never on the kept one.</summary>
    public void CopyTo(string folder)
    {
        foreach (string file in Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(folder, Path.GetRelativePath(Folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, overwrite: true);
        }
    }

    /// <summary>Copies a running game's save as a kill would leave it, at the first quiet moment on the map before such a stage.</summary>
    public static void KeepAlong(DrivenGame game, string saves)
    {
        int kept = 0;
        game.Ticked += () =>
        {
            if (GlobalVars.InitFinished && Journey.Newest % Apart == 0 && Journey.Newest > kept
                && Only<MapController>.Instance is { bActive: true, IsBusy: false } && CloudTransport.Instance?.Pending is null or 0)
            {
                kept = Journey.Newest;
                Keep(DB.Folder, game.Utc, Path.Combine(saves, $"stage-{kept:000}"));
            }
        };
    }

    internal static void Keep(string save, DateTime left, string folder)
    {
        new KeptSave(save, left).CopyTo(folder);
        File.WriteAllText(Path.Combine(folder, DateFile), $"{left:s}");
    }
}
