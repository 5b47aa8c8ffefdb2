using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.Config;
using Game.Map;
using Game.Shop;

namespace Game.Rewards;

/// <summary>A dial whose arrow stands at the streak's level, and what that level puts on the next board.</summary>
public sealed class UIWinningStreak : UIWindow
{
    private EffectScope _effects = null!;
    private StreakDial _dial = null!;

    /// <summary>Where the arrow points.</summary>
    private int _lastLevel;

    private static WinningStreak Streak => WinningStreak.Instance!;

    public override void OnCreate()
    {
        _effects = new EffectScope(GetChild("Dial"));
        _dial = new StreakDial(GetChild("Board"));
        _lastLevel = Streak.CurrentLevel;
        GetChildComponent<Countdown>("Time").Left = static () => Streak.TimeLeft;
        AddButtonClick("ButtonClose", Close);
        AddButtonClick("ButtonContinue", OnClickContinue);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        _dial.Show(Streak.Data, Streak.CurrentLevel, _lastLevel);
        GetChildComponent<Label>("NoneYet").Key = Journey.IsAtItsEnd ? "StreakAtSummit" : "StreakNoneYet";
        GetChild("Clock").Active = !Journey.IsAtItsEnd || Streak.CurrentLevel > 0;
    }

    public override void OnShowEffectPlayOver()
    {
        base.OnShowEffectPlayOver();
        int level = Streak.CurrentLevel;
        if (level > _lastLevel && level <= StreakSigns.Places)
        {
            _effects.AddEffect("StreakUpEffect", GetChild($"Station{level}"), delay: _dial.TurnSeconds / 2, audio: "StreakUp");
        }

        _dial.Turn(_lastLevel, level);
        _lastLevel = level;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (Streak.TimeLeft == TimeSpan.Zero)
        {
            Streak.CheckActive();
        }
    }

    public override void OnHide() => _effects.Clear();

    private void OnClickContinue()
    {
        Close();
        if (UIUnlockItem.IsWaiting)
        {
            // That window comes first, and leads to the stage itself.
            return;
        }

        int newest = LocalUser.Current.StageAvailableCount;
        MapController.Instance.MoveToStage(newest, () => MapController.Instance.ClickStage(newest));
    }
}
