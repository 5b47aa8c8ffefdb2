using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Touch;
using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.IngameUi;
using Game.Map;

namespace Game.Events;

/// <summary>
/// A festival's scene with its ten stages, in the place of the level map. It keeps no progress: each showing reads the
/// festival, and then leads the player on to what is due. All that it has planned ends when it is hidden.
/// </summary>
public abstract class FestivalMapWindow(FestivalType type) : UIWindow
{
    public const int PointCount = FestivalConfig.Stages;

    /// <summary>Seconds for which the player sees the map before something opens over it.</summary>
    protected const double Breath = 0.5;

    private const int MostDaysAsHours = 3;

    private Label LabelEnergyTime => field ??= GetChildComponent<Label>();
    private TweenAlpha Dimmer => field ??= GetChildComponent<TweenAlpha>();
    private BoardTime TimeLeft => field ??= new BoardTime(GetChildComponent<Label>("LabelTime"), MostDaysAsHours);
    private BoardTime EnergyTime => field ??= new BoardTime(LabelEnergyTime);
    private Button ButtonAddEnergy => field ??= GetChildComponent<Button>();

    private EnergyPanel _energyPanel = null!;
    private int _energyShown;
    private HudItem _counters;
    private bool _isCovered;

    /// <summary>The player has opened something since the showing began, and needs no stage offered.</summary>
    private bool _wasCovered;

    public override BackKey BackKey => BackKey.Screen;

    internal FestivalActivity Festival => Manager.ActivityOf(type)!;

    protected static FestivalManager Manager => FestivalManager.Instance!;

    protected EffectScope Effects { get; } = new();

    protected Node[] Points { get; private set; } = [];

    /// <summary>Something lies over the scene.</summary>
    protected virtual bool IsCovered => _energyPanel.IsOpen || (Windows.Front is { } front && front != this);

    /// <summary>More energy would be of use.</summary>
    protected abstract bool LacksEnergy { get; }

    /// <summary>The festival has ended, and no try is left. A video that still runs may bring one.</summary>
    private bool IsDone =>
        Festival.IsOver && Festival.GetActivityEnergy() == 0 && !IsRewardDue()
        && uiWindowState == UIWindowStateEnum.Show && !IsCovered && !GlobalVars.IsLoading
        && UIWindowManager.Singleton.Topmost(static window => window.IsAboveAll) is null;

    public override void OnCreate()
    {
        _energyPanel = new EnergyPanel(this);
        Points = [.. Enumerable.Range(0, PointCount).Select(index => AddButtonClick($"Level{index + 1}", () => OnClickLevel(index)).Node)];
        ButtonAddEnergy.OnClick = OnClickAddEnergy;
        AddButtonClick("ButtonClose", Close);
    }

    /// <summary>The scene is composed for the full height.</summary>
    public override void OnScreenChanged()
    {
        float scale = Math.Min(1, BaseApplication.BaseSingleton.Height / DesignScreen.DrawnHeight);
        GetChild("Scene").Scale = new Vector3(scale, scale, 1);
    }

    public override void OnShow()
    {
        StopPlans();
        Manager.SetCurrentActivity(type);
        Manager.isFestivalMode = true;
        GlobalVars.EnterGame();
        GlobalVars.Sounds?.PlayMusic($"{type}Music");
        HudManager.Instance.HideAllItem(false);

        _energyPanel.Hide();
        _wasCovered = false;
        Festival.energy.RefreshEnergy();
        Festival.FinishIfOver();
        GetChild("Lock").Active = IsRewardDue();
        RefreshView();
        LeadOn();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        TimeLeft.Show(Festival.GetActivityCountDown());
        Festival.energy.RefreshEnergy();
        if (Festival.GetActivityEnergy() != _energyShown)
        {
            RefreshView();
        }

        if (LacksEnergy)
        {
            EnergyTime.Show(Festival.energy.GetEnergyCountDown());
        }

        ButtonAddEnergy.Node.Active &= !Festival.IsOver;
        if (!LacksEnergy || Festival.IsOver)
        {
            _energyPanel.CloseBuyEnergy();
        }

        if (IsDone)
        {
            UIMessageBox.Show(Localization.Get("FestivalOver"), issub: true, Close);
        }

        _energyPanel.Update();
        if (_isCovered != IsCovered)
        {
            _isCovered = !_isCovered;
            Dimmer.Play(forward: _isCovered);
        }

        _wasCovered |= _isCovered;
        MakeRoomFor(HudManager.Instance.Groups.Shown);
    }

    public override void OnHide()
    {
        StopPlans();
        if (GlobalVars.IsInStage)
        {
            return;
        }

        Manager.isFestivalMode = false;

        // The festival's stage would pass for the map's stage of the same number.
        GlobalVars.CurStageData = null;
        GlobalVars.EnterToMapStep1();
    }

    public void OnClickLevel(int index)
    {
        if (!Windows.IsVisible<UIStageInfo>())
        {
            Festival.currentStageId = index + 1;
            OpenStage();
        }
    }

    public void OnClickAddEnergy()
    {
        if (LacksEnergy)
        {
            _energyPanel.ShowBuyEnergy();
        }
        else
        {
            LabelEnergyTime.Node.Get<TweenScale>()?.Restart();
        }
    }

    /// <summary>Energy was bought or earned.</summary>
    internal void PlayOn()
    {
        if (Visible)
        {
            RefreshView();
            OpenStage();
        }
    }

    protected abstract bool IsRewardDue();

    /// <summary>Starts what follows a showing: the news of the last stage, a reward, the next stage.</summary>
    protected abstract void LeadOn();

    /// <summary>Draws what the festival holds, and chooses its next stage.</summary>
    protected virtual void RefreshView()
    {
        _energyShown = Festival.GetActivityEnergy();
        GetChildComponent<Label>("LabelEnergy").Write($"{_energyShown}");
        LabelEnergyTime.Key = "FestivalMax";
        Festival.currentStageId = Math.Min(Festival.FinishedStageId + 1, Festival.StageCount);
    }

    protected void ShowPoint(int index, string picture, bool isOpen)
    {
        Points[index].Find<Sprite>("LevelImg")!.Picture = picture;
        Points[index].Get<BoxCollider>()!.Enabled = isOpen;
    }

    /// <summary>Counts from when the loading screen has gone.</summary>
    protected void After(double seconds, Action action) =>
        Timer.AddDelayFunc(static () => !GlobalVars.IsLoading, () => Timer.AddDelayFunc(seconds, action, this), this);

    /// <summary>Opens the chosen stage unasked, or without energy its offer, unless the player has been quicker.</summary>
    protected void OfferStage()
    {
        if (!_wasCovered && !IsCovered && !GlobalVars.IsLoading)
        {
            OpenStage();
        }
    }

    /// <param name="then">Runs when the window has gone, in whichever way, and bag and counters have caught its goods.</param>
    protected void HandOver<T>(Action<T> prepare, Action then)
        where T : EventGiftWindow, new()
    {
        T window = Windows.Open(prepare);
        Timer.AddDelayFunc(() => !window.Visible && Windows.Front is null && !HudManager.Instance.IsCatching, then, this);
    }

    /// <summary>The HUD's hearts and coins come down where the map has its own bars.</summary>
    private void MakeRoomFor(HudItem counters)
    {
        if (counters == _counters)
        {
            return;
        }

        _counters = counters;
        GetChildComponent<TweenAlpha>("Energy").Play(forward: counters.HasFlag(HudItem.Hearts));
        GetChildComponent<TweenAlpha>("TimeLeft").Play(forward: counters.HasFlag(HudItem.Coins));
        GetChildComponent<TweenAlpha>("ButtonClose").Play(forward: counters.HasFlag(HudItem.Coins));
    }

    private void OpenStage()
    {
        if (Festival.GetActivityEnergy() > 0)
        {
            UIStageInfo.PopUp();
        }
        else
        {
            _energyPanel.ShowBuyEnergy();
        }
    }

    private void StopPlans()
    {
        Timer.DropDelayFuncs(this);
        Effects.Clear();
    }
}
