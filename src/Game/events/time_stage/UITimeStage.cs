using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.IngameUi;
using Game.Map;
using Game.Shop;
using Game.Social;

namespace Game.Events;

/// <summary>The strip below the window before a stage while the time-stage event runs. A box whose stage is reached opens by itself.</summary>
public sealed class UITimeStage : UIWindow
{
    private EffectScope _effects = null!;
    private TimeStageView _view = null!;
    private TimeStageBox[] _boxes = [];
    private Button _btnCollect = null!;
    private Button _btnHowToPlay = null!;
    private Button _changeToRank = null!;
    private bool _hasAppeared;

    /// <summary>After a result the key is the stage's window's.</summary>
    public override BackKey BackKey => GlobalVars.IsInStage ? BackKey.PopUp : BackKey.Dead;

    /// <summary>A box is being collected, and nothing else can be done.</summary>
    public bool ShowingReward { get; private set; }

    public bool IsMoving => Visible && (_effects.IsBusy || _view.IsMoving || (ShowingReward && !_btnCollect.Enabled));

    /// <summary>The button that has to be pressed before the stage can be played.</summary>
    public Node? Awaited => ShowingReward ? _btnCollect.Node : null;

    private static TimeStageManager? Event => TimeStageManager.Instance;

    public override void OnCreate()
    {
        _effects = new EffectScope(GetChild("StripEffects"));
        _view = new TimeStageView(this);
        _boxes = [.. Enumerable.Range(0, TimeStageManager.Boxes).Select(index => new TimeStageBox(this, index, _effects))];
        foreach ((int index, TimeStageBox box) in _boxes.Index())
        {
            AddButtonClick(box.Closed.Name, () => OnBoxClick(index));
        }

        _btnCollect = AddButtonClick("BtCollect", OnCollectRewards);
        _btnHowToPlay = AddButtonClick("BtnHowToPlay", _view.ShowHowToPlay);
        AddButtonClick("BtnClose", () => _view.Close());
        _changeToRank = AddButtonClick("BtnRankBottom", GiveWay);
        GetChildComponent<Countdown>("Time").Left = () => Event?.TimeLeft ?? TimeSpan.Zero;
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        _view.Clear();
        _view.Masks = ShowingReward = Event?.CanCollect() == true;
        _btnCollect.SetUsable(true);
        _hasAppeared = _btnHowToPlay.Enabled = _changeToRank.Enabled = false;
        foreach ((TimeStageBox box, TimeStage target) in _boxes.Zip(Event?.TargetStages ?? []))
        {
            box.Prepare(target.Stage);
        }

        GetChild("TimeImg").Active = Event is not { FirstActivite: true };
        _changeToRank.Node.Active = StageInfoStrip.HasRanks;
        GetChildComponent<ProgressBar>("Road").Value = Math.Max(Event?.CurrentIndex ?? 0, 0) / (float)TimeStageManager.Boxes;
    }

    public override void OnShowEffectPlayOver(string effectName)
    {
        if (_hasAppeared || Event is not { TargetStages.Count: > 0 } race)
        {
            return;
        }

        _hasAppeared = true;
        if (race.FirstActivite)
        {
            race.FirstActivite = false;
            Node badge = GetChild("TimeImg");
            GlobalVars.Sounds?.PlaySound("TimeStageStart");
            _effects.AddTweenerAnim("ShowTimeBoxTime", badge, () => _effects.AddTweenerAnim("ShowBoxTimeScale", badge, () => PlayBoxAnim(race)));
        }
        else
        {
            PlayBoxAnim(race);
        }
    }

    public override void OnHide()
    {
        Timer.DropDelayFuncs(this);
        _effects.Clear();
        _view.Clear();
        ShowingReward = false;
    }

    private static void GiveWay() => Windows.Get<UIStageInfo>().ChangeBottom(Windows.Get<UIRankBottom>());

    private void PlayBoxAnim(TimeStageManager race)
    {
        foreach ((int i, TimeStageBox box) in _boxes.Index())
        {
            bool opensNow = ShowingReward && i == race.RewardIndex + 1;
            box.Appear(opensNow || i <= race.RewardIndex, i <= race.FinishedStageIndex, opensNow ? () => ShowRewardsInfo(i) : null);
        }

        Timer.AddDelayFunc(race.StageClear ? 0 : TimeStageBox.TagDelay, () => _btnHowToPlay.Enabled = _changeToRank.Enabled = true, this);
    }

    private void OnBoxClick(int index)
    {
        if (Event is not { TargetStages.Count: > 0 } race)
        {
            return;
        }

        // Boxes that wait are opened in their order.
        ShowingReward = index <= race.FinishedStageIndex && race.CanCollect();
        ShowRewardsInfo(ShowingReward ? race.RewardIndex + 1 : index);
        Analytics.DesignEvent("TimeStage:StageClick");
    }

    private void ShowRewardsInfo(int index)
    {
        _btnCollect.SetUsable(true);
        _view.ShowRewards(index, Event!.TargetStages[index], _boxes[index].Closed, ShowingReward);
        if (ShowingReward)
        {
            _boxes[index].Open();
            HudManager.Instance.SetShowItem(HudItem.Coins | HudItem.PetPoints);
        }
    }

    private void OnCollectRewards()
    {
        _btnCollect.SetUsable(false);
        RewardShow.Fly(Event?.CollectRewards() is null ? [] : _view.Slots, OnRewardsLanded, this);
    }

    private void OnRewardsLanded()
    {
        ShowingReward = false;
        HudManager.Instance.SetShowItem(HudItem.None);
        _view.Close(Event is { Active: true } ? null : StageInfoStrip.HasRanks ? GiveWay : () => HideWindow(true));
    }
}
