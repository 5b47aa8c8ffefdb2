using Foundation;
using Game.Cloud;
using Game.Config;
using Game.Shop;
using Game.Social;

namespace Game.App;

/// <summary>
/// All that loading does for a player, step by step. The game takes these steps beside those of its screen, and a life without
/// a screen takes these alone.
/// </summary>
public sealed class PlayerLoading(IWorld world)
{
    public const int LastStep = 18;

    /// <summary>The statistics are read beside the other steps. The last one needs them.</summary>
    public bool HasStatistics { get; private set; }

    /// <summary>What comes before the managers of the same step.</summary>
    private (int Step, Action Work)[] All =>
    [
        (0, static () => new CountDownManager().Load()),
        (1, () => LocalData.LoadStatistics(Only<Workers>.Needed.RunAsync, () => HasStatistics = true)),
        (2, Analytics.InitAnalytics),
        (4, OpenStore),
        (5, () => CloudConnection.Open(world.Cloud, world.ReadOutside)),
        (7, () => Only<ISocialNetwork>.Set(world.OpenNetwork())),
        (9, static () => GlobalVars.InvokeStarterStep(StarterStep.GameInited)),
        (9, () => NorvantaAdapter.Open(world.OpenVideos())),
        (LastStep, LocalData.TakeStock),
    ];

    /// <summary>A quick start needs neither the cloud nor most features.</summary>
    public static bool IsLeftOut(int step) => GameEnviroment.Instance.FastEnter && step is 5 or 8 or 10 or 12;

    /// <summary>What fails is logged and missing afterwards. Only without the tables or the profile the game can't go on, and this throws.</summary>
    public void Take(int step)
    {
        if (IsLeftOut(step))
        {
            return;
        }

        Action? needed = step switch
        {
            6 => LocalData.LoadConfiguration,
            7 => LocalData.LoadPlayer,
            _ => null,
        };
        needed?.Invoke();
        foreach ((int at, Action work) in All)
        {
            if (at == step)
            {
                Guard.Run($"loading step {step}", work);
            }
        }

        PlayerManagers.Create(step);
    }

    /// <summary>A quick start sells nothing for money.</summary>
    private void OpenStore()
    {
        if (!GameEnviroment.Instance.FastEnter)
        {
            PaymentManager.Open(world.OpenStore(), world.OpenCounter());
        }
    }
}
