using Foundation;
using Game.App;
using Game.Cloud;

namespace Player.Tests;

/// <summary>Players with an account, each on a machine of their own. All share one backend.</summary>
public abstract class AccountTest() : PlayerTest(online: true)
{
    private readonly Dictionary<string, Machine> _machines = [];

    protected static CloudLoginManager Login => CloudLoginManager.Instance!;

    protected string CloudFolder => Life.Cloud.Folder!;

    /// <summary>Puts an operators' file into the backend's folder, where it holds from the next start.</summary>
    protected void PutCloudFile(string name, string text)
    {
        Directory.CreateDirectory(CloudFolder);
        File.WriteAllText(Path.Combine(CloudFolder, name), text);
    }

    /// <summary>Opens the save of another player or another machine.</summary>
    protected void SwitchTo(string save)
    {
        if (!_machines.TryGetValue(save, out Machine? machine))
        {
            _machines[save] = machine = Life.NewMachine();
        }

        Life.OpenSave(machine);
    }

    protected void Play(double seconds) => Life.Pass(Ticks.FromSeconds(seconds));

    protected void PlayUntil(Func<bool> condition) => Assert.True(Life.PassUntil(condition, Ticks.FromSeconds(30)), $"It never came to that.\n{string.Join('\n', Errors)}");

    protected void PlayUntilLogin() =>
        PlayUntil(() => Login.CurrLoginState != KiiLoginState.Logining && CloudTransport.Instance?.Pending is null or 0);

    /// <summary>Plays until every request to the cloud has ended, also those that follow from them.</summary>
    protected void PlayUntilAnswered() => PlayUntil(() => CloudTransport.Instance is { Pending: 0 });

    /// <summary>Nothing of the game runs on.</summary>
    protected void Leave()
    {
        Life.Leave(TimeSpan.Zero);
        PlayerManagers.Forget();
    }

    /// <summary>The power fails: what the running tick has changed is lost.</summary>
    protected void Die() => Life.Die(TimeSpan.Zero);
}
