/*
 * Lists examples of the windows that operators' data can bring up, each a name with an action that
 * puts the window into its state. The arrays at the top are turned into one example per element,
 * and Notice and Version build the rest. The actions work on the shared CloudStore, so its
 * instance must exist by the time a notice is shown.
 */
using Game.App;
using Game.Cloud;
using Game.Tests.AllWindows;

namespace Game.Tests.Operators;

/// <summary>Notices with each kind of button, both kinds of update, and all that can be said of a code.</summary>
public sealed class OperatorWindowExamples : IWindowExamples
{
    private static readonly RewardCodeGives[] Gifts = [RewardCodeGives.Gold, RewardCodeGives.Heart, RewardCodeGives.CP, RewardCodeGives.JumpStage];
    private static readonly RewardState[] Refusals = [RewardState.CodeHasBeenUsed, RewardState.CodeNotExist, RewardState.SeverError];
    private static readonly string[] Messages = ["VersionExpired", "FormIncomplete"];
    private static readonly string[] Waits = ["WaitForRewardCode", "WaitUploadReport"];

    /// <summary>
    /// Builds the examples anew at each reading, but their actions run only when an example is
    /// shown, so the texts are looked up then.
    /// </summary>
    public IEnumerable<WindowExample> Examples =>
    [
        Notice("plain", okContent: ""),
        Notice("url", "https://example.org"),
        Notice("ui", "UIStore"),
        Version("optional", forced: 0),
        Version("forced", forced: 1),
        .. Gifts.Select(gift => WindowExample.Of<UIMessageBox>($"code for {gift}", _ =>
            RewardCodePrompt.Answer(RewardState.GetRewardSuccess, new CloudReward { RewardType = gift, Value1 = "1000" }))),
        WindowExample.Of<UIMessageBox>("code for more hearts than there is room for", _ =>
        {
            var hearts = new CloudReward { RewardType = RewardCodeGives.Heart, Value1 = "1000" };
            // The gifts above are answered without being paid. Here the same 1000 hearts are paid
            // first, so the answer is made after the payout has met the limit.
            CodePayout.Pay(hearts);
            RewardCodePrompt.Answer(RewardState.GetRewardSuccess, hearts);
        }),
        .. Refusals.Select(state => WindowExample.Of<UIMessageBox>($"{state}", _ => RewardCodePrompt.Answer(state, null))),
        .. Messages.Select(key => WindowExample.Of<UIMessageBox>(key, _ => UIMessageBox.Show(Localization.Get(key), issub: false, null, "UIMessageTitle"))),
        .. Waits.Select(key => WindowExample.Of<UIWait>(key, wait => wait.StartWait(60, Localization.Get(key), null, null))),
    ];

    private static WindowExample Notice(string okType, string okContent) => WindowExample.Of<UIServerNotice>(okType, window =>
    {
        // Goes in at the front, ahead of the notices the store already holds, and before the
        // window opens. Nothing here takes it out again.
        CloudStore.Instance!.LocalNotice.Insert(0, new NoticeItem { DialogContent = "NoticeWelcomeCode", OKType = okType, OKContent = okContent });
        Windows.Open(window, over: false);
    });

    private static WindowExample Version(string name, int forced) => WindowExample.Of<UINewVersion>(name, window =>
    {
        // The version is shared, so each example sets its own before the window is filled.
        // Otherwise "optional" could show what "forced" left behind.
        CloudStore.SetGameVersion(new GameVersion { ForceUpdate = forced });
        // The announced number comes first and is the higher one. The second equals Client in
        // OperatedGame.
        window.SetNewVersion(8600000, 8500000);
        Windows.Open(window, over: false);
    });
}
