using Foundation;
using Game.Board;

namespace BoardBot;

/// <summary>What a game tells the author of its stage.</summary>
public sealed class GameReport
{
    private readonly List<Standing> _standings = [];
    private TGameFlow _flow;
    private int _reshuffles;

    public bool IsWon { get; private set; }

    /// <summary>Until the goals were met, or the game was lost.</summary>
    public int StepsUsed { get; private set; }

    public int Score { get; private set; }

    /// <summary>Without it a win isn't raised to the first star.</summary>
    public bool HadBonusPhase { get; private set; }

    /// <summary>On the clock of the game.</summary>
    public double Seconds { get; private set; }

    /// <summary>How it stood after so many steps, or at the end if that came sooner.</summary>
    public Standing After(int steps) => _standings[Math.Min(steps, StepsUsed)];

    /// <summary>Before each tick.</summary>
    internal void Note(BoardGame game)
    {
        _reshuffles += game.Flow != _flow && game.Flow == TGameFlow.EGameState_ResortAnim ? 1 : 0;
        _flow = game.Flow;
        if (!HadBonusPhase && (game.IsTurnOver || game.IsOver || _flow == TGameFlow.EGameState_BonusPhaseAnim))
        {
            NoteStanding(game);
            HadBonusPhase = _flow == TGameFlow.EGameState_BonusPhaseAnim;
        }
        else if (!HadBonusPhase && StepsOf(game) > _standings.Count)
        {
            // A hasty player has swapped again before the board came to rest.
            _standings.Add(Standing.Of(game.Area, _reshuffles));
        }
    }

    internal void End(BoardGame game)
    {
        if (!HadBonusPhase)
        {
            NoteStanding(game);
        }

        IsWon = game.IsWon;
        Score = game.Score;
        Seconds = Ticks.ToSeconds(game.Ticks);
    }

    private static int StepsOf(BoardGame game) => game.Area.Stage.StepLimit - game.StepsLeft;

    private void NoteStanding(BoardGame game)
    {
        StepsUsed = StepsOf(game);
        while (_standings.Count <= StepsUsed)
        {
            _standings.Add(Standing.Of(game.Area, _reshuffles));
        }
    }
}
