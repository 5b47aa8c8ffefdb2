/*
 * Runs a game on a board for a viewer, with its moves coming from a bot or from a given list. Play
 * sets up one of these two sources, shows the game and starts it; from then on OnTick advances it
 * and makes a move whenever the board has rested long enough. With Show alone neither source is
 * set, and whoever owns the game has to tick it. The goal icons and their landed counts are
 * indexed by the stage's goal slot, not by their place on screen.
 */
using System.Globalization;
using System.Numerics;
using BoardBot;
using Engine.Motion;
using Engine.Scenes;
using Engine.Ui;
using Foundation;
using Game.App;
using Game.Board;
using Game.Config;

namespace Game.BoardView;

/// <summary>Plays a stage for somebody who only looks: a move, and the next one when all has come to rest.</summary>
public sealed class WatchedBoard : Component
{
    public const string Template = "GameElements/Watch";

    /// <summary>
    /// Half a second of rest before each move, so that the viewer can take in the board.
    /// </summary>
    private const int TicksToLook = Ticks.PerSecond / 2;
    private const float GoalWidth = 84;

    private readonly Node?[] _goals = new Node?[StageData.GoalSlots];
    /// <summary>
    /// Counts pieces that have arrived at their icon, so the number shown falls with the landing
    /// and not already when the game collects them.
    /// </summary>
    private readonly int[] _landed = new int[StageData.GoalSlots];
    private Queue<Move>? _moves;
    private Bot? _bot;
    private Node? _cover;
    private int _restTicks;

    public GameBlockArea Board { get; set; } = null!;

    public Label Steps { get; set; } = null!;

    public Node Goals { get; set; } = null!;

    public Node Item { get; set; } = null!;

    public Label Caption { get; set; } = null!;

    public BoardGame? Game => Board.Game;

    /// <summary>How many swaps were tried so far.</summary>
    public int Moves => Game?.Inputs.Count(input => input.Act == BoardAct.Swap) ?? 0;

    /// <summary>Also while it only waits for the next of the moves that it was given.</summary>
    public bool IsMoving => !Board.IsAtRest || _moves is { Count: > 0 };

    public override TickPhase Phase => TickPhase.Behaviour;

    public void Play(WatchOrder order)
    {
        // Remembered so that OnTick makes no move while the loading panel still hides the board.
        _cover = Match3Application.Singleton.LoadingPanel?.Node;
        // Exactly one of the queue and the bot is set here. An empty list still counts as a list:
        // the game ticks, but nobody moves.
        _moves = order.Moves is null ? null : new Queue<Move>(order.Moves);
        _bot = order.Moves is null ? new Bot() : null;
        // Game is read from the board, so it has to be shown before it can be started.
        Show(new BoardGame(order.Stage, BoardGame.ChooseSeed(order.Stage, order.Seed), CapsConfig.Instance.BoardSettings));
        Game!.Start();
    }

    /// <summary>Shows how a stage begins, under its name and on the same seed every time.</summary>
    public void ShowOpening(StageData stage)
    {
        // A seed of 0 leaves the choice to the stage. A stage with seed 7 therefore keeps its 7,
        // and one without a seed gets 1 instead.
        Play(new WatchOrder(stage, stage.Seed == 0 ? 1 : 0, []));
        Caption.Text = stage.fileName!.Replace("Level", "\n").Trim();
        Item.Active = false;
    }

    /// <summary>Shows a game that somebody else plays.</summary>
    public void Show(BoardGame game)
    {
        Board.Node.Position = BoardGeometry.PlaceOnScreen;
        Board.Host = new BoardHost
        {
            GoalPlace = slot => _goals[slot],
            StepsPlace = Steps.Node,
            ItemPlace = _ => Item,
            GoalLanded = Count,
            ItemLanded = _ => Knock(Item),
            CameraEffects = true,
            Sounds = true,
        };
        Board.Show(game);
        ShowGoals(game.Area.Stage);
    }

    protected override void OnTick()
    {
        if (Game is null || (_bot is null && _moves is null))
        {
            return;
        }

        // Taken before the game advances, so the bomb's animation starts only in the tick in which
        // the game ends.
        bool wasOver = Game.IsOver;
        _restTicks = Board.IsAtRest && !_cover.Exists() ? _restTicks + 1 : 0;
        if (_restTicks > TicksToLook && _bot is not null)
        {
            // The bot's tick takes the place of Game.Tick here; the other branch calls that
            // itself, also right after a swap.
            _bot.PlayTick(Game);
        }
        else
        {
            if (_restTicks > TicksToLook && _moves!.TryDequeue(out Move move))
            {
                Game.Swap(move.From, move.To);
            }

            Game.Tick();
        }

        if (!wasOver && Game is { IsOver: true, FailReason: TGameFailReason.TimeBombIsBombed or TGameFailReason.StepLimitAndTimeBombIsBombed })
        {
            Board.Get<TimeBombShow>().PlayTimeBombBombedAnimation();
        }

        Steps.Text = Game.StepsLeft.ToString(CultureInfo.InvariantCulture);
    }

    private static void Knock(Node icon) => icon.Get<ClipPlayer>()!.PlayAnew("Knock");

    private void ShowGoals(ReadOnlyStage stage)
    {
        Array.ForEach(_goals, goal => goal?.Destroy());
        Array.Clear(_goals);
        Array.Clear(_landed);
        // Slots without a count get no icon.
        int[] slots = [.. Enumerable.Range(0, StageData.GoalSlots).Where(slot => stage.CollectCount[slot] > 0)];
        foreach ((int place, int slot) in slots.Index())
        {
            Node goal = _goals[slot] = Goals.Children[0].Copy();
            // Centres the row around zero: three goals stand at -84, 0 and 84, two at -42 and 42.
            goal.Position = new Vector3((place - ((slots.Length - 1) / 2f)) * GoalWidth, 0, 0);
            goal.Get<Sprite>()!.Picture = BoardNames.PictureOfGoal(stage.CollectColors[slot], stage);
            goal.Active = true;
            ShowLeft(slot);
        }
    }

    private void Count(int slot)
    {
        _landed[slot]++;
        ShowLeft(slot);
        Knock(_goals[slot]!);
    }

    /// <summary>
    /// More pieces can land than were asked for: with 12 landed of 10 it shows 0, not -2.
    /// </summary>
    private void ShowLeft(int slot) => _goals[slot]!.GetBelow<Label>()!.Text =
        Math.Max(0, Game!.Area.Stage.CollectCount[slot] - _landed[slot]).ToString(CultureInfo.InvariantCulture);
}
