using System.Numerics;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;

namespace Game.Rewards;

/// <summary>The face of <see cref="UIWinningStreak"/>. It only shows, so the gallery can use it too.</summary>
internal sealed class StreakDial(Node board)
{
    private const float DegreesOfLevel = -60;

    private readonly TweenRotation _arrow = board.Find<TweenRotation>("Arrow")!;

    public float TurnSeconds => _arrow.Duration;

    /// <param name="arrowAt">The level at which the arrow stands until it is turned.</param>
    /// <param name="ahead">The level of the next board with specials.</param>
    public void Show(WinningStreakData streak, int level, int arrowAt, int ahead)
    {
        _arrow.StopAtEnd();
        _arrow.Value = TurnOf(arrowAt);
        board.Find<Label>("LabelCurrentLevel")!.Text = $"{level}";
        board.Find("Earned")!.Active = ahead > 0;
        board.Find("NoneYet")!.Active = ahead == 0;
        StreakSigns.Show(board.Find("Specials")!, streak.SpecialsOf(ahead));
        for (int station = 1; station <= StreakSigns.Places; station++)
        {
            ShowStation(streak, station, level);
        }
    }

    public void Turn(int from, int to)
    {
        _arrow.From = TurnOf(from);
        _arrow.To = TurnOf(to);
        _arrow.Restart();
    }

    private static Vector3 TurnOf(int level) => new(0, 0, DegreesOfLevel * level);

    /// <summary>Each shows the special that its level adds.</summary>
    private void ShowStation(WinningStreakData streak, int number, int level)
    {
        Node station = board.Find($"Station{number}")!;
        station.Active = number <= streak.rewardDatas.Length;
        if (station.Active)
        {
            station.Find("Lit")?.Active = number <= level;
            station.Find<Sprite>("Special")?.Picture = StreakSigns.PictureOf(streak.SpecialsOf(number)[^1]);
        }
    }
}
