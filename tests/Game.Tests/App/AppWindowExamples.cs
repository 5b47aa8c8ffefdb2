/*
 * Supplies example windows whose texts come from the caller: message boxes, a question with two
 * buttons, a wait, notices and a loading screen. Each entry pairs a name with an action that opens
 * or fills the window. Texts are looked up inside these actions, so they follow the language in
 * force when an action runs.
 */
using Engine.Ui;
using Game.App;
using Game.Events;
using Game.Tests.AllWindows;

namespace Game.Tests.App;

/// <summary>The windows that say whatever they are handed, with what the game hands them.</summary>
public sealed class AppWindowExamples : IWindowExamples
{
    /// <summary>
    /// Keys of texts that take no arguments; each becomes a message box named after its key.
    /// BackUpAlert takes a number and so has an entry of its own.
    /// </summary>
    private static readonly string[] Messages =
    [
        "StoreHided", "StageNotEntered", "ServerTimeOut", "SaveReadOnly", "SaveFailing", "SaveReplaced", "SaveFromCopy", "SaveMissing", "SaveDamaged",
    ];

    public IEnumerable<WindowExample> Examples =>
    [
        .. Messages.Select(key => WindowExample.Of<UIMessageBox>(key, _ => UIMessageBox.Show(Localization.Get(key), issub: false, null, "UIMessageTitle"))),
        WindowExample.Of<UIMessageBox>("rollback", _ => UIMessageBox.Show(Localization.Get("BackUpAlert", 8400000), issub: false, null, "UIMessageTitle")),
        WindowExample.Of<UIMessageBox>("question", _ => Ask("NeedNewVersion", "NeedNewVersionCancelBtn", "NeedNewVersionOKBtn")),
        WindowExample.Of<UIMessageBox>("leaving", _ => Ask("UIChallengeQuitAlert", "BackBtn", "QuitBtn")),
        WindowExample.Of<UIWait>("timed out", wait => wait.StartWaitWithoutPop(0, "", null, null)),
        WindowExample.Of<UIInGameNotice>("notice", notice => notice.PopNotice(Localization.Get("NoticeNeedInternet"))),
        WindowExample.Of<UIInGameNotice>("achievement", notice =>
            notice.PopArchivement(new ArchivementData { id = (ArchivementIDEnum)Longest("Archivement", Enumerable.Range(0, 30)), targets = [1000] })),
        WindowExample.Of<UILoading>("longest tip", loading =>
        {
            UILoading.ShowLoading(null, timeOutTime: 60);
            // Set after showing, so the label holds the longest of tips 1 to 11 behind its prefix.
            loading.GetChildComponent<Label>("TipText").Text = Localization.Get("TipsTxt") + Localization.Get($"LoadingTip{Longest("LoadingTip", Enumerable.Range(1, 11))}");
        }),
    ];

    /// <summary>Of numbered texts, the one that needs most room in the present language.</summary>
    private static int Longest(string key, IEnumerable<int> numbers) => numbers.MaxBy(number => Localization.Get($"{key}{number}").Length);

    /// <summary>
    /// Takes keys, not texts: question and captions are looked up here, while the title is handed
    /// on as a bare key.
    /// </summary>
    private static void Ask(string question, string left, string right) =>
        UIMessageBox.ShowConfirm(Localization.Get(question), issub: false, null, null, Localization.Get(left), Localization.Get(right), "UIMessageTitle");
}
