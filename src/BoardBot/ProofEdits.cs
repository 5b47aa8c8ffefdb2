/*
 * Puts one board through a seeded run of random deeds and hands back the first fault as text. Each
 * deed first ticks the board until it rests, then swaps two pieces, saves and reloads the stage,
 * or taps a cell with a random brush, which may be undone. The deeds share the current game, which
 * an undo or a finished game replaces, and one random source, so the order of draws decides all
 * that follows.
 */
using Foundation;
using Game.Board;

namespace BoardBot;

/// <summary>Random edits, moves, undos and saves of a made-up stage, with all that must hold after each.</summary>
public sealed class ProofEdits
{
    private const int Deeds = 60;
    /// <summary>
    /// For a single wait, not the whole run: the fault comes with tick 20,001, as the count starts
    /// at 0.
    /// </summary>
    private const int MostTicks = 20_000;

    private static readonly GridFlag[] Layers = [GridFlag.None, .. CellLayers.All.Select(layer => layer.Flag)];

    private readonly MyRandom _random;
    private readonly BoardSettings _settings;
    private readonly StageDocument _file;
    private BoardGame _game;

    private ProofEdits(int seed, BoardSettings settings, string file)
    {
        // Must come before the first game begins, which draws its own seed from here.
        _random = new MyRandom(seed);
        _settings = settings;
        _file = new StageDocument(file);
        _game = Begin(StageFile.Read(StageSource.Format(MadeUpStage.Make(seed)), ""));
    }

    /// <summary>
    /// Made anew at each use, so it works on the current game even after that was replaced.
    /// </summary>
    private BoardEditor Editor => new(_game);

    /// <summary>The first fault, or nothing.</summary>
    /// <param name="file">Is written over.</param>
    public static string? Play(int seed, BoardSettings settings, string file)
    {
        try
        {
            var proof = new ProofEdits(seed, settings, file);
            // The deeds run lazily, one by one: the first fault ends the run, and the rest are not
            // played.
            return Enumerable.Range(0, Deeds).Select(_ => proof.DoSomething()).FirstOrDefault(fault => fault is not null);
        }
        catch (Exception fault)
        {
            return fault.ToString();
        }
    }

    private static string Describe(StageData whole) => StageDocument.Essence(StageSnapshot.ForFile(whole)) + string.Concat(whole.StandingPieces!);

    private BoardGame Begin(StageData stage)
    {
        var game = new BoardGame(stage, _random.Next(1, int.MaxValue), _settings);
        game.Start();
        new BoardEditor(game).Hold();
        return game;
    }

    private string? DoSomething()
    {
        for (int ticks = 0; !Editor.IsReady && !_game.IsOver; ticks++)
        {
            _game.Tick();
            if (ticks == MostTicks)
            {
                return "the board doesn't come to rest";
            }
        }

        // Starting again from the file uses up this deed.
        if (_game.IsOver)
        {
            _game = Begin(_file.Load());
            return null;
        }

        // 0 swaps, 1 saves, and the other ten of twelve tap.
        switch (_random.Next(0, 12))
        {
            case 0:
                Position from = AnyCell();
                _game.Swap(from, from.GoTo(GameUitil.Around[_random.Next(0, 4)]));
                return null;
            case 1:
                _file.SaveStageData(StageSnapshot.Of(_game.Area));
                // The loaded game is dropped and play goes on with the old one. Only an exception
                // on the way counts, which Play turns into a fault.
                _ = Begin(_file.Load());
                return null;
            default:
                return TapAndPerhapsUndo();
        }
    }

    private string? TapAndPerhapsUndo()
    {
        StageData before = StageSnapshot.Whole(_game.Area);
        EditBrush brush = AnyBrush();
        Position cell = AnyCell();
        Editor.Tap(cell, brush);
        // Eating may set pieces moving, so only the other brushes must leave the board sound and
        // ready after one tick.
        if (brush.State != TEditState.Eat)
        {
            _game.Tick();
            if ((Editor.FindFault() ?? (Editor.IsReady ? null : "the board moves")) is { } fault)
            {
                return $"{fault} after {brush} at {cell}";
            }
        }

        // Only a 0 goes on to the undo, about one tap in five.
        if (_random.Next(0, 5) > 0)
        {
            return null;
        }

        string undone = Describe(StageSnapshot.Whole(new BoardGame(before, 1, _settings).Area));
        _game = Begin(before);
        // Only lines that the restored board has and the snapshot lacks are faults: with a, b
        // before and a, c after, c is reported.
        return undone.Split('\n').Except(Describe(before).Split('\n')).Select(line => $"an undo brings {line}").FirstOrDefault();
    }

    private Position AnyCell() => new(_random.Next(0, GameArea.BlockCountX), _random.Next(0, GameArea.BlockCountY));

    private TSpecialBlock AnySpecial() => (TSpecialBlock)_random.Next(0, (int)TSpecialBlock.Max);

    /// <summary>
    /// Draws 8 to 11 fall to the last arm, so a third of the brushes paint cells with random
    /// features.
    /// </summary>
    private EditBrush AnyBrush() => _random.Next(0, 12) switch
    {
        0 => new(TEditState.ChangeColor) { Color = (TBlockColor)_random.Next(1, 7) },
        1 or 2 => new(TEditState.ChangeSpecial) { Special = AnySpecial() },
        3 => new(TEditState.Eat),
        4 => new(TEditState.EditPortal) { Link = EditBrush.NewLink(_random.Next(0, 3)) with { from = AnyCell() } },
        5 => new(TEditState.DelPortal),
        6 => new(TEditState.EditRope) { Sides = [.. GameUitil.Around.Where(_ => _random.Next(0, 3) == 0)] },
        7 => new(TEditState.EditStageGrid),
        _ => new(TEditState.EditStageGrid)
        {
            Flags = GridFlag.GenerateCap | Layers[_random.Next(0, Layers.Length)] | (_random.Next(0, 4) == 0 ? GridFlag.Jelly : GridFlag.None),
            Births = _random.Next(0, 6) == 0 ? [TSpecialBlock.Normal, AnySpecial()] : null,
            BigGrid = _settings.BigGrids[_random.Next(0, _settings.BigGrids.Count)],
            BoxHits = _random.Next(1, 6),
            FishBombs = _random.Next(1, 9),
            Door = (_random.Next(0, 2) == 0, _random.Next(1, 4), _random.Next(1, 4), 0),
        },
    };
}
