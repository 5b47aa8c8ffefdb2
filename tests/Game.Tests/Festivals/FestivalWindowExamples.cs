/*
 * Lists the festival windows in each state that shows other words or pictures, for the tests that
 * go through all windows. OnMap opens a festival map and then changes it, while Invitation first
 * marks rewards as taken or open and then opens the window. Marks and energy are saved and carry
 * over from one example to the next, so the order of the list matters.
 */
using Game.App;
using Game.Config;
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
            // Five finished stages make a treat due. SendReward has to come before OnShow, which
            // then displays it.
            map.Festival.FinishedStageId = 5;
            map.Festival.SendReward();
            map.OnShow();
        }),
        OnMap<UIHalloweenMap>("energy", AskForEnergy),
        OnMap<UIHalloweenMap>("all taken", map =>
        {
            Mark(map.Festival.rewards, taken: true);
            map.OnShow();
        }),
        Invitation<UIHalloweenPush>("all taken", gifts: true, boxes: true),
        Invitation<UIHalloweenPush>("", gifts: false, boxes: false),
        OnMap<UIChristmasMap>("road", _ => { }),
        OnMap<UIChristmasMap>("gift", map => map.OnClickReward(2)),
        OnMap<UIChristmasMap>("box", map => map.OnClickReward(-1)),
        OnMap<UIChristmasMap>("energy", AskForEnergy),
        OnMap<UIChristmasMap>("all taken", map =>
        {
            // The energy example before this one used up every try, so one is given back before
            // the map is shown.
            map.Festival.energy.AddEnergy(1);
            Mark([.. map.Festival.rewards, .. Christmas.starsBox], taken: true);
            map.OnShow();
        }),
        Invitation<UIChristmasPush>("all taken", gifts: true, boxes: true),
        Invitation<UIChristmasPush>("gifts taken", gifts: true, boxes: false),
        Invitation<UIChristmasPush>("boxes taken", gifts: false, boxes: true),
        Invitation<UIChristmasPush>("", gifts: false, boxes: false),
        WindowExample.Of<UIHalloweenReward>("list", _ => Windows.Open<UIHalloweenReward>(window => window.ShowRewardsList(1))),
        WindowExample.Of<UIHalloweenReward>("cart", _ => Windows.Open<UIHalloweenReward>(window => window.PlayRewardEffect(1))),
        WindowExample.Of<UIChristmasReward>("gift", _ => Windows.Open<UIChristmasReward>(window => window.ShowReward(2))),
        WindowExample.Of<UIChristmasReward>("box", _ => Windows.Open<UIChristmasReward>(window => window.ShowBoxReward(2))),
    ];

    private static ChristmasActivity Christmas => FestivalManager.Instance!.christmasActivity!;

    /// <summary>
    /// Writes 0 as well as 1, so it can also undo the marks of an earlier example. The key is built
    /// from the festival's name and the reward's level.
    /// </summary>
    private static void Mark(IEnumerable<FestivalReward> rewards, bool taken)
    {
        foreach (FestivalReward reward in rewards)
        {
            DB.SetInt($"Key_Had_Reward{reward.festivalName}{reward.rewardLevel}", taken ? 1 : 0);
        }
    }

    /// <summary>What it marks stays marked for the windows after it, so the last one marks nothing.</summary>
    private static WindowExample Invitation<T>(string name, bool gifts, bool boxes)
        where T : UIWindow, new() => WindowExample.Of<T>(name, _ =>
        {
            // Marks the gifts of both festivals, whichever window is opened. The last Halloween
            // invitation thereby also clears the Christmas gifts before the Christmas examples
            // begin.
            Mark([.. FestivalManager.Instance!.halloweenActivity!.rewards, .. Christmas.rewards], gifts);
            Mark(Christmas.starsBox, boxes);
            Windows.Open<T>();
        });

    private static void AskForEnergy(FestivalMapWindow map)
    {
        map.Festival.TakeVideoEnergy();
        // Loses until no try is left. This ends only if a loss costs energy, which it doesn't at
        // Christmas once all gifts and boxes are taken, so the energy example must run while some
        // are open.
        while (map.Festival.GetActivityEnergy() > 0)
        {
            map.Festival.LevelFail();
        }

        map.OnClickAddEnergy();
    }

    private static WindowExample OnMap<T>(string name, Action<T> then)
        where T : FestivalMapWindow, new() => WindowExample.Of<T>(name, _ => then(Windows.Open<T>()));
}
