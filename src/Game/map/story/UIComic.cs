using System.Numerics;
using Engine.Motion;
using Engine.Touch;
using Engine.Ui;
using Game.App;
using Game.IngameUi;
using Game.Play;

namespace Game.Map;

/// <summary>The comic that opens the game, and the way from it into the first stage.</summary>
public sealed class UIComic : UIWindow
{
    private const double MusicFade = 1;

    /// <summary>Seconds for which the finished page stays without a tap.</summary>
    private const double Afterglow = 2;

    /// <summary>How wide the screen has to be for two panels side by side.</summary>
    private const int RoomForTwo = 1200;

    private static readonly Vector2 AroundTheButton = new(200);

    /// <summary>Reaches every edge of the widest screen from the button's corner.</summary>
    private static readonly Vector2 Everywhere = new(8192);

    private ClipPlayer ComicBody => field ??= GetChildComponent<ClipPlayer>();
    private ClipPlayer Lens => field ??= GetChildComponent<ClipPlayer>();
    private Label SkipLabel => field ??= GetChildComponent<Label>();
    private BoxCollider SkipArea => field ??= GetChildComponent<BoxCollider>("BtSkip");
    private Button SkipBtn => field ??= GetChildComponent<Button>("BtSkip");

    private double? _finishTime;
    private bool _isLeaving;

    public override BackKey BackKey => BackKey.Dead;

    /// <summary>The whole page is in view, and a tap anywhere goes on.</summary>
    public bool IsOver => _finishTime is not null;

    private bool IsWide => UIObject.Scene.Services.Screen.Width >= RoomForTwo;

    private string View => IsWide ? "Wide" : "Tall";

    /// <summary>Takes a new player into the first stage.</summary>
    public static void EnterGame()
    {
        GlobalVars.InvokeStarterStep(StarterStep.FinishComic);
        Match3Application.Singleton.EnterLoading();
        StageEntry.Enter(1);
        Analytics.SetLevel(Journey.Newest);
    }

    public override void OnCreate() => AddButtonClick("BtSkip", OnSkipBtn);

    public override void OnScreenChanged()
    {
        Grid page = GetChildComponent<Grid>("Page");
        page.Columns = IsWide ? 3 : 2;
        page.Reposition();
        Lens.GoOnWith(View);
    }

    public override void OnShow()
    {
        _finishTime = null;
        _isLeaving = false;
        ComicBody.Stop();
        Lens.Stop();
        ComicBody.Node.Active = false;
        SkipLabel.Key = "UISkip";
        SkipArea.Size = AroundTheButton;
        SkipBtn.Main = false;
        GlobalVars.Ads?.HideBanner();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!ComicBody.Node.Active)
        {
            BeginInPlainView();
            return;
        }

        double now = Timer.GetSysTimeSinceStartUp();
        if (!IsOver && !ComicBody.IsPlaying())
        {
            _finishTime = now;
            SkipLabel.Key = "UIComicComplete";
            SkipArea.Size = Everywhere;
            SkipBtn.Main = true;
        }

        if (now - _finishTime > Afterglow)
        {
            Finish();
        }
    }

    public void OnSkipBtn() => Finish();

    /// <summary>Acts once, however many taps and ticks ask for it.</summary>
    public void Finish()
    {
        if (_isLeaving)
        {
            return;
        }

        _isLeaving = true;
        if (Only<HudManager>.Instance is not null)
        {
            Close();
            return;
        }

        GlobalVars.Sounds?.StopMusic(MusicFade);
        UILoading.ShowLoading(() =>
        {
            Close();
            UIWindowManager.Singleton.DestroyWindow(this, immediately: false);
            UILogin.EndOpening();
        });
    }

    /// <summary>The first panel would be wasted behind the loading panel, and the music must keep in step with it.</summary>
    private void BeginInPlainView()
    {
        if (Match3Application.Singleton.LoadingPanel is null && !_isLeaving)
        {
            ComicBody.Node.Active = true;
            ComicBody.Play("Comic");
            Lens.Play(View);
            GlobalVars.Sounds?.PlayMusic("StartComic", anew: true);
        }
    }
}
