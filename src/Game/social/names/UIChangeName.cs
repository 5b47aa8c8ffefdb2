/*
 * Runs the window in which a name and a head are chosen. OnShow fills it from the present user,
 * typing goes through OnType to the OK button and the advice, and Confirm checks the name and
 * stores both choices. Refusals keep the window open and show their reason in the advice label. A
 * social login leaves by its own path, without Confirm.
 */
using System.Numerics;
using Engine.Drawing;
using Engine.Fonts;
using Engine.Motion;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.Modes;

namespace Game.Social;

/// <summary>Lets the player choose a name and one of the built-in heads. Nothing changes before OK.</summary>
public sealed class UIChangeName : UIWindow
{
    private const float PlainHeight = 780;
    private const float HeightWithLogin = 886;

    private static readonly Rgba Calm = Rgba.Parse("#c0662a");
    private static readonly Rgba Alarming = Rgba.Parse("#d81e3c");

    private TextInput NameTxt => field ??= GetChildComponent<TextInput>();
    private HeadChoice Heads => field ??= GetChildComponent<HeadChoice>();
    private Button OKBtn => field ??= GetChildComponent<Button>();
    private Label Advice => field ??= GetChildComponent<Label>("EnterNameLabel");

    private Action? _callback;

    public override BackKey BackKey => BackKey.Own;

    private FontTable Fonts => UIObject.Scene.Services.Fonts;

    /// <summary>
    /// Cut to the length that the field allows, so that Confirm can compare it with what the field
    /// holds.
    /// </summary>
    private static string Present => PlayerName.Cut(LocalUser.Current.GetDisplayName());

    private static Vector2 HeadStep => GameEnviroment.Instance.CurSkin switch
    {
        SkinName.Driftcastle => new Vector2(130, -100),
        SkinName.Wrenmarsh => new Vector2(120, -90),
        _ => new Vector2(100, -70),
    };

    /// <param name="str">Says why a name is needed.</param>
    /// <param name="callback">Follows the next change of the name.</param>
    public static void ShowChangeNameUI(string str, Action? callback) => Windows.OpenOver<UIChangeName>(window =>
    {
        window.GetChildComponent<Label>("MessageLabel").Text = str;
        // Replaces whatever an earlier opening has left, even with null, so a callback from a
        // cancelled one can't run later.
        window._callback = callback;
    });

    public override void OnCreate()
    {
        PlayerName.Watch(NameTxt, OnType);
        Heads.Respace(HeadStep);
        Heads.OnChoose = ShowHead;
        OKBtn.OnClick = Confirm;
        AddButtonClick("CancelBtn", Close);
        AddButtonClick("SocialLoginBtn", () => SocialLoginManager.Instance.Login(OnSocialLogin));
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        Heads.Mark(OwnHead.Number);
        // Mark only moves the mark and doesn't call OnChoose, so the portrait has to be set
        // separately.
        ShowHead(OwnHead.Number);
        NameTxt.Value = PlayerName.Writable(Present, Fonts);
        NameTxt.Focus();
        GetChild("SocialLoginBtn").Active = SocialLoginManager.CanConnect;
        GetChildComponent<Sprite>("Board").Height = SocialLoginManager.CanConnect ? HeightWithLogin : PlainHeight;
        // Also brings back the calm advice if the window was last left after a refusal.
        RefreshOkButton();
    }

    /// <summary>A social account has brought a name of its own. The connect window stands in this one's place by then.</summary>
    private void OnSocialLogin()
    {
        // The coins that the title has promised to an earlier attempt are shown there.
        if (SocialLoginManager.Instance.GoldToShow == 0)
        {
            Windows.CloseFront();
        }

        Leave();
    }

    private void ShowHead(int number) => GetChildComponent<Sprite>("Portrait").Picture = $"Head{number}";

    private void OnType()
    {
        string writable = PlayerName.Writable(NameTxt.Value, Fonts);
        if (writable == NameTxt.Value)
        {
            RefreshOkButton();
            return;
        }

        // Written only when letters were dropped. The shortened text passes the check above, so a
        // change raised by this line ends there.
        NameTxt.Value = writable;
        RefreshOkButton();
        // Has to follow RefreshOkButton, which would put the calm advice back over this one.
        Refuse("UINameLetters");
    }

    private void RefreshOkButton()
    {
        // Measured on the cleaned name: "Ann " is trimmed to three letters, one short of the four
        // needed, and OK can't be used.
        bool isLongEnough = PlayerName.IsLongEnough(PlayerName.From(NameTxt.Value));
        OKBtn.SetUsable(isLongEnough);
        Advice.Key = isLongEnough ? "UIEnterName" : "UINameLimit";
        Advice.Color = Calm;
    }

    private void Confirm()
    {
        string name = PlayerName.From(NameTxt.Value);
        // A default name is turned down only if it differs from the present one, so a player who
        // still has one can keep it and change just the head.
        bool isReplaced = LocalUser.IsDefault(name) && name != PlayerName.From(Present);
        if (isReplaced || PlayerName.IsRefused(name) || name == Localization.Get("UINameInvalid"))
        {
            Refuse("UINameInvalid");
        }
        else if (CloudLoginManager.Instance is { } login && login.ChangeName(name))
        {
            // Reached only after ChangeName has accepted the name, so a refusal leaves the head
            // untouched. The result of Choose isn't needed, as the upload follows in any case and
            // comes after both changes.
            OwnHead.Choose(Heads.Chosen);
            login.UploadUserData();
            Leave();
            Action? callback = _callback;
            // Cleared before the call, so that it runs once, and a new one set by the callback
            // itself isn't wiped.
            _callback = null;
            callback?.Invoke();
        }
        else
        {
            Refuse("UINameNoConnection");
        }
    }

    /// <summary>
    /// The alarming colour lasts until RefreshOkButton runs again, on typing or on the next
    /// opening.
    /// </summary>
    private void Refuse(string key)
    {
        Advice.Key = key;
        Advice.Color = Alarming;
        Advice.Node.Get<TweenScale>()!.Restart();
        GlobalVars.Sounds?.PlaySound("MoveFailed");
    }

    /// <summary>A pop-up below shows the new name as it comes back; the challenge's screen was in sight all along.</summary>
    private void Leave()
    {
        Close();
        UIChallengeList.Shown?.RefreshList();
    }
}
