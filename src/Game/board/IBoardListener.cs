namespace Game.Board;

/// <summary>
/// Is told everything that can be seen or heard of a game, as it happens. It can't answer: a view that is slow,
/// absent or broken changes nothing. Where a piece is drawn while it moves stands in the piece itself
/// (<see cref="LogicBlock.x_move"/>). Times are milliseconds from now; lists belong to the board and hold only
/// during the call.
/// </summary>
public interface IBoardListener
{
    // Pieces
    void PieceMade(LogicBlock piece);

    /// <summary>It leaves the board right after this call.</summary>
    void PieceFreed(LogicBlock piece);

    /// <summary>Its kind, colour, hits or countdown changed.</summary>
    void PieceChanged(LogicBlock piece);

    /// <summary>How it will look and sound when it is eaten.</summary>
    void PieceLook(LogicBlock piece, EatLook look);

    /// <summary>It will be eaten; players' records count it here.</summary>
    void PieceEating(LogicBlock piece, int delay);

    /// <summary>The eating shows from now on.</summary>
    void PieceEatStarted(LogicBlock piece);

    void PieceEaten(LogicBlock piece);

    void PieceLanded(LogicBlock piece);

    /// <summary>It left one cell through a portal and enters its own from above: its place jumps.</summary>
    void PiecePassedPortal(LogicBlock piece, Position from);

    void SpecialMade(LogicBlock piece, SpecialOrigin origin);

    void TimeBombTicked(LogicBlock piece);

    /// <summary>A hit reaches a piece that stays: a syrup or a super virus with one hit less, or a flame that will rise.</summary>
    void PieceHurt(LogicBlock piece, int delay);

    /// <summary>The hits on the treasure boxes follow at once.</summary>
    void KeyUsed(LogicBlock key);

    void BubbleRecolored(LogicBlock bubble);

    /// <summary>A dazed super virus has all its hits again.</summary>
    void VirusRecovered(LogicBlock virus);

    // Cells
    /// <summary>Its layers have to be drawn again.</summary>
    void CellChanged(Position cell);

    /// <param name="layer">The layer as it was.</param>
    /// <param name="left">Hits or petals it has left.</param>
    void LayerHit(Position cell, GridFlag layer, int left);

    /// <summary>A flower without a petal of that colour, or a chocolate machine, is none the worse for a hit.</summary>
    void LayerWithstood(Position cell, GridFlag layer);

    void BigGridBreaks(Position anchor, BigGridData kind, int duration);

    void DoorTurned(Position cell, bool open);

    void AreaGenerated(Position source, Position cell, GridFlag layer, TSpecialBlock special, int delay);

    void CellFlashed(Position cell, int delay);

    // Specials going off
    /// <summary>Two specials were swapped; the kind names the pair.</summary>
    /// <param name="cell">Where the one that was moved has arrived.</param>
    void Combined(TBlockColor pair, Position cell, Position other);

    /// <summary>A line leaves its cell after the delay, and takes the interval for each step up to its last cell.</summary>
    void LineFired(Position from, Position to, int delay, int interval);

    /// <summary>A line reaches the cell and pushes what is around it.</summary>
    void LineReached(Position cell, int delay);

    void LineStopped(Position cell, int delay);

    /// <summary>A row and a column, or three of either, start from the cell.</summary>
    void LinesFired(Position cell, bool rows, bool columns, bool big);

    /// <param name="impactRange">How much farther than the eaten cells it is felt.</param>
    void BombExploded(Position cell, int eatRange, int impactRange, int delay);

    void ColorBeam(Position from, Position to, int delay, int flight, int life);

    /// <param name="color">Of the special that it carries.</param>
    void FlyBombLaunched(Position from, Position to, TSpecialBlock carried, TBlockColor color, int delay, int flight);

    void FlyBombLanded(Position cell, TSpecialBlock carried);

    // The end of a turn
    void BeltsMoved(IReadOnlyList<AutoMoveBlock> moves, int duration);

    void BeltsStopped();

    void VirusInfected(Position from, Position to, TSpecialBlock kind, int duration);

    /// <param name="to">No cell when there was no room for the new virus.</param>
    void VirusSplit(Position virus, Position to, int duration);

    void JetFired(Position bottle, IReadOnlyList<Position> targets, int duration);

    /// <param name="source">The chocolate or the machine beside it.</param>
    void ChocolateGrew(Position cell, Position source);

    void FlameRose(IReadOnlyList<Position> path, int duration);

    void ItemWon(Position cell, int itemId);

    /// <summary>The move is over and its rules have run. What it did can still be read.</summary>
    void TurnEnded(ScoreState move);

    // The player
    void SwapStarted(Position from, Position to, int duration);

    /// <summary>The swap made nothing: the pieces go back.</summary>
    void SwapRefused(Position from, Position to, int duration);

    void SwapAccepted(Position from, Position to);

    /// <summary>The first match of a swap; those that follow are the board's doing.</summary>
    /// <param name="made">The special that it earned, or Normal.</param>
    /// <param name="hinted">How many cells the hint held when the swap began; 0 = there was none.</param>
    void SwapMatched(TSpecialBlock made, int hinted);

    /// <summary>The swap made a combination, or its first match set off a special other than a flying bomb.</summary>
    void SwapFiredSpecial();

    /// <summary>The exchange item has done its work. Its swap is neither accepted nor refused, match or not.</summary>
    void ExchangeEnded(Position from, Position to);

    void HintFound(IReadOnlyList<Position> cells);

    void HintCleared();

    /// <summary>Every piece that a reshuffle may move flies to the middle, or back with its new place.</summary>
    void ReshuffleShown(bool comesBack, int duration);

    void HammerHit(Position cell);

    void ColorItemTook(LogicBlock piece, int duration);

    // Goals and score
    void GoalCollected(int slot, TBlockColor kind, Position cell, Position eatPos, int flight);

    /// <summary>Told once for all points of a cell, as they are made. Most are added to the score only later.</summary>
    void PointsEarned(int points, Position cell);

    /// <param name="cell">No cell for what the end of the game adds.</param>
    void ScoreAdded(int points, Position cell);

    void ComboGrew(int combo);

    void StepsChanged(int stepsLeft);

    // The course of the game
    void PhaseChanged(TGameFlow phase);

    void EffectStarted(TSpecialEffect effect, Position cell, TBlockColor color, int duration);

    /// <summary>All goals are met; the bonus phase follows if there is anything for it.</summary>
    void GoalsMet(int stepsLeft);

    void StepRewardLaunched(Position cell, int flight);

    void StageEnded(bool won, TGameFailReason reason);
}
