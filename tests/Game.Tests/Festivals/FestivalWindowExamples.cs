using Game.App;
using Game.Events;
using Game.Tests.AllWindows;

namespace Game.Tests.Festivals;

/// <summary>The faces of the festivals' windows that hold other words.</summary>
public sealed class FestivalWindowExamples : IWindowExamples
{
    public IEnumerable<WindowExample> Examples =>
    [
        OnMap<UIHalloweenMap>("lane", _ => { }),
        OnMap<UIHalloweenMap>("hall", map =>
        {
            map.Festival.FinishedStageId = 5;
            map.Festival.SendReward();
            map.OnShow();
        }),
        OnMap<UIHalloweenMap>("energy", AskForEnergy),
        OnMap<UIChristmasMap>("road", _ => { }),
        OnMap<UIChristmasMap>("gift", map => map.OnClickReward(2)),
        OnMap<UIChristmasMap>("box", map => map.OnClickReward(-1)),
        OnMap<UIChristmasMap>("energy", AskForEnergy),
        WindowExample.Of<UIHalloweenReward>("list", _ => Windows.Open<UIHalloweenReward>(window => window.ShowRewardsList(1))),
        WindowExample.Of<UIHalloweenReward>("cart", _ => Windows.Open<UIHalloweenReward>(window => window.PlayRewardEffect(1))),
        WindowExample.Of<UIChristmasReward>("gift", _ => Windows.Open<UIChristmasReward>(window => window.ShowReward(2))),
        WindowExample.Of<UIChristmasReward>("box", _ => Windows.Open<UIChristmasReward>(window => window.ShowBoxReward(2))),
    ];

    private static void AskForEnergy(FestivalMapWindow map)
    {
        map.Festival.TakeVideoEnergy();
        while (map.Festival.GetActivityEnergy() > 0)
        {
            map.Festival.LevelFail();
        }

        map.OnClickAddEnergy();
    }

    private static WindowExample OnMap<T>(string name, Action<T> then)
        where T : FestivalMapWindow, new() => WindowExample.Of<T>(name, _ => then(Windows.Open<T>()));
}
