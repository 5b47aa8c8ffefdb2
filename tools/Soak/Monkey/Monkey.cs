using Game.App;
using Game.Board;
using Game.Config;
using Game.Map;
using Game.Modes;
using Game.Play;
using Game.Shop;

namespace Tools.Soak;

/// <summary>
/// Chooses what is done next. Pure chance would never get past the first pop-up, so it has moods that last a while:
/// it plays on, it presses what it has pressed least, or it fumbles. In each of them anything can befall it.
/// </summary>
internal sealed class Monkey(Random random, Books books)
{
    /// <summary>Stand-ins that are won or lost in a few moves, since most can go wrong around a stage's end.</summary>
    private static readonly string[] ShortStages = ["trials/one-move 6", "trials/one-move 6", "trials/one-move 6", "trials/fenced 4", "trials/fuse 5"];

    /// <summary>The buttons of the map behind which there are other stages.</summary>
    private static readonly string[][] Haunts = [[], [], ["ChallengeBtn"], ["RiddleBtn"], ["HalloweenBtn", "ChristmasBtn"], ["HalloweenBtn", "ChristmasBtn"]];

    private readonly string[] _haunt = random.Pick(Haunts);
    private readonly Dictionary<string, int> _presses = [];
    private readonly bool _isInAHurry = random.Percent(60);

    /// <summary>In percent of its steps, like the next.</summary>
    private readonly int _badLuck = random.Pick(2, 5, 5, 15);

    private readonly int _haste = random.Pick(10, 10, 50);

    /// <summary>Decides which buttons this one is fond of, so that some monkeys go far where most only look in.</summary>
    private readonly int _taste = random.Next();

    private Eyes _eyes = null!;
    private Mischief _mischief = null!;

    private static bool BoardMoves => GlobalVars.IsInStage && Windows.Front is null && StageTry.Current is { Game.IsOver: false } && Eyes.ReadyStage is null;

    /// <summary>The lines of one start of the game. They never end, but one of them may end the game.</summary>
    /// <param name="goHome">Is called now and then, to prove that the monkey isn't locked in.</param>
    public IEnumerable<string> Live(Eyes eyes, bool wasAway, Func<IEnumerable<string>> goHome)
    {
        _eyes = eyes;
        _mischief = new Mischief(random, eyes);
        int booked = books.Bookings.Count;
        bool isGoingHome = false;
        foreach (string line in Arrive(wasAway).Concat(Enumerable.InfiniteSequence(0, 1).SelectMany(_ => (isGoingHome = random.Percent(12)) ? goHome() : HaveAMood())))
        {
            yield return line;

            // What has just been paid is the most likely to be lost or paid again. On the way home a kill would hide a dead end.
            if (random.Percent(books.Bookings.Count > booked ? 6 : 0.12) && !isGoingHome)
            {
                yield return random.Percent(80) ? "kill" : "quit";
            }

            booked = books.Bookings.Count;
        }
    }

    private static string Wait(double seconds) => $"wait {seconds}";

    private IEnumerable<string> Arrive(bool wasAway)
    {
        if (wasAway && random.Percent(50))
        {
            yield return _mischief.MoveClock();
        }

        while (random.Percent(25))
        {
            foreach (string order in _mischief.Answer())
            {
                yield return order;
            }
        }

        for (int left = 20; left > 0 && !Eyes.HasLoaded; left--)
        {
            yield return random.Percent(5) ? Eyes.Escape : Wait(0.2);
        }
    }

    private IEnumerable<string> HaveAMood()
    {
        (Func<IEnumerable<string>> step, int seconds) = random.Next(10) switch
        {
            < 4 => (PlayOn, random.Next(10, 40)),
            < 9 => (Explore, random.Next(5, 30)),
            _ => ((Func<IEnumerable<string>>)Fumble, random.Next(2, 8)),
        };
        IEnumerable<string> StepAmidMischief() => !Eyes.HasLoaded ? [Wait(1)]
            : random.Percent(_badLuck) ? _mischief.Befall()
            : random.Percent(4) ? Fumble()
            : step();

        double end = _eyes.Seconds + seconds;
        return ShortenStages().Concat(Enumerable.InfiniteSequence(0, 1).TakeWhile(_ => _eyes.Seconds < end).SelectMany(_ => StepAmidMischief()));
    }

    private IEnumerable<string> ShortenStages()
    {
        if (!_isInAHurry || !Eyes.HasLoaded)
        {
            return [];
        }

        int newest = LocalUser.Current.StageAvailableCount;
        IEnumerable<string> stages = GlobalVars.CurAppFlow switch
        {
            TAppFlow.ChallengeScreen => Enumerable.Range(1, ChallengeManager.Stages).Select(round => $"round {round}"),
            _ => Eyes.IsAtFestival ? ["festival"] : [$"stage {newest}", $"stage {newest + 1}"],
        };
        return stages.Select(stage => $"{stage} {random.Pick(ShortStages)}");
    }

    private IEnumerable<string> Fumble() => [.. _mischief.Fumble(), .. Hesitate()];

    /// <summary>Into the newest stage or one of its haunt, and through it as the bot would.</summary>
    private IEnumerable<string> PlayOn()
    {
        if (Eyes.GoodSwap() is { } swap)
        {
            return [swap, Wait(0.3)];
        }

        return BoardMoves ? (random.Percent(3) ? Explore() : [Wait(0.4)])
            : WayOn() is { } next ? [.. GlobalVars.IsInStage ? [] : ShortenStages(), next.Tap, .. Hesitate()]
            : random.Percent(40) ? Explore()
            : [Wait(0.4)];
    }

    private Target? WayOn()
    {
        bool isAside = GlobalVars.CurAppFlow is not (TAppFlow.Map or TAppFlow.LoginScreen) || Eyes.IsAtFestival;
        if (isAside)
        {
            return random.Percent(80) && _eyes.Targets().FindAll(target => target.LeadsOn) is { Count: > 0 } ways ? random.Pick(ways) : null;
        }

        return (MapHand.IsOnFreeMap && random.Percent(70) ? _eyes.Targets().Find(target => _haunt.Contains(target.Name)) : null) ?? _eyes.TargetOf(MapHand.NextButton(0));
    }

    private IEnumerable<string> Explore()
    {
        if (_eyes.HasKeyboard && random.Percent(70))
        {
            return _mischief.Write();
        }

        // A video that is skipped pays nothing.
        if (Windows.IsVisible<UIVideo>() && random.Percent(60))
        {
            return [Wait(5)];
        }

        if (Eyes.ReadyStage is { } stage && random.Percent(75))
        {
            var cell = new Position(random.Next(1, GameArea.BlockCountX - 1), random.Next(1, GameArea.BlockCountY - 1));
            string blind = random.Percent(60) ? Eyes.Tap(StageHand.PointOf(stage, cell)) : Eyes.Swap(stage, cell, new Position(cell.x + 1, cell.y));
            return [random.Percent(65) && Eyes.GoodSwap() is { } swap ? swap : blind, .. Hesitate()];
        }

        if (BoardMoves && random.Percent(70))
        {
            return [Wait(0.4)];
        }

        List<Target> targets = _eyes.Targets();
        if (targets.Count == 0)
        {
            return random.Percent(30) ? Fumble() : [Wait(0.4)];
        }

        Dictionary<string, int> alike = targets.CountBy(KindOf).ToDictionary();
        Target target = random.Pick(targets, target => AppealOf(target) / alike[KindOf(target)]);
        _presses[KindOf(target)] = _presses.GetValueOrDefault(KindOf(target)) + 1;

        // An impatient finger presses again, at once or when something else has come up there. A second one is quicker than a window.
        return random.Next(100) switch
        {
            < 6 => [target.Tap, target.Tap, .. Hesitate()],
            < 12 => [target.Tap, Wait(random.Next(5, 21) / 50.0), target.Tap, .. Hesitate()],
            < 20 => [target.Tap, random.Pick(targets).Tap, .. Hesitate()],
            < 24 => [target.Tap, Eyes.Escape, .. Hesitate()],
            < 27 => [Eyes.Escape, target.Tap, .. Hesitate()],
            < 30 => [target.Hold(random.Pick(0.3, 1, 4)), .. Hesitate()],
            _ => [target.Tap, .. Hesitate()],
        };
    }

    /// <summary>The points of the map are one kind, or they would crowd out all else.</summary>
    private static string KindOf(Target target) => target.Window == Target.Map ? target.Path.TrimEnd("0123456789".ToCharArray()) : target.Path;

    private double AppealOf(Target target)
    {
        int presses = _presses.GetValueOrDefault(KindOf(target));
        return target switch
        {
            { Quits: true } => 0.05,
            { Closes: true } or { GivesUp: true } => 0.3 / Math.Sqrt(1 + presses),
            { Window: "UIGameBottom" or "UIGameHead" } => 0.3 / (1 + presses),
            { Agrees: true } or { Name: "MainBtn" } => 2 / Math.Sqrt(1 + presses),
            _ when target.Path.Aggregate(_taste, (hash, letter) => (hash * 31) + letter) % 7 == 0 => 6 / Math.Sqrt(1 + presses),
            _ => 1 / Math.Pow(1 + presses, 1.5),
        };
    }

    private IEnumerable<string> Hesitate() => random.Percent(_haste) ? [] : random.Next(100) switch
    {
        < 25 => [Wait(random.Next(1, 15) / 50.0)],
        < 98 => [Wait(random.Next(4, 12) / 10.0)],
        _ => [Wait(random.Next(2, 15))],
    };
}
