/*
 * Passes what the rules report about a running game on to one or more listeners. A forwarder packs
 * its arguments into one value and gives it to Tell, with a static lambda that unpacks it and
 * calls the member of the same name. Tell runs the lambda on one listener after another, within
 * the tick or act that reported. BoardGame wraps its own listener this way, and Watch puts that
 * wrapper in front of a view in a second one, so guards can be nested. The list of listeners is
 * the only state and is fixed at construction.
 */
using System.Runtime.CompilerServices;
using Foundation;

namespace Game.Board;

/// <summary>
/// Hands each call to its listeners, in their order, and keeps their failures from one another and from the rules:
/// each is logged, and the game goes on. The calls capture nothing, so they leave no garbage.
/// </summary>
public sealed class GuardedListener(params IBoardListener[] listeners) : IBoardListener
{
    /// <summary>
    /// A copy, so a caller who passes an array can't change the listeners later. With no listeners
    /// the calls do nothing. Entries must not be null, because the catch in Tell asks the listener
    /// for its type.
    /// </summary>
    private readonly IBoardListener[] _listeners = [.. listeners];

    /// <summary>
    /// The pattern for one argument: it is passed as it is, and the lambda gets it back as its own
    /// parameter. Since the lambda is static, the compiler refuses any use of the method's
    /// variables, and one delegate serves all calls.
    /// </summary>
    public void PieceMade(LogicBlock piece) => Tell(piece, static (it, piece) => it.PieceMade(piece));

    public void PieceFreed(LogicBlock piece) => Tell(piece, static (it, piece) => it.PieceFreed(piece));

    public void PieceChanged(LogicBlock piece) => Tell(piece, static (it, piece) => it.PieceChanged(piece));

    /// <summary>
    /// The pattern for several arguments: they travel as one tuple, whose element names come from
    /// the parameters, hence a.piece and a.look. The tuple is a value type and Tell is generic, so
    /// it is neither boxed nor allocated.
    /// </summary>
    public void PieceLook(LogicBlock piece, EatLook look) => Tell((piece, look), static (it, a) => it.PieceLook(a.piece, a.look));

    public void PieceEating(LogicBlock piece, int delay) =>
        Tell((piece, delay), static (it, a) => it.PieceEating(a.piece, a.delay));

    public void PieceEatStarted(LogicBlock piece) => Tell(piece, static (it, piece) => it.PieceEatStarted(piece));

    public void PieceEaten(LogicBlock piece) => Tell(piece, static (it, piece) => it.PieceEaten(piece));

    public void PieceLanded(LogicBlock piece) => Tell(piece, static (it, piece) => it.PieceLanded(piece));

    public void PiecePassedPortal(LogicBlock piece, Position from) =>
        Tell((piece, from), static (it, a) => it.PiecePassedPortal(a.piece, a.from));

    public void SpecialMade(LogicBlock piece, SpecialOrigin origin) =>
        Tell((piece, origin), static (it, a) => it.SpecialMade(a.piece, a.origin));

    public void TimeBombTicked(LogicBlock piece) => Tell(piece, static (it, piece) => it.TimeBombTicked(piece));

    public void PieceHurt(LogicBlock piece, int delay) => Tell((piece, delay), static (it, a) => it.PieceHurt(a.piece, a.delay));

    public void KeyUsed(LogicBlock key) => Tell(key, static (it, key) => it.KeyUsed(key));

    public void BubbleRecolored(LogicBlock bubble) => Tell(bubble, static (it, bubble) => it.BubbleRecolored(bubble));

    public void VirusRecovered(LogicBlock virus) => Tell(virus, static (it, virus) => it.VirusRecovered(virus));

    public void CellChanged(Position cell) => Tell(cell, static (it, cell) => it.CellChanged(cell));

    /// <summary>
    /// A hit that leaves 2 layers, for example, travels as (cell, layer, 2) and arrives as a.left =
    /// 2.
    /// </summary>
    public void LayerHit(Position cell, GridFlag layer, int left) =>
        Tell((cell, layer, left), static (it, a) => it.LayerHit(a.cell, a.layer, a.left));

    public void LayerWithstood(Position cell, GridFlag layer) => Tell((cell, layer), static (it, a) => it.LayerWithstood(a.cell, a.layer));

    public void BigGridBreaks(Position anchor, BigGridData kind, int duration) =>
        Tell((anchor, kind, duration), static (it, a) => it.BigGridBreaks(a.anchor, a.kind, a.duration));

    public void DoorTurned(Position cell, bool open) => Tell((cell, open), static (it, a) => it.DoorTurned(a.cell, a.open));

    /// <summary>
    /// The source comes before the cell here, while ChocolateGrew takes the cell first. Both are
    /// positions, so the compiler wouldn't notice if they were exchanged.
    /// </summary>
    public void AreaGenerated(Position source, Position cell, GridFlag layer, TSpecialBlock special, int delay) =>
        Tell((source, cell, layer, special, delay), static (it, a) => it.AreaGenerated(a.source, a.cell, a.layer, a.special, a.delay));

    public void CellFlashed(Position cell, int delay) => Tell((cell, delay), static (it, a) => it.CellFlashed(a.cell, a.delay));

    public void Combined(TBlockColor pair, Position cell, Position other) =>
        Tell((pair, cell, other), static (it, a) => it.Combined(a.pair, a.cell, a.other));

    public void LineFired(Position from, Position to, int delay, int interval) =>
        Tell((from, to, delay, interval), static (it, a) => it.LineFired(a.from, a.to, a.delay, a.interval));

    public void LineReached(Position cell, int delay) => Tell((cell, delay), static (it, a) => it.LineReached(a.cell, a.delay));

    public void LineStopped(Position cell, int delay) => Tell((cell, delay), static (it, a) => it.LineStopped(a.cell, a.delay));

    public void LinesFired(Position cell, bool rows, bool columns, bool big) =>
        Tell((cell, rows, columns, big), static (it, a) => it.LinesFired(a.cell, a.rows, a.columns, a.big));

    /// <summary>
    /// Three numbers in a row, which only their names tell apart. For ranges 2 and 3 and a delay of
    /// 100, the tuple is (cell, 2, 3, 100), and the listener must get a.eatRange = 2, a.impactRange
    /// = 3 and a.delay = 100 in that order.
    /// </summary>
    public void BombExploded(Position cell, int eatRange, int impactRange, int delay) =>
        Tell((cell, eatRange, impactRange, delay), static (it, a) => it.BombExploded(a.cell, a.eatRange, a.impactRange, a.delay));

    public void ColorBeam(Position from, Position to, int delay, int flight, int life) =>
        Tell((from, to, delay, flight, life), static (it, a) => it.ColorBeam(a.from, a.to, a.delay, a.flight, a.life));

    public void FlyBombLaunched(Position from, Position to, TSpecialBlock carried, TBlockColor color, int delay, int flight) =>
        Tell((from, to, carried, color, delay, flight),
            static (it, a) => it.FlyBombLaunched(a.from, a.to, a.carried, a.color, a.delay, a.flight));

    public void FlyBombLanded(Position cell, TSpecialBlock carried) =>
        Tell((cell, carried), static (it, a) => it.FlyBombLanded(a.cell, a.carried));

    /// <summary>
    /// The listeners all receive the same list object, not a copy each, so none of them may change
    /// it for the next.
    /// </summary>
    public void BeltsMoved(IReadOnlyList<AutoMoveBlock> moves, int duration) =>
        Tell((moves, duration), static (it, a) => it.BeltsMoved(a.moves, a.duration));

    /// <summary>
    /// Tell needs an argument even where the call has none; the 0 fills the place and the lambda
    /// ignores it.
    /// </summary>
    public void BeltsStopped() => Tell(0, static (it, _) => it.BeltsStopped());

    public void VirusInfected(Position from, Position to, TSpecialBlock kind, int duration) =>
        Tell((from, to, kind, duration), static (it, a) => it.VirusInfected(a.from, a.to, a.kind, a.duration));

    public void VirusSplit(Position virus, Position to, int duration) =>
        Tell((virus, to, duration), static (it, a) => it.VirusSplit(a.virus, a.to, a.duration));

    public void JetFired(Position bottle, IReadOnlyList<Position> targets, int duration) =>
        Tell((bottle, targets, duration), static (it, a) => it.JetFired(a.bottle, a.targets, a.duration));

    public void ChocolateGrew(Position cell, Position source) =>
        Tell((cell, source), static (it, a) => it.ChocolateGrew(a.cell, a.source));

    public void FlameRose(IReadOnlyList<Position> path, int duration) =>
        Tell((path, duration), static (it, a) => it.FlameRose(a.path, a.duration));

    public void ItemWon(Position cell, int itemId) => Tell((cell, itemId), static (it, a) => it.ItemWon(a.cell, a.itemId));

    public void TurnEnded(ScoreState move) => Tell(move, static (it, move) => it.TurnEnded(move));

    public void SwapStarted(Position from, Position to, int duration) =>
        Tell((from, to, duration), static (it, a) => it.SwapStarted(a.from, a.to, a.duration));

    /// <summary>
    /// Has the same parameters as SwapStarted, so a lambda that named the wrong one of the two
    /// would still compile.
    /// </summary>
    public void SwapRefused(Position from, Position to, int duration) =>
        Tell((from, to, duration), static (it, a) => it.SwapRefused(a.from, a.to, a.duration));

    public void SwapAccepted(Position from, Position to) => Tell((from, to), static (it, a) => it.SwapAccepted(a.from, a.to));

    public void SwapMatched(TSpecialBlock made, int hinted) =>
        Tell((made, hinted), static (it, a) => it.SwapMatched(a.made, a.hinted));

    public void SwapFiredSpecial() => Tell(0, static (it, _) => it.SwapFiredSpecial());

    public void ExchangeEnded(Position from, Position to) => Tell((from, to), static (it, a) => it.ExchangeEnded(a.from, a.to));

    public void HintFound(IReadOnlyList<Position> cells) => Tell(cells, static (it, cells) => it.HintFound(cells));

    public void HintCleared() => Tell(0, static (it, _) => it.HintCleared());

    public void ReshuffleShown(bool comesBack, int duration) =>
        Tell((comesBack, duration), static (it, a) => it.ReshuffleShown(a.comesBack, a.duration));

    public void HammerHit(Position cell) => Tell(cell, static (it, cell) => it.HammerHit(cell));

    public void ColorItemTook(LogicBlock piece, int duration) =>
        Tell((piece, duration), static (it, a) => it.ColorItemTook(a.piece, a.duration));

    /// <summary>
    /// Carries two positions, cell and eatPos, which must keep their order both in the tuple and in
    /// the call.
    /// </summary>
    public void GoalCollected(int slot, TBlockColor kind, Position cell, Position eatPos, int flight) =>
        Tell((slot, kind, cell, eatPos, flight), static (it, a) => it.GoalCollected(a.slot, a.kind, a.cell, a.eatPos, a.flight));

    /// <summary>
    /// PointsEarned and ScoreAdded are separate reports with equal signatures; a listener hears
    /// each through its own forwarder, and neither triggers the other here.
    /// </summary>
    public void PointsEarned(int points, Position cell) => Tell((points, cell), static (it, a) => it.PointsEarned(a.points, a.cell));

    public void ScoreAdded(int points, Position cell) => Tell((points, cell), static (it, a) => it.ScoreAdded(a.points, a.cell));

    public void ComboGrew(int combo) => Tell(combo, static (it, combo) => it.ComboGrew(combo));

    public void StepsChanged(int stepsLeft) => Tell(stepsLeft, static (it, stepsLeft) => it.StepsChanged(stepsLeft));

    public void PhaseChanged(TGameFlow phase) => Tell(phase, static (it, phase) => it.PhaseChanged(phase));

    public void EffectStarted(TSpecialEffect effect, Position cell, TBlockColor color, int duration) =>
        Tell((effect, cell, color, duration), static (it, a) => it.EffectStarted(a.effect, a.cell, a.color, a.duration));

    public void GoalsMet(int stepsLeft) => Tell(stepsLeft, static (it, stepsLeft) => it.GoalsMet(stepsLeft));

    public void StepRewardLaunched(Position cell, int flight) =>
        Tell((cell, flight), static (it, a) => it.StepRewardLaunched(a.cell, a.flight));

    public void StageEnded(bool won, TGameFailReason reason) =>
        Tell((won, reason), static (it, a) => it.StageEnded(a.won, a.reason));

    /// <summary>
    /// Callers leave out the name, so the compiler fills in that of the forwarder, such as
    /// PieceMade, for the log. A new member of IBoardListener needs a forwarder that calls this;
    /// one with a default body would compile without it, and the listeners wouldn't hear of it.
    /// </summary>
    private void Tell<TArguments>(TArguments arguments, Action<IBoardListener, TArguments> call, [CallerMemberName] string name = "")
    {
        foreach (IBoardListener listener in _listeners)
        {
            // The try stands inside the loop, so that a listener that throws ends just its own
            // call and the next one is still told. It also stays in the list and gets later calls.
            try
            {
                call(listener, arguments);
            }
            catch (Exception exception)
            {
                // Nothing is thrown on, so the tick or act continues with its next step. What the
                // listener did before it failed isn't undone. In nested guards the inner one logs,
                // under the type of the listener that failed, and the outer one sees no exception.
                Log.Error($"board listener {listener.GetType().Name}.{name}", exception);
            }
        }
    }
}
