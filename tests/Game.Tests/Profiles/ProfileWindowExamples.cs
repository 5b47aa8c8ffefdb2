/*
 * Supplies the states in which the windows for names, profiles and ranks are to be examined. Each
 * example pairs a case name with an action that opens the window and then forces the state
 * directly, without waiting for a real cause such as a lost connection. Opened does this for one
 * window type, and Strip builds on it for ranks.
 */
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Social;
using Game.Tests.AllWindows;

namespace Game.Tests.Profiles;

public sealed class ProfileWindowExamples : IWindowExamples
{
    private static readonly string[] Advice = ["UINameLimit", "UINameInvalid", "UINameNoConnection"];
    private static readonly string[] Reasons = ["UIAddFriendChangeName", "UIChallengeChangeName"];
    private static readonly string[] Notes = ["RankNoFriends", "RankNoScores", "RankNobody", "RankNoConnection"];

    /// <summary>
    /// The list is built anew on each access, but a window opens only when its example's action
    /// runs.
    /// </summary>
    public IEnumerable<WindowExample> Examples =>
    [
        WindowExample.Plain("UIChangeName"),
        .. Reasons.Select(key => WindowExample.Of<UIChangeName>(key, _ => UIChangeName.ShowChangeNameUI(Localization.Get(key), null))),
        .. Advice.Select(key => Opened<UIChangeName>(key, window => window.GetChildComponent<Label>("EnterNameLabel").Key = key)),
        Opened<UIUserInfo>("own", window => Board(window).ShowTip(1)),
        Opened<UIUserInfo>("other", window =>
        {
            // Extreme values to strain the layout: a name of 200 letters, the largest int, and
            // pets that include a non-number, a repeat and very large numbers.
            window.ShowOtherUserDetials(new CloudGameUser { DisplayName = new string('W', 200), Sentiment = 9999, ChallengeReputation = int.MaxValue, Pets = "1,5,x,1,99,1,2,2000000000,3" });
            Board(window).ShowTip(2);
        }),
        Opened<UIUserInfo>("no answer", window => Board(window).ShowFailure()),
        Strip("world", 20, ""),
        .. Notes.Select(key => Strip(key, 0, key)),
        Opened<UIRankBottom>("no score yet", window => window.UIObject.GetBelow<RankStrip>()!.Show(new RankEntry(1, "", "Marigold", "3", 0), [], "RankNoFriends")),
    ];

    private static ProfileBoard Board(UIUserInfo window) => window.UIObject.GetBelow<ProfileBoard>()!;

    private static WindowExample Strip(string @case, int others, string note) => Opened<UIRankBottom>(@case, window =>
    {
        // One more entry than there are others, because the first is the player's own. With 0
        // others the list stays empty and the note is what remains.
        RankEntry[] board = SamplePlayers.Board(others + 1, own: 1);
        window.UIObject.GetBelow<RankStrip>()!.Show(board[0], board[1..], note);
    });

    private static WindowExample Opened<T>(string @case, Action<T> then)
        where T : UIWindow, new() => WindowExample.Of<T>(@case, _ => then(Windows.Open<T>()));
}
