using Engine.Ui;
using Game.App;
using Game.IngameUi;
using Game.Shop;
using Game.Tests.AllWindows;

namespace Game.Tests.Bars;

/// <summary>All that bars and banners can say.</summary>
public sealed class BarWindowExamples : IWindowExamples
{
    public IEnumerable<WindowExample> Examples =>
    [
        .. Enum.GetValues<UIStageTarget.TargetMode>().Select(mode => WindowExample.Of<UIStageTarget>($"{mode}", _ => UIStageTarget.In(mode).ShowWindow())),
        .. Enumerable.Range(0, BarItems.All.Count).Select(index => WindowExample.Of<UIGameBottom>($"aiming {index}", bar => Aim(bar, index))),
        WindowExample.Of<UIGameBottom>("second piece", bar => Aim(bar, 3).Key = "Use_ItemInGame_ExchangeStep2"),
        .. ((string[])["UIGameBottomItemTip", "ItemHammerTimeOut", "UIGameBottomFreeItemTip"]).Select(key => WindowExample.Of<UIGameBottom>(key, bar => Hint(bar, key))),
        WindowExample.Of<UIGameHead>("at its fullest", head =>
        {
            head.ShowWindow();
            head.GetChildComponent<Label>("StageLabel").SetKey("UILevel", 1234);
            head.GetChild("VideoADBtn").Active = true;
            head.Steps.Show(888, playing: true);
            head.Score.Add(8_888_888);
            head.Score.ShowTrueScore();
        }),
    ];

    private static ItemPrompt Aim(UIGameBottom bar, int index)
    {
        ShowAnew(bar);
        var prompt = new ItemPrompt(bar.UIObject, bar.Buttons);
        bar.Buttons[index].Show(UserItemType.Normal, 888, suggested: false);
        prompt.Open(bar.Buttons[index]);
        return prompt;
    }

    private static void Hint(UIGameBottom bar, string key)
    {
        ShowAnew(bar);
        string longest = BarItems.All.Select(item => Localization.Get(item.NameKey())).MaxBy(name => name.Length)!;
        bar.GetChildComponent<HintBubble>("IntroBoard").ShowOver(bar.GetChild("TipTag3"), 60, key, longest);
    }

    private static void ShowAnew(UIWindow window)
    {
        window.HideWindow(false);
        window.ShowWindow();
    }
}
