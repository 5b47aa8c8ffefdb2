using Engine.Ui;
using Foundation;
using Game.App;

namespace Game.Shop;

/// <summary>
/// Says what a video will bring, and asks whether to play it. Only its two buttons that refuse are a no:
/// gone in any other way, by the back key too, it plays the video.
/// </summary>
public sealed class UIADVideoTip : UIWindow
{
    /// <summary>In place of a picture, for a reward that has none.</summary>
    public const string NoIcon = "none";

    private Action? _action;
    private Action? _cancelAction;
    private bool _isClick;

    /// <summary>Where title, words or picture are empty, it speaks of coins.</summary>
    /// <param name="action">Plays the video.</param>
    /// <param name="isSub">The pop-up comes back afterwards.</param>
    public static void ShowADTip(Action? action, string title, string des, string iconName, bool isSub, Action? cancelAction)
    {
        Log.Info($"ShowADTip title:{title}");
        Log.Info(cancelAction is null ? "ShowADTip cancelAction null" : "ShowADTip cancelAction not null");
        UIADVideoTip tip = Windows.Get<UIADVideoTip>();
        tip.GetChildComponent<Label>("LabelTitle").Text = title.Length > 0 ? title : Localization.Get("TitleFreeCoins");
        tip.GetChildComponent<Label>("LabelDes").Text = des.Length > 0 ? des : Localization.Get("VideoGetCoins");
        tip.ShowReward(iconName.Length > 0 ? iconName : "BoxGold");

        // Opening cuts short a going that is still under way, and must find no offer to play then.
        tip._action = null;
        Windows.Open(tip, isSub);
        tip._action = action;
        tip._cancelAction = cancelAction;
    }

    /// <summary>Asks in place of the pop-up, and says how many coins there will be.</summary>
    public static void ShowCoinTip(Action action, int coins)
    {
        ShowADTip(action, "", "", "", isSub: false, null);
        Label amount = Windows.Get<UIADVideoTip>().GetChildComponent<Label>("Amount");
        amount.Text = $"+{coins}";
        amount.Node.Active = true;
    }

    public override void OnCreate()
    {
        AddButtonClick("ButtonSure", Confirm);
        AddButtonClick("ButtonCancel", () => Refuse("ButtonCancel"));
        AddButtonClick("ButtonClose", () => Refuse("ButtonClose"));
    }

    public override void OnShow() => _isClick = false;

    /// <summary>Only the buttons refuse: after the key the video plays.</summary>
    public override void OnBackKey() => Close();

    public override void OnHideEffectPlayOver()
    {
        base.OnHideEffectPlayOver();
        if (!IsHeld)
        {
            Watch();
        }
    }

    private void ShowReward(string iconName)
    {
        bool hasPicture = iconName != NoIcon;
        GetChild("Corner").Active = hasPicture;
        GetChild("Amount").Active = false;
        GetChildComponent<Sprite>("SpriteIcon").Picture = hasPicture ? iconName : "VideoSet";
    }

    private void Confirm()
    {
        if (Press("ButtonSure"))
        {
            Watch();
            Close();
        }
    }

    private void Refuse(string button)
    {
        if (Press(button))
        {
            _action = null;
            Close();
            _cancelAction?.Invoke();
        }
    }

    /// <summary>Only the first press counts.</summary>
    private bool Press(string button)
    {
        if (_isClick)
        {
            return false;
        }

        Log.Info($"OnCreate {button}");
        _isClick = true;
        return true;
    }

    private void Watch()
    {
        Action? action = _action;
        _action = null;
        Guard.Run("asking for a video", action);
    }
}
