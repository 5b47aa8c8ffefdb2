using Foundation;
using Game.Board;

namespace BoardBot;

/// <summary>
/// One game that has to go well in every respect: it ends, every rest is sound, no rule complains, and its inputs
/// replay it to the last piece, also when a copy takes over half-way.
/// </summary>
public sealed class ProofGame
{
    /// <summary>A board on which nothing stirs for so long hangs. It has less patience than the board itself.</summary>
    private const int LongestSilence = 10 * Ticks.PerSecond;

    /// <summary>One that stirs, but makes no step, no point and no new phase for so long, goes round in circles.</summary>
    private const int LongestCircle = 60 * Ticks.PerSecond;

    /// <summary>So the board cuts off a chain of matches that goes on and on after the win: no hang.</summary>
    private const string ChainCutOff = "Stuck in EGameState_EndEatingSpecial";

    [ThreadStatic]
    private static string? s_complaint;

    private readonly StageData _stage;
    private readonly BoardSettings _settings;
    private readonly PlayerValues _player;
    private readonly int _seed;
    private readonly Random _whims;

    static ProofGame() => Log.Written += entry => s_complaint ??= ComplaintOf(entry);

    private ProofGame(int seed, BoardSettings settings)
    {
        _stage = MadeUpStage.Make(seed);
        _seed = seed + 1;
        _whims = new Random(seed);
        _settings = settings with { OpenPlaneBomb = _whims.Next(4) == 0, EnableMoveWhenDroping = _whims.Next(4) > 0 };
        _player = new PlayerValues { StepChange = _whims.Next(3), PreGameItems = [(PreGameItem)_whims.Next(4)] };
    }

    /// <summary>Plays the made-up stage and game of a seed. Returns what went wrong, or nothing.</summary>
    public static string? Play(int seed, BoardSettings settings)
    {
        try
        {
            return new ProofGame(seed, settings).Run();
        }
        catch (Exception exception)
        {
            return exception.ToString();
        }
    }

    /// <summary>What is wrong, if a line of the log says that something is.</summary>
    public static string? ComplaintOf(LogEntry entry) => entry.Level == LogLevel.Error && !entry.Event.StartsWith(ChainCutOff, StringComparison.Ordinal)
        ? string.Join(' ', [entry.Event, .. entry.Values.Select(value => $"{value.Name}={value.Value}")])
        : null;

    private string? Run()
    {
        s_complaint = null;
        var game = new BoardGame(_stage, _seed, _settings, _player);
        if (PlayByBot(game) is { } fault)
        {
            return $"{fault}, after {game.Ticks} ticks and {game.Inputs.Count} inputs";
        }

        return Replay(game) == game.Hash() ? s_complaint : "a replay ends differently";
    }

    private string? PlayByBot(BoardGame game)
    {
        var bot = new Bot { IsHasty = true };
        var whims = new Whims(_whims);
        bot.Begin(game);
        (int, int, TGameFlow) lastState = default;
        (int, int) lastStir = default;
        long stateSince = 0;
        long stirSince = 0;
        bool wasOver = false;
        while (!game.IsOver)
        {
            bot.PlayTick(game);
            whims.Follow(game);
            if ((game.StepsLeft, game.Score, game.Flow) is var state && state != lastState)
            {
                lastState = state;
                stateSince = stirSince = game.Ticks;
            }

            if ((game.Area.DropingBlockCount, game.Area.EatingBlockCount) is var stir && stir != lastStir)
            {
                lastStir = stir;
                stirSince = game.Ticks;
            }

            if (game.Ticks - stirSince > LongestSilence || game.Ticks - stateSince > LongestCircle)
            {
                return $"stuck in {game.Flow}";
            }

            bool isOver = game.IsTurnOver;
            if ((isOver && !wasOver ? game.FindFault() : null) is { } fault)
            {
                return fault;
            }

            wasOver = isOver;
            if (s_complaint is not null)
            {
                return s_complaint;
            }
        }

        return null;
    }

    private ulong Replay(BoardGame original)
    {
        var game = new BoardGame(_stage, _seed, _settings, _player);
        long half = original.Ticks / 2;
        int next = 0;
        while (true)
        {
            while (next < original.Inputs.Count && original.Inputs[next].Tick == game.Ticks)
            {
                game.Do(original.Inputs[next++]);
            }

            if (game.Ticks == original.Ticks)
            {
                return game.Hash();
            }

            game.Tick();
            if (game.Ticks == half)
            {
                game = game.Copy();
            }
        }
    }
}
