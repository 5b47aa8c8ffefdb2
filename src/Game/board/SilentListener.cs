/*
 * Answers each event of IBoardListener with an empty virtual method, so a board can call its
 * listener without asking whether one is there. Calls come in through the interface, and virtual
 * dispatch takes them to a subclass's override where there is one. No event depends on another
 * here, and an override needn't call its base method, which has nothing to do. An event added to
 * the interface needs an empty virtual method here too, or this class no longer compiles.
 */
namespace Game.Board;

/// <summary>Hears everything and does nothing. Listeners that care for a few events override those.</summary>
public class SilentListener : IBoardListener
{
    /// <summary>
    /// One object can serve many boards at once, because the class keeps no state of its own
    /// between calls.
    /// </summary>
    public static readonly SilentListener Instance = new();

    /// <summary>
    /// Subclasses must use override: a method that merely hides this one isn't reached through
    /// IBoardListener unless the subclass implements the interface again.
    /// </summary>
    public virtual void PieceMade(LogicBlock piece)
    {
    }

    /// <summary>
    /// An override that keeps something by piece should drop it here. The board keeps freed pieces
    /// for reuse, so the same LogicBlock object can come back as another piece, told apart by its
    /// Life.
    /// </summary>
    public virtual void PieceFreed(LogicBlock piece)
    {
    }

    public virtual void PieceChanged(LogicBlock piece)
    {
    }

    public virtual void PieceLook(LogicBlock piece, EatLook look)
    {
    }

    /// <summary>
    /// This announces the eating ahead of time; PieceEatStarted and PieceEaten tell of its later
    /// stages. Counting in more than one of the three would count a piece twice.
    /// </summary>
    public virtual void PieceEating(LogicBlock piece, int delay)
    {
    }

    public virtual void PieceEatStarted(LogicBlock piece)
    {
    }

    public virtual void PieceEaten(LogicBlock piece)
    {
    }

    public virtual void PieceLanded(LogicBlock piece)
    {
    }

    public virtual void PiecePassedPortal(LogicBlock piece, Position from)
    {
    }

    public virtual void SpecialMade(LogicBlock piece, SpecialOrigin origin)
    {
    }

    public virtual void TimeBombTicked(LogicBlock piece)
    {
    }

    public virtual void PieceHurt(LogicBlock piece, int delay)
    {
    }

    public virtual void KeyUsed(LogicBlock key)
    {
    }

    public virtual void VirusRecovered(LogicBlock virus)
    {
    }

    public virtual void BubbleRecolored(LogicBlock bubble)
    {
    }

    public virtual void CellChanged(Position cell)
    {
    }

    public virtual void LayerHit(Position cell, GridFlag layer, int left)
    {
    }

    public virtual void LayerWithstood(Position cell, GridFlag layer)
    {
    }

    public virtual void BigGridBreaks(Position anchor, BigGridData kind, int duration)
    {
    }

    public virtual void DoorTurned(Position cell, bool open)
    {
    }

    public virtual void AreaGenerated(Position source, Position cell, GridFlag layer, TSpecialBlock special, int delay)
    {
    }

    public virtual void CellFlashed(Position cell, int delay)
    {
    }

    public virtual void Combined(TBlockColor pair, Position cell, Position other)
    {
    }

    /// <summary>
    /// With a delay of 100 and an interval of 50, a line from column 2 to column 6 takes four steps
    /// and is at its last cell after 100 + 4 * 50 = 300 ms.
    /// </summary>
    public virtual void LineFired(Position from, Position to, int delay, int interval)
    {
    }

    public virtual void LineReached(Position cell, int delay)
    {
    }

    public virtual void LineStopped(Position cell, int delay)
    {
    }

    public virtual void LinesFired(Position cell, bool rows, bool columns, bool big)
    {
    }

    public virtual void BombExploded(Position cell, int eatRange, int impactRange, int delay)
    {
    }

    public virtual void ColorBeam(Position from, Position to, int delay, int flight, int life)
    {
    }

    public virtual void FlyBombLaunched(Position from, Position to, TSpecialBlock carried, TBlockColor color, int delay, int flight)
    {
    }

    public virtual void FlyBombLanded(Position cell, TSpecialBlock carried)
    {
    }

    /// <summary>
    /// A move whose block is null carries a gap, so an override has to check before it touches the
    /// piece.
    /// </summary>
    public virtual void BeltsMoved(IReadOnlyList<AutoMoveBlock> moves, int duration)
    {
    }

    public virtual void BeltsStopped()
    {
    }

    public virtual void VirusInfected(Position from, Position to, TSpecialBlock kind, int duration)
    {
    }

    public virtual void VirusSplit(Position virus, Position to, int duration)
    {
    }

    public virtual void JetFired(Position bottle, IReadOnlyList<Position> targets, int duration)
    {
    }

    public virtual void ChocolateGrew(Position cell, Position source)
    {
    }

    public virtual void FlameRose(IReadOnlyList<Position> path, int duration)
    {
    }

    public virtual void ItemWon(Position cell, int itemId)
    {
    }

    public virtual void TurnEnded(ScoreState move)
    {
    }

    /// <summary>
    /// What an override begins here must be ended in SwapRefused, SwapAccepted and ExchangeEnded
    /// alike, since an exchange reports neither of the first two.
    /// </summary>
    public virtual void SwapStarted(Position from, Position to, int duration)
    {
    }

    public virtual void SwapRefused(Position from, Position to, int duration)
    {
    }

    public virtual void SwapAccepted(Position from, Position to)
    {
    }

    public virtual void SwapMatched(TSpecialBlock made, int hinted)
    {
    }

    public virtual void SwapFiredSpecial()
    {
    }

    public virtual void ExchangeEnded(Position from, Position to)
    {
    }

    /// <summary>
    /// An override that shows the hint until HintCleared has to copy the cells, because the list is
    /// the board's own.
    /// </summary>
    public virtual void HintFound(IReadOnlyList<Position> cells)
    {
    }

    public virtual void HintCleared()
    {
    }

    public virtual void ReshuffleShown(bool comesBack, int duration)
    {
    }

    public virtual void HammerHit(Position cell)
    {
    }

    public virtual void ColorItemTook(LogicBlock piece, int duration)
    {
    }

    public virtual void GoalCollected(int slot, TBlockColor kind, Position cell, Position eatPos, int flight)
    {
    }

    /// <summary>
    /// These points come again in ScoreAdded when they reach the score, so a total should be built
    /// from one of the two events, not from both.
    /// </summary>
    public virtual void PointsEarned(int points, Position cell)
    {
    }

    public virtual void ScoreAdded(int points, Position cell)
    {
    }

    public virtual void ComboGrew(int combo)
    {
    }

    public virtual void StepsChanged(int stepsLeft)
    {
    }

    public virtual void PhaseChanged(TGameFlow phase)
    {
    }

    public virtual void EffectStarted(TSpecialEffect effect, Position cell, TBlockColor color, int duration)
    {
    }

    public virtual void GoalsMet(int stepsLeft)
    {
    }

    public virtual void StepRewardLaunched(Position cell, int flight)
    {
    }

    public virtual void StageEnded(bool won, TGameFailReason reason)
    {
    }
}
