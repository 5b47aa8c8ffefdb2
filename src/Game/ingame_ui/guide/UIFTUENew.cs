using Engine.Scenes;
using Foundation;
using Game.App;
using Game.Board;
using Game.Play;

namespace Game.IngameUi;

/// <summary>
/// Plays a run of guided steps. From the first to the last it has the screen and the back key, also while a
/// step waits for its time or its object.
/// </summary>
public sealed class UIFTUENew : LessonWindow
{
    private const double LongestWait = 10, SearchEvery = 0.3;

    private GuideDialog _dialog = null!;
    private GuideMask _mask = null!;
    private GuideTarget? _target;
    private List<FtueItem> _items = [];
    private int _index;
    private Action? _ended;

    /// <summary>The window in front when the run began, and the groups of the HUD that go with it.</summary>
    private (UIWindow? Front, HudItem Hud) _before;

    /// <summary>Ticks since the step was asked for, until it is shown.</summary>
    private int? _waited;
    private Node? _pointObj;

    public override BackKey BackKey => BackKey.Dead;

    /// <summary>None while no run is played.</summary>
    public static UIFTUENew? Running => Windows.Existing<UIFTUENew>() is { Waits: not LessonWait.None } window ? window : null;

    public FtueItem Item => _items[_index];

    /// <summary>Of the present step, from 0.</summary>
    public int Page { get; private set; }

    public override Node? Awaited => Waits == LessonWait.Target ? _target?.Awaited : _dialog.Awaited;

    protected override FTUEData? Line => Waits == LessonWait.Swap ? Item.LineOf(Page) : null;

    private static StageTry? Stage => GlobalVars.IsInStage && StageTry.Current is { IsAlive: true } stage ? stage : null;

    private bool IsLastPage => Page == Item.Pages.Length - 1;

    public override WindowCamera GetDefaultCamera() => WindowCamera.GameCamera;

    public override void OnCreate()
    {
        base.OnCreate();
        _dialog = new GuideDialog(UIObject, OnFtuePress);
        _mask = new GuideMask(UIObject);
    }

    public override void OnDestory() => ResetFtueState();

    /// <summary>However it ends, all that it took is given back.</summary>
    public override void OnHide()
    {
        if (Waits == LessonWait.None)
        {
            return;
        }

        ResetFtueState();
        Waits = LessonWait.None;
        _waited = null;
        _ended = null;
        GlobalVars.LockBackButton = false;
        Stage?.Lesson.Release();
        if (Windows.Front == _before.Front)
        {
            HudManager.Instance.SetShowItem(_before.Hud);
        }
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        FtueUpdate();
        _target?.Follow();
        _dialog.Follow();
        if (_target is { IsThere: false })
        {
            ResetFtueState();
            Await(LessonWait.Tap);
        }
    }

    /// <param name="ftueItems">At least one; null is ignored.</param>
    public void LoadFtueData(List<FtueItem>? ftueItems)
    {
        if (ftueItems is not null)
        {
            _items = ftueItems;
            _index = 0;
        }
    }

    /// <summary>Shows the present step, as soon as its time has come, its object is there and its window has come to rest.</summary>
    /// <param name="callback">Runs once, after the last step.</param>
    public void ShowFTUE(Action? callback)
    {
        _ended = callback ?? _ended;
        if (Waits == LessonWait.None)
        {
            Begin();
        }

        GlobalVars.LockBackButton = true;
        Waits = LessonWait.Text;
        Page = 0;
        _waited = 0;
        _pointObj = null;
        if (Item.Points && Stage is null && HudManager.Instance.GetHudTransform(Item.pointToSceneObject) is not null)
        {
            HudManager.Instance.ShowMapItems();
        }
        else
        {
            HudManager.Instance.HideAllItem(false);
        }

        FtueUpdate();
    }

    /// <summary>The tap that the step waits for: on to the next page, the next step or the end.</summary>
    public void OnFtuePress()
    {
        if (Waits is not (LessonWait.Tap or LessonWait.Target))
        {
            return;
        }

        Waits = LessonWait.Text;
        if (!IsLastPage)
        {
            Page++;
            TurnOver(NextDialog);
        }
        else if (ChangeToNextFtueData())
        {
            TurnOver(() => ShowFTUE(null));
        }
        else
        {
            EndFTUE();
        }
    }

    public override void OnSwapBegun() => EndFTUE();

    /// <summary>Ends the run, and the lesson for good if this was its last step.</summary>
    public void EndFTUE()
    {
        if (Waits != LessonWait.None && FtueManager.Instance.CurrentFtue?.IsEndFtue(Item) == true)
        {
            FtueManager.Instance.FinishedFtue();
        }

        Action? ended = _ended;
        HideWindow(true);
        ended?.Invoke();
    }

    /// <summary>What it speaks of is gone: it ends at once, and leads nowhere.</summary>
    public void Abort() => HideWindow(false);

    private void Begin()
    {
        _before = (Windows.Front, Stage is not null && Windows.Front is null ? HudItem.MainMenu : HudManager.Instance.ShownItems);
        ShowWindow();
        _dialog.Show(false);
        _mask.Cover(dark: false);
        if (Stage is { Game.Flow: TGameFlow.EGameState_Playing } stage && Windows.Front is null)
        {
            stage.Game.HoldForTutorial(true);
        }
    }

    private void FtueUpdate()
    {
        if (_waited++ is not { } waited)
        {
            return;
        }

        if (Item.Points && _pointObj is null && waited % Ticks.FromSeconds(SearchEvery) == 0)
        {
            _pointObj = UIObject.Scene.Find(Item.pointToSceneObject);
        }

        if (Item.Points && _pointObj is null)
        {
            if (waited > Ticks.FromSeconds(LongestWait))
            {
                Log.Error("超过10秒还未出现配置的Ftue物件!", ("object", Item.pointToSceneObject));
                Drop();
            }
        }
        else if (waited >= Ticks.FromSeconds(Item.delyTime) && UIWindowManager.Singleton.GetUIWindow(Item.triggerWindow) is not { Visible: true, IsStill: false })
        {
            _waited = null;
            ShowItem();
        }
    }

    private void ShowItem()
    {
        if (Item.HasSwap && (Stage is not { Lesson.Holds: true } stage || TaughtSwap.Try(stage.Game, Item.LineOf(0)) is null))
        {
            Log.Info("the guided lesson ends, since its swap can't be made", ("stage", GlobalVars.CurStageNum), ("step", Item.moveStep));
            Drop();
            return;
        }

        _mask.Cover(dark: true);
        if (!Guard.Run("showing a guided step", NextDialog))
        {
            Drop();
        }
    }

    private void NextDialog() => _dialog.Say(Item, Page, _pointObj, () => Await(IsLastPage ? Point() : LessonWait.Tap));

    /// <summary>Shows what the step speaks of, and tells what ends it.</summary>
    private LessonWait Point()
    {
        FtueItem item = Item;
        if (_pointObj is { Destroyed: false, ActiveInTree: true })
        {
            return PointToGameObj(_pointObj);
        }

        if (Stage is not { Lesson.Holds: true } stage)
        {
            return LessonWait.Tap;
        }

        Lights.Show(stage, item.LineOf(Page));
        if (!item.HasSwap)
        {
            return LessonWait.Tap;
        }

        ShowSwap(stage, item.from, item.to);
        return LessonWait.Swap;
    }

    private LessonWait PointToGameObj(Node pointed)
    {
        _target = new GuideTarget(pointed, Item, UIObject, _mask, Hand);
        return _target.Awaited is null ? LessonWait.Tap : LessonWait.Target;
    }

    private void Await(LessonWait wait)
    {
        Waits = wait;
        _dialog.Prompt(wait, Item.dialogType);
    }

    private void TurnOver(Action next) => _dialog.TurnOver(() =>
    {
        if (Waits == LessonWait.Text)
        {
            next();
        }
    });

    private bool ChangeToNextFtueData()
    {
        if (_index == _items.Count - 1)
        {
            return false;
        }

        ResetFtueState();
        _index++;
        return true;
    }

    private void ResetFtueState()
    {
        if (_target is not null)
        {
            _target.PutBack();
            _mask.Cover(dark: true);
        }

        _target = null;
        _dialog.Silence();
        HideHighLight();
    }

    /// <summary>A lesson that can't go on is over, or queue and main button would wait for it.</summary>
    private void Drop()
    {
        FtueManager.Instance.CurrentFtue?.finished = true;
        HideWindow(true);
    }
}
