using System.Numerics;
using Engine.Motion;
using Engine.Ui;
using Game.App;
using Game.IngameUi;
using Game.Play;

namespace Game.Cloud;

/// <summary>The sign at the top of the screen: connecting, connected, saving, not saved, or a button to try again. Without a cloud it never shows.</summary>
public sealed class UICloudConnect : UIWindow
{
    /// <summary>Seconds for which an outcome is shown.</summary>
    private const double Linger = 2;

    private const float HeightOfCounters = 84;

    /// <summary>The figure on top of a result stands in the middle, and reaches up to the counters.</summary>
    private const float BesideFigure = 215;
    private const float OutOfSight = 130;
    private const float SecondsToGiveWay = 0.2f;

    private TweenScale Connecting => field ??= GetChildComponent<TweenScale>();
    private TweenScale Syncing => field ??= GetChildComponent<TweenScale>();
    private TweenScale Connected => field ??= GetChildComponent<TweenScale>();
    private TweenScale ConnectFailedBtn => field ??= GetChildComponent<TweenScale>();

    private double? _hideTime;
    private Vector3 _place;

    private static UICloudConnect? Shown => Windows.Shown<UICloudConnect>();

    /// <summary>
    /// All windows but the result have their title there, and so has each screen in the map's place. A notice would cut the
    /// sign in two, and the goals of a stage are read to the end.
    /// </summary>
    private static bool HasRoom =>
        Windows.Front is null or UIRetry
        && UIWindowManager.Singleton.Topmost(static window => window.BackKey == BackKey.Screen) is null
        && !Windows.IsVisible<UIInGameNotice>()
        && StageTry.Current is not { Head.Visible: true };

    public static void ShowWifiState() => Begin(static sign => sign.Connecting);

    public static void Show(SavingNews news)
    {
        switch (news)
        {
            case SavingNews.Begun:
                Begin(static sign => sign.WriteSaving("pic-netindicater-save", "CloudSaving"));
                break;
            case SavingNews.Done:
                Shown?.EndSaving("pic-netindicater-save", "CloudSaved");
                break;
            case SavingNews.Failed:
                Shown?.EndSaving("pic-netindicater-savefailed", "CloudNotSaved");
                break;
        }
    }

    /// <summary>A stage begins, and needs the room.</summary>
    public static void Dismiss() => Shown?.HideWindow(true);

    public override UIWindowManager.Anchor GetDefaultAnchor() => UIWindowManager.Anchor.Top;

    public override void OnCreate()
    {
        AddButtonClick("ConnectFailedBtn", OnReconnectBtn);
        CloudLoginManager.Instance?.OnLoginStateChange += Instance_OnLoginStateChange;
    }

    public override void OnDestory() => CloudLoginManager.Instance?.OnLoginStateChange -= Instance_OnLoginStateChange;

    public override void OnUpdate()
    {
        base.OnUpdate();
        GiveWay();
        if (GameClock.Current.RealTime > _hideTime)
        {
            _hideTime = null;
            HideWindow(true);
        }
    }

    private static void Begin(Func<UICloudConnect, TweenScale> look)
    {
        if (CloudStore.IsOnline)
        {
            UICloudConnect sign = Windows.Get<UICloudConnect>();
            sign.GiveWay();
            sign.ShowWindow();
            sign.TurnTo(look(sign));
        }
    }

    private static void OnReconnectBtn() => CloudLoginManager.Instance?.RetryAutoLogin();

    /// <summary>Whoever tries again, the button gives way to the attempt.</summary>
    private void Instance_OnLoginStateChange(KiiLoginState state)
    {
        if (!Visible)
        {
            return;
        }

        if (state == KiiLoginState.Logining && ConnectFailedBtn.Node.Active)
        {
            TurnTo(Connecting);
        }
        else if (state == KiiLoginState.LoginFailed && Connecting.Node.Active)
        {
            TurnTo(ConnectFailedBtn);
        }
        else if (state == KiiLoginState.LoginSuccess)
        {
            TurnTo(Connected);
            HideSoon();
        }
    }

    /// <summary>The HUD's stars stand where the sign would.</summary>
    private void GiveWay()
    {
        bool isResult = StageTry.Current is not null;
        bool lowered = isResult || (Only<HudManager>.Instance?.ShownItems & HudItem.ButtonMenu) > 0;
        var place = new Vector3(isResult ? -BesideFigure : 0, !HasRoom ? OutOfSight : lowered ? -HeightOfCounters : 0, 0);
        if (place != _place)
        {
            _place = place;
            TweenPosition.Begin(UIObject, Visible ? SecondsToGiveWay : 0, place);
        }
    }

    /// <summary>The sign stays where it is, and says something else until further notice.</summary>
    private void TurnTo(TweenScale look)
    {
        _hideTime = null;
        foreach (TweenScale each in (ReadOnlySpan<TweenScale>)[Connecting, Syncing, Connected, ConnectFailedBtn])
        {
            each.Node.Active = each == look;
        }

        look.Restart();
    }

    private TweenScale WriteSaving(string picture, string text)
    {
        GetChildComponent<Sprite>("SyncSign").Picture = picture;
        GetChildComponent<Label>("SyncLabel").Key = text;
        return Syncing;
    }

    private void EndSaving(string picture, string text)
    {
        if (Syncing.Node.Active)
        {
            WriteSaving(picture, text);
            HideSoon();
        }
    }

    private void HideSoon() => _hideTime = GameClock.Current.RealTime + Linger;
}
