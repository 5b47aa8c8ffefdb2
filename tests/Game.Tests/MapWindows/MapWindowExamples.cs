/*
 * Lists map windows together with the action that brings each into one particular form. The
 * actions run only when an example is opened, and they set what the window depends on, such as
 * stage number, keys or save flags, before opening it. Where a form is hard to reach by play, the
 * window is opened normally and its parts are then switched by hand.
 */
using Game.App;
using Game.Config;
using Game.Map;
using Game.Play;
using Game.Shop;
using Game.Tests.AllWindows;

namespace Game.Tests.MapWindows;

/// <summary>The windows of the map in each form that has texts of its own.</summary>
public sealed class MapWindowExamples : IWindowExamples
{
    public IEnumerable<WindowExample> Examples =>
    [
        WindowExample.Of<UIStageInfo>("goals", _ => OpenStage(offer: false)),
        WindowExample.Of<UIStageInfo>("video", _ => OpenStage(offer: true)),
        WindowExample.Of<UIStageInfo>("score", window =>
        {
            // Opened with goals first, since the board is then overwritten by a preview that has
            // no goals, only a score of 120000.
            OpenStage(offer: false);
            window.GetChildComponent<StageInfoBoard>("StageBoard").Show(new StagePreview(0, [], 120000));
        }),
        WindowExample.Of<UIBlocker>("coins", _ => OpenGate(keys: 0)),
        WindowExample.Of<UIBlocker>("key", _ => OpenGate(keys: 1)),
        WindowExample.Of<UIGetMoreStar>("stages", _ => Windows.Open<UIGetMoreStar>()),
        WindowExample.Of<UIGetMoreStar>("none", _ =>
        {
            UIGetMoreStar window = Windows.Open<UIGetMoreStar>();
            // Emptied by hand, so the form without stages appears whatever the save holds.
            window.Clear();
            window.GetChild("Empty").Active = true;
        }),
        WindowExample.Of<UIInGameNotice>("board at a stage", notice => notice.PopNotice(LevelRewards.LoadLevelReward()[173].Notice)),
        WindowExample.Of<UIInGameNotice>("board at a gate", notice => notice.PopNotice(LevelRewards.LoadLevelReward()[LevelRewards.GateKey(80)].Notice)),
        WindowExample.Of<UIMessageBox>("rating", _ =>
        {
            // The flag has to be set for the question to come, and is removed again so that it
            // doesn't stay in the save for other examples.
            DB.SetInt("NeedPopRate", 1);
            MapUI.Instance!.PopRate();
            DB.DeleteKey("NeedPopRate");
        }),
        WindowExample.Of<UIADVideoTip>("booster", _ =>
            UIADVideoTip.ShowADTip(null, Localization.Get("TitleFreeItem"), Localization.Get("WatchGetItem"), UIADVideoTip.NoIcon, isSub: false, null)),
    ];

    private static void OpenStage(bool offer)
    {
        // Stage number and script are in place before the window opens, as it shows the current
        // stage. Of the video button and the goals, exactly one is visible afterwards.
        GlobalVars.CurStageNum = 177;
        ScriptedStages.Replace(177, "mechanics/jelly");
        UIStageInfo window = Windows.Open<UIStageInfo>();
        window.GetChild("AdBtn").Active = offer;
        window.GetChild("TargetBoard").Active = !offer;
    }

    private static void OpenGate(int keys)
    {
        // The number of keys is set before the gate opens its window: none leads to the form with
        // coins, one to that with a key.
        GameUserItemManager.Instance.RefreshItem(PurchasedItem.ItemPreGame_UnlockLevel, keys);
        new Gate(CapsConfig.Blockers[^1]).PopUp();
    }
}
