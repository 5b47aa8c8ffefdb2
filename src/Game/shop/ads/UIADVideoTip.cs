using Engine.Ui;
using Game.App;

namespace Game.Shop;

/// <summary>Says what a video will bring, and asks whether to play it.</summary>
public sealed class UIADVideoTip : UIWindow
{
    private Action? _action;
    private Action? _cancelAction;

    /// <summary>Where title, words or picture are empty, it speaks of coins.</summary>
    public static void ShowADTip(Action? action, string title, string des, string iconName, bool isSub, Action? cancelAction)
    {
        UIADVideoTip tip = Windows.Get<UIADVideoTip>();
        (tip._action, tip._cancelAction) = (action, cancelAction);
        tip.GetChildComponent<Label>("Title").Text = title.Length > 0 ? title : Localization.Get("TitleFreeCoins");
        tip.GetChildComponent<Label>("Message").Text = des.Length > 0 ? des : Localization.Get("VideoGetCoins");
        tip.GetChildComponent<Sprite>("Goods").Picture = iconName.Length > 0 ? iconName : "BoxGold";
        Windows.Open(tip, isSub);
    }

    public override void OnCreate()
    {
        AddButtonClick("ButtonSure", () => Answer(_action));
        AddButtonClick("ButtonCancel", () => Answer(_cancelAction));
        AddButtonClick("ButtonClose", () => Answer(_cancelAction));
    }

    private void Answer(Action? chosen)
    {
        _action = _cancelAction = null;
        Close();
        chosen?.Invoke();
    }
}
