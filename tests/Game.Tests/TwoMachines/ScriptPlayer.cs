using Game.App;
using Game.Cloud;

namespace Game.Tests.TwoMachines;

/// <summary>Plays a script on another machine.</summary>
public sealed class ScriptPlayer : ScriptedGame
{
    /// <param name="next">Is asked for a further line when all are done.</param>
    /// <returns>Why it has failed.</returns>
    public string? Play(string script, string save, string cloud, Func<string?> next)
    {
        string? failure = Run(new ScriptedRunOptions { Script = script, Driver = next, SaveFolder = save, Cloud = new CloudOptions { Folder = cloud } });
        string errors = string.Join('\n', Errors);
        Dispose();
        return failure is null ? null : $"{failure}\n{errors}";
    }
}
