using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.Events;
using Game.Modes;
using Game.Play;

namespace Game.App;

/// <summary>A short notice at the top of the screen. Each kind has a board of its own.</summary>
public sealed class UIInGameNotice : UIWindow
{
    private const float WidthWithRoomBesideBoard = 1528;
    private const float WidthWithRoomBesideStreak = 848;

    /// <summary>How far from the top of the screen a notice below the bar of a stage reaches.</summary>
    private const float EndBelowHeadBar = 301;

    private static readonly (Vector3 Place, float Size) AboveTitle = (new(0, 32, 0), 1);
    private static readonly (Vector3 Place, float Size) BelowCounters = (new(0, -60, 0), 0.82f);
    private static readonly (Vector3 Place, float Size) BelowStreak = (new(0, -188, 0), 0.82f);

    /// <summary>Above a full board, and beside the offer of a video.</summary>
    private static readonly (Vector3 Place, float Size) BelowHeadBar = (new(-115, -187, 0), 0.74f);
    private static readonly (Vector3 Place, float Size) BesideHeadBar = (new(-544, 0, 0), 0.82f);

    private const float CollectDelay = 0.2f;
    private const float CollectDuration = 0.5f;

    private Label MissionTitle => field ??= GetChildComponent<Label>();
    private Node MissionBoard => field ??= GetChild();
    private Node AchivementBoard => field ??= GetChild();
    private Node NoticeBoard => field ??= GetChild();
    private Node NoticeMap => field ??= GetChild();
    private Node AchivementEffect => field ??= GetChild("ArchivmentUIShowEffect");

    /// <summary>Not every edition collects.</summary>
    private Node? _collectBoard;

    public override UIWindowManager.Anchor GetDefaultAnchor() => UIWindowManager.Anchor.Top;

    public override void OnCreate() => _collectBoard = UIObject.Find("CollectBoard");

    /// <summary>Where nothing is read at the moment.</summary>
    public override void OnScreenChanged()
    {
        DesignScreen screen = UIObject.Scene.Services.Screen;
        (Vector3 place, float size) = Windows.Front is not null || GlobalVars.CurAppFlow == TAppFlow.LoginScreen ? AboveTitle
            : GlobalVars.CurAppFlow == TAppFlow.RiddleScreen ? OverTitleOfRiddle(UIRiddle.ScaleOn(screen))
            : StageTry.Current is not { } stage ? screen.Width < WidthWithRoomBesideStreak ? BelowStreak : BelowCounters
            : screen.Width >= WidthWithRoomBesideBoard ? BesideHeadBar
            : (screen.Height / 2f) - stage.View.Geometry.TopOnScreen >= EndBelowHeadBar ? BelowHeadBar
            : OverScore(screen.Width);
        UIObject.Position = place;
        UIObject.Scale = new Vector3(size, size, 1);
    }

    public void PopArchivement(ArchivementData data)
    {
        Write(AchivementBoard, Localization.Get(data.GoalKey, data.Target));
        Show(AchivementBoard);
    }

    public void PopMission()
    {
        MissionTitle.Text = MissionManager.Instance?.GetCurMissionTitle() ?? "";
        Write(MissionBoard, Localization.Get("TxtMissionCompelete"));
        Show(MissionBoard);
    }

    public void PopNotice(string str)
    {
        Write(NoticeBoard, str);
        Show(NoticeBoard);
    }

    public void PopNoticeInMap(string str)
    {
        Write(NoticeMap, str);
        Show(NoticeMap);
    }

    public void PopCollectBoard()
    {
        if (_collectBoard is not null && CollectionManager.Instance is { } collection)
        {
            ShowCollected(collection);
            Show(_collectBoard);
        }
    }

    /// <summary>In the corner, so that the steps can still be read.</summary>
    private static (Vector3 Place, float Size) OverScore(float width) => (new((width / 2) - 200, 16, 0), 0.74f);

    /// <summary>Beside the button that closes it, and above its name.</summary>
    private static (Vector3 Place, float Size) OverTitleOfRiddle(float scale) => (new(0, 20 * scale, 0), 0.82f * scale);

    private static void Write(Node board, string text) => board.Find<Label>("Content")!.Text = text;

    private void ShowCollected(CollectionManager collection)
    {
        GetChildComponent<Sprite>("IconCollect").Picture = collection.GetCollectionIcon();
        ProgressBar slider = GetChildComponent<ProgressBar>("SliderCollect");
        float present = collection.GetCollectProcess(isLast: false);
        if (slider.Value != present)
        {
            slider.Value = collection.GetCollectProcess(isLast: true);
            TweenValue way = TweenValue.Begin(slider.Node, "ProgressBar.Value", CollectDuration, present);
            way.Delay = CollectDelay;
            way.Restart();
        }

        int needed = collection.GetRweardNeedCount();
        bool finished = collection.collectCount >= needed;
        GetChildComponent<Label>("LabelCollectCount").Text = finished ? Localization.Get("Collect_Finish") : $"{collection.collectCount}/{needed}";
        GetChild("SpriteCollectFinish").Active = finished;
    }

    private void Show(Node shown)
    {
        MissionBoard.Active = shown == MissionBoard;
        AchivementBoard.Active = AchivementEffect.Active = shown == AchivementBoard;
        NoticeBoard.Active = shown == NoticeBoard;
        NoticeMap.Active = shown == NoticeMap;
        _collectBoard?.Active = shown == _collectBoard;
        OnScreenChanged();
        ShowWindow();
    }
}
