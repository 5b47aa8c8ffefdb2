using Game.App;
using Game.Tests.SideBySide;

namespace Game.Tests.Reaching;

/// <summary>The windows that a script or a story has fully shown by touches, kept for <see cref="ReachTests"/>, which may run in another process.</summary>
internal sealed class ReachedWindows(string script) : IDisposable
{
    private readonly HashSet<string> _names = [];

    /// <summary>Null until it has been played in this run of the tests.</summary>
    public static string[]? Of(string script) => File.Exists(FileOf(script)) ? File.ReadAllLines(FileOf(script)) : null;

    public void LookAt(ScriptedRun run)
    {
        if (run.IsByHand && Only<UIWindowManager>.Instance is { } manager)
        {
            _names.UnionWith(manager.Windows.Where(window => window is { uiWindowState: UIWindowStateEnum.Show, UIObject.Active: true }).Select(window => window.prefabName));
        }
    }

    public void Dispose() => AtOnce.WriteLines(FileOf(script), _names);

    private static string FileOf(string script) => Path.Combine(RunFolder.Path, "reached", $"{script}.windows");
}
