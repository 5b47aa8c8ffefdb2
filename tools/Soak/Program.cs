/*
 * Runs the soak that the first word of the command line names, and returns its result as the exit
 * code. Most soaks get a count and a seed from Read, which fills in the defaults and gives null
 * when a word is no number; journey, game and the child of people have readers of their own. A
 * case whose reader gives null doesn't match, so bad options fall through to the help and exit
 * code 2.
 */
using System.Globalization;
using Tools.Soak;

switch (args)
{
    // The pattern with two names matches only what isn't null, so it is the check as well. Without
    // options it gives 100,000 games and seed 1; for "300 --seed 5" Read takes the 300, calls
    // itself on the rest and ends with 300 and 5.
    case ["boards", .. string[] options] when Read(options, 100_000, 1) is var (games, seed):
        return BoardSoak.Run(games, seed);
    case ["view", .. string[] options] when Read(options, 1000, 1) is var (games, seed):
        return ViewSoak.Run(games, seed);
    case ["editor", .. string[] options] when Read(options, 5000, 1) is var (stages, seed):
        return EditorSoak.Run(stages, seed);
    case ["editor-saver", string path]:
        return StageSaveSoak.Write(path);
    // With the tick count as default, plain runs draw differently each time; a run is repeated by
    // giving its seed.
    case ["save", .. string[] options] when Read(options, 200, Environment.TickCount) is var (kills, seed):
        return SaveSoak.Run(kills, seed);
    case ["save-writer", string folder, string seed]:
        return SaveSoak.Write(folder, int.Parse(seed, CultureInfo.InvariantCulture));
    case ["purchases", .. string[] options] when Read(options, 200, Environment.TickCount) is var (kills, seed):
        return PurchaseSoak.Run(kills, seed);
    // PurchaseSoak starts this as a process of its own and kills it. It follows the lines on
    // standard output and takes any text on standard error for a fault, so a stray message there
    // fails the soak.
    case ["purchases-buyer", string folder, string seed]:
        return new Spendthrift(new Random(int.Parse(seed, CultureInfo.InvariantCulture))).Live(folder);
    case ["rivals", .. string[] options] when Read(options, 60, 1) is var (days, seed):
        return RivalSoak.Run(days, seed);
    case ["journey", .. string[] words] when JourneyOptions.Read(words) is { } options:
        return JourneySoak.Run(options);
    case ["people", "--child", .. string[] words] when JourneyOptions.Read(words) is { } options:
        return PeopleSoak.Serve(options);
    case ["people", .. string[] options] when Read(options, 1, 1) is var (seeds, seed):
        return PeopleSoak.Run(seeds, seed);
    case ["years", "--child"]:
        return YearsSoak.Serve();
    case ["years", .. string[] options] when Read(options, 1000, 1) is var (players, seed):
        return YearsSoak.Run(players, seed);
    case ["game", .. string[] words] when MonkeyOptions.Read(words) is { } options:
        return new MonkeySoak(options).Run();
    default:
        Console.Error.WriteLine("./soak boards [GAMES] [--seed N]   made-up stages with every obstacle, played by the bot");
        Console.Error.WriteLine("./soak view [GAMES] [--seed N]     the same on a live board, some left in mid-explosion");
        Console.Error.WriteLine("./soak editor [STAGES] [--seed N]  the same under random edits, moves, undos and saves");
        Console.Error.WriteLine("./soak save [KILLS] [--seed N]     a game that saves, killed at random moments");
        Console.Error.WriteLine("./soak purchases [KILLS] [--seed N]   a game that buys, killed between payment and delivery too");
        Console.Error.WriteLine("./soak rivals [DAYS] [--seed N]    where the bot ends among the challenge's made-up players");
        Console.Error.WriteLine("./soak journey [LAST STAGE] [--seed N] [--cloud none] [--clock TIME]");
        Console.Error.WriteLine("                [--as brief|fond|tireless] [--weak] [--weeks N] [--saves DIR] [--pictures DIR]");
        Console.Error.WriteLine("                                   one player from the comic to the summit, by touches alone");
        Console.Error.WriteLine("./soak people [SEEDS] [--seed N]   three such players, decent and weak, each for eight weeks");
        Console.Error.WriteLine("./soak years [PLAYERS] [--seed N]  a year of a player's life each, without a screen: do their books balance?");
        Console.Error.WriteLine("./soak game [RUNS] [--seed N] [--processes N]   monkeys that press everything, ten minutes each");
        Console.Error.WriteLine("./soak game --replay|--shrink SEED   the script that a failed one has left; made shorter first");
        return 2;
}

// None when the options are no numbers.
static (int Count, int Seed)? Read(string[] options, int count, int seed) => options switch
{
    [] => (count, seed),
    ["--seed", string number, .. string[] rest] when Parse(number) is { } own => Read(rest, count, own),
    [string number, .. string[] rest] when Parse(number) is { } own => Read(rest, own, seed),
    _ => null,
};

// A sign is accepted, but a thousands separator, a fraction or a number too large for an int gives
// null, and so the help.
static int? Parse(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : null;
