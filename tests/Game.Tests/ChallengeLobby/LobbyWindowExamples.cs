/*
 * Lists the challenge lobby's windows in chosen states, each as a named example. Most go through
 * Filled, which opens a window and has ChallengeSample put rows and a rank into it; the others pop
 * up the pet list or show one message box per key in Messages.
 */
using Game.App;
using Game.Modes;
using Game.Tests.AllWindows;

namespace Game.Tests.ChallengeLobby;

public sealed class LobbyWindowExamples : IWindowExamples
{
    private static readonly string[] Messages = ["ChallengeClockSetBack", "ChallengeNetError", "ChallengeClaimFailed", "ChangeRoomWarning", "TxtJoinRoomFailed", "WeekRankNotStart"];

    public IEnumerable<WindowExample> Examples =>
    [
        Filled<UIChallengeList>(20, 25),
        Filled<UIChallengeList>(3, 1),
        Filled<UIChallengeList>(0, 0),
        WindowExample.Of<UIChallengeList>("pets", _ => Windows.Open<UIChallengeList>().PopPetList()),
        Filled<UIChallengeReward>(20, 25),
        Filled<UIWeekRankList>(100, 1),
        Filled<UIChallengeRoomList>(3, 0),
        Filled<UIChallengeRoomList>(0, 0),
        Filled<UIChallengeNotice>(0, 0),
        Filled<UIChallengeNotice>(0, 1),
        Filled<UIChallengeRuleAndReward>(1, 7),
        Filled<UIChallengeRuleAndReward>(0, 0),
        .. Messages.Select(key => WindowExample.Of<UIMessageBox>(key, _ => UIMessageBox.Tell(key))),
    ];

    /// <summary>
    /// Both numbers go into the example's name, so two examples of one window need different pairs
    /// to be told apart.
    /// </summary>
    private static WindowExample Filled<T>(int rows, int rank)
        where T : UIWindow, new() => WindowExample.Of<T>($"{rows} rows, rank {rank}", _ => ChallengeSample.Fill(Windows.Open<T>().UIObject, rows, rank));
}
