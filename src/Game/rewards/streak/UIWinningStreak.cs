using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Game.App;
using Game.BoardView;
using Game.Config;
using Game.Map;

namespace Game.Rewards;

/// <summary>A dial whose arrow stands at the streak's level, and what that level puts on the next board.</summary>
public sealed class UIWinningStreak : UIWindow
{
    private const float DegreesOfLevel = -60;

    private EffectScope _effects = null!;
    private TweenRotation _arrow = null!;

    /// <summary>Where the arrow points.</summary>
    private int _lastLevel;

    private static WinningStreak Streak => WinningStreak.Instance!;

    public override void OnCreate()
    {
        _effects = new EffectScope(GetChild("Dial"));
        _arrow = GetChildComponent<TweenRotation>("Arrow");
        _lastLevel = Streak.CurrentLevel;
        AddButtonClick("ButtonClose", Close);
        AddButtonClick("ButtonContinue", OnClickContinue);
    }

    public override void OnScreenChanged() => ShrinkWhenWide();

    public override void OnShow()
    {
        int level = Streak.CurrentLevel;
        _arrow.StopAtEnd();
        _arrow.Value = TurnOf(_lastLevel);
        GetChildComponent<Label>("LabelCurrentLevel").Text = $"{level}";
        GetChild("Earned").Active = level > 0;
        GetChild("NoneYet").Active = level == 0;
        StreakSigns.Show(GetChild("Specials"), Streak.SpecialsOf(level));
        for (int station = 1; station <= StreakSigns.Places; station++)
        {
            ShowStation(station, level);
        }
    }

    public override void OnShowEffectPlayOver()
    {
        base.OnShowEffectPlayOver();
        int level = Streak.CurrentLevel;
        if (level > _lastLevel && level <= StreakSigns.Places)
        {
            _effects.AddEffect("StreakUpEffect", GetChild($"Station{level}"), delay: _arrow.Duration / 2, audio: "StreakUp");
        }

        (_arrow.From, _arrow.To) = (TurnOf(_lastLevel), TurnOf(level));
        _arrow.Restart();
        _lastLevel = level;
    }

    public override void OnHide() => _effects.Clear();

    private static Vector3 TurnOf(int level) => new(0, 0, DegreesOfLevel * level);

    /// <summary>Each shows the special that its level adds.</summary>
    private void ShowStation(int number, int level)
    {
        Node station = GetChild($"Station{number}");
        station.Active = number <= Streak.TopLevel;
        if (station.Active)
        {
            station.Find("Lit")?.Active = number <= level;
            station.Find<Sprite>("Special")?.Picture = StreakSigns.PictureOf(Streak.SpecialsOf(number)[^1]);
        }
    }

    private void OnClickContinue()
    {
        Close();
        int newest = LocalUser.Current.StageAvailableCount;
        MapController.Instance?.MoveToStage(newest, () => MapController.Instance?.ClickStage(newest));
    }
}
