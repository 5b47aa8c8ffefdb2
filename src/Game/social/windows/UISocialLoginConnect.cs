/*
 * Draws the state that the social login manager is in, and sends the coins of a first connection
 * flying. OnShow and RefreshLoginingState both lead to Refresh, which reads state, gold and
 * refusal from the manager and passes them to Show. OnUpdate then follows the head through _head,
 * which Show resets. The coins wait in the manager's GoldToShow until OnOK sets it to zero.
 */
using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.IngameUi;

namespace Game.Social;

/// <summary>Follows a social login through its states, and shows the coins of a first connection.</summary>
public sealed class UISocialLoginConnect : UIWindow
{
    private const float PlainHeight = 640;
    private const float HeightWithGold = 784;
    private const float SecondsToGrow = 0.2f;

    private SocialHeadTexture SocialHead => field ??= GetChildComponent<SocialHeadTexture>();
    private Node GoldRow => field ??= GetChild("Gold");
    private Sprite Board => field ??= GetChildComponent<Sprite>();

    /// <summary>The address or number that the head shows; none while it is hidden.</summary>
    private string? _head;

    public override BackKey BackKey => BackKey.Dead;

    public static void RefreshLoginingState()
    {
        // Only the window in front is redrawn; one that is shown later reads the state itself in
        // OnShow.
        if (Windows.Front is UISocialLoginConnect window)
        {
            window.Refresh();
        }
    }

    /// <summary>
    /// Zero in every state but Success, even if GoldToShow is already set.
    /// </summary>
    private static int Gold => SocialLoginManager.State == SocialLoginState.Success ? SocialLoginManager.Instance.GoldToShow : 0;

    public override void OnCreate() => AddButtonClick("OKBtn", OnOK);

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        GlobalVars.ShutDownSocialConnecting = false;
        Refresh();
    }

    /// <summary>The picture gets another address once the cloud has its copy, and stays until that is here.</summary>
    public override void OnUpdate()
    {
        base.OnUpdate();
        // Nothing to do while the head is hidden, while the cloud gives no head text, or when the
        // text is the one already handled.
        if (_head is not { } shown || CloudLoginManager.Instance?.GetUserHeadStr(null) is not { } head || head == shown)
        {
            return;
        }

        // Set before the download ends, so that the next update sees the same text and starts no
        // second download.
        _head = head;
        if (shown.Length == 0)
        {
            SocialHead.TryDisplayHead(head);
        }
        else
        {
            // Displaying only after the download keeps the old picture up, where displaying at
            // once would switch to the loading image.
            HeadPictures.DownLoad(HeadPictures.Plain(head), _ => SocialHead.TryDisplayHead(head));
        }
    }

    /// <param name="isDeclined">Nothing went wrong, so no rain falls.</param>
    internal void Show(SocialLoginState state, int gold, bool isDeclined = false)
    {
        bool isConnected = state == SocialLoginState.Success;
        // Success counts as over, just like a failure; only the two login steps keep the button
        // hidden.
        bool isOver = state is not (SocialLoginState.LoginingToSDK or SocialLoginState.LoginingToKii);
        GetChild("Loading").Show(!isOver);
        GetChild("OKBtn").Show(isOver);
        GetChild("SocialLoadingFB").Active = isOver;
        GetChild("Cheer").Active = SocialHead.Node.Active = isConnected;
        GetChild("Mark").Active = !isConnected;
        GetChild("Gloom").Active = isOver && !isConnected && !isDeclined;
        GetChildComponent<Sprite>("FBState").Picture = isConnected ? "CollectComplete" : "connectFBState2";
        GetChildComponent<TweenScale>("SocialLoadingFB").Restart();
        // Empty means visible but not yet filled, so OnUpdate displays the first head text
        // directly; null stops OnUpdate from looking.
        _head = isConnected ? "" : null;
        GoldRow.Active = gold > 0;
        GetChildComponent<Label>("GoldNum").Text = $"x{gold}";
        GetChildComponent<TweenScale>("Gold").Restart();
        var size = new Vector2(Board.Width, gold > 0 ? HeightWithGold : PlainHeight);
        // Grows over 0.2 seconds only if the window is already in the state Show; otherwise the
        // duration is zero. With 50 coins the height becomes 784, with none 640.
        TweenSize.Begin(Board.Node, uiWindowState == UIWindowStateEnum.Show ? SecondsToGrow : 0, size);
        Say(state, GetChildComponent<Label>("IntroduceLabel"));
    }

    private static void Say(SocialLoginState state, Label label)
    {
        switch (state)
        {
            // Stands before the plain Success case, which matches with or without new progress.
            case SocialLoginState.Success when CloudLoginManager.Instance is { GetNewProgress: true }:
                label.SetKey("LoginSuccessProgressDownloaded", LocalUser.Current.StageAvailableCount);
                break;
            case SocialLoginState.Success:
                label.SetKey("LoginSuccess", PlayerText.Plain(LocalUser.Current.GetDisplayName()));
                break;
            case SocialLoginState.LoginingToSDK:
                label.SetKey("WaitConnectSocial");
                break;
            case SocialLoginState.LoginingToKii:
                label.SetKey("WaitDownloadSocialData");
                break;
            default:
                label.SetKey("WaitConnectSocialFaile");
                break;
        }
    }

    /// <summary>The counter doesn't count coins that the player has yet to see.</summary>
    internal void HoldGold() => Only<HudManager>.Instance?.Hold(HudFlyEffect.Gold, Gold, this);

    private void Refresh()
    {
        Show(SocialLoginManager.State, Gold, SocialLoginManager.Instance.IsDeclined);
        // GoldToShow stays until OK is clicked, so another Refresh before that holds the coins and
        // plays the sound again.
        if (Gold > 0)
        {
            HoldGold();
            GlobalVars.Sounds?.PlaySound("RewardOpen");
        }
    }

    private void OnOK()
    {
        if (GoldRow.Active && SocialLoginManager.Instance is { GoldToShow: > 0 } manager)
        {
            Only<HudManager>.Instance?.PlayFlyEffect(HudFlyEffect.Gold, GetChild("Coins"), manager.GoldToShow);
            // Cleared only after the effect has been given the amount; from here on Gold is zero,
            // and a later Refresh shows no coins.
            manager.GoldToShow = 0;
        }

        Close();
    }
}
