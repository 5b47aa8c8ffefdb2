/*
 * Lists what can be filmed, and how the moment of each film is recognised. Take.Find plays the
 * stage with seeds 1 to 60 while a Lookout listens for the Moment, and keeps the game with the
 * fewest moves. The film then runs from Lead seconds before that moment until Seconds after it. A
 * Name is also the path of the film's files and what the command line is matched against, so it
 * has to be unique: films are made in parallel and would overwrite each other's script, log and
 * picture.
 */
namespace Tools.Films;

/// <summary>Something that is to be filmed.</summary>
/// <param name="Stage">Its name in content/stages.</param>
/// <param name="Moment">A call of the board's listener, and words that its arguments have to say.</param>
/// <param name="Seconds">How long it is filmed from then on.</param>
internal sealed record Subject(string Name, string Stage, string Moment, double Seconds)
{
    /// <summary>
    /// The Lookout compares this with the name of the called listener method, letter by letter.
    /// With no further words, the first such call will do, whatever its arguments.
    /// </summary>
    private const string Swap = "SwapStarted";

    /// <summary>Seconds that are shown before the moment.</summary>
    public double Lead { get; init; } = 0.1;

    /// <summary>The move that a stage was made for; without it the bot plays.</summary>
    public string? Move { get; init; }

    /// <summary>
    /// The first word of a moment is a method of IBoardListener, and each further word must equal
    /// the printed form of an argument: a piece counts by its special, a list of cells by any one
    /// of its cells, and a bool prints as False with a capital. So "LayerHit TreasureBox" takes the
    /// first hit on a box, while "LayerHit TreasureBox 0" waits for a hit that also carries a 0. A
    /// misspelt word compiles, but no seed matches it and the film fails.
    /// </summary>
    public static IReadOnlyList<Subject> All { get; } =
    [
        Mechanic("bee", "PieceEatStarted Bee"),
        Mechanic("belt", "BeltsMoved", 0.6),
        Mechanic("big-block", "BigGridBreaks", 1.1),
        Mechanic("big-house", "BigGridBreaks", 1.1),
        Mechanic("cage", "LayerHit Cage"),
        Mechanic("chocolate-machine", "ChocolateGrew 3,3", 0.8),
        Mechanic("chocolate", "ChocolateGrew"),
        Mechanic("color-bubble", "PieceEatStarted ColorBubble"),
        Mechanic("colors", "GoalCollected", 1),
        Mechanic("fish", "LayerHit FishBirth"),
        Mechanic("fission-virus", "VirusSplit", 1),
        Mechanic("flame", "FlameRose", 1),
        Mechanic("flower", "LayerHit Flower"),
        Mechanic("incense", "LineStopped"),
        Mechanic("islands", "BeltsMoved", 0.5),
        Mechanic("item-box", "ItemWon", 1.1),
        Mechanic("jelly", "LayerHit Jelly", 1),
        Mechanic("jet-bottle", "JetFired", 1.4),
        Mechanic("nut", "PieceEatStarted Nut", 1),
        Mechanic("portal", "PiecePassedPortal", 0.4),
        Mechanic("random-box", "PieceEatStarted RandomBox"),
        Mechanic("rope", Swap, 1.1),
        Mechanic("round-door", "DoorTurned"),
        Mechanic("stone", "LayerHit Stone"),
        Mechanic("super-virus", "VirusInfected", 1),
        Mechanic("syrup", "PieceEatStarted Syrup", 1),
        Mechanic("syrup-coat", "LayerHit JellyDouble"),
        Mechanic("time-bomb", "TimeBombTicked"),
        Mechanic("treasure-box", "LayerHit TreasureBox"),
        Mechanic("virus", "VirusInfected"),

        Obstacle("big-block-hit", "big-block", "LayerHit BigBlock"),
        Obstacle("bottle-hit", "jet-bottle", "LayerHit JetBottle"),
        Obstacle("bubble-turns", "color-bubble", "BubbleRecolored"),
        Obstacle("chest-opens", "treasure-box", "LayerHit TreasureBox 0", 0.9),
        Obstacle("chocolate-snaps", "chocolate", "LayerHit Chocolate"),
        Obstacle("door-shuts", "round-door", "DoorTurned False", 0.7),
        Obstacle("fish-leaves", "fish", "LayerHit FishBirth 0"),
        Obstacle("fission-hit", "fission-virus", "PieceEatStarted FissionVirus"),
        new("obstacles/flame-portal", "specials/flame-portal", "FlameRose 1,4", 0.9),
        Obstacle("flower-withers", "flower", "LayerHit Flower 0", 0.9),
        Obstacle("honey-hit", "bee", "LayerHit Jelly"),
        Obstacle("idol-crumbles", "big-block", "BigGridBreaks 3,5", 1.1),
        Obstacle("stone-strap", "stone", "LayerHit Stone3"),
        Obstacle("super-virus-hit", "super-virus", "PieceHurt SuperVirus"),
        Obstacle("super-virus-bursts", "super-virus", "PieceEatStarted SuperVirus"),
        Obstacle("super-virus-wakes", "super-virus", "VirusRecovered"),
        Obstacle("syrup-cracks", "syrup", "PieceHurt Syrup"),
        Obstacle("time-bomb-defused", "time-bomb", "PieceEatStarted TimeBomb"),
        new("obstacles/time-bomb-explodes", "trials/fuse", "StageEnded TimeBombIsBombed", 1.6) { Move = "3,4R" },
        Obstacle("virus-cured", "virus", "PieceEatStarted Virus", 0.8),

        Played("specials/match", 0.7),
        Played("specials/row", 0.7),
        Played("specials/column", 0.7),
        Played("specials/cross", 0.7),
        Played("specials/bomb", 0.7),
        Played("specials/fly", 1.4),
        Played("specials/rainbow", 1.9),
        new("specials/birth", "mechanics/colors", "SpecialMade Match", 0.7),
        new("specials/chain", "mechanics/colors", "ComboGrew 4", 0.5) { Lead = 1.6 },
        new("specials/reshuffle", "specials/reshuffle", "ReshuffleShown", 1.4),
        new("specials/bonus", "specials/bonus", "StepRewardLaunched", 1.6),
        new("specials/burning", "mechanics/flame", "EffectStarted EEatAllByFlame", 2.4),

        Played("pairs/line-line", 0.7),
        Played("pairs/line-cross", 0.7),
        Played("pairs/line-bomb", 1.2),
        Played("pairs/line-fly", 1.8),
        Played("pairs/line-rainbow", 2.6),
        Played("pairs/cross-cross", 0.7),
        Played("pairs/cross-bomb", 0.7),
        Played("pairs/cross-fly", 1.8),
        Played("pairs/cross-rainbow", 2.6),
        Played("pairs/bomb-bomb", 0.9),
        Played("pairs/bomb-fly", 1.8),
        Played("pairs/bomb-rainbow", 2.6),
        Played("pairs/fly-fly", 1.8),
        Played("pairs/fly-rainbow", 3.2),
        Played("pairs/rainbow-rainbow", 2.4),
    ];

    /// <summary>
    /// The name serves for both film and stage: "bee" reads content/stages/mechanics/bee.txt and
    /// writes to mechanics/bee below the films' folder. By default it lasts at most 0.8 seconds,
    /// 0.1 before the moment and 0.7 after.
    /// </summary>
    private static Subject Mechanic(string name, string moment, double seconds = 0.7) => new($"mechanics/{name}", $"mechanics/{name}", moment, seconds);

    /// <summary>A further moment of a mechanic.</summary>
    private static Subject Obstacle(string name, string stage, string moment, double seconds = 0.55) =>
        new($"obstacles/{name}", $"mechanics/{stage}", moment, seconds) { Lead = 0.04 };

    /// <summary>
    /// The stage must allow the move 3,4R, as it is made as soon as the board first rests. The
    /// accepted swap is itself the moment, so Seconds has to cover all that the swap sets off:
    /// specials/rainbow gets 1.9.
    /// </summary>
    private static Subject Played(string stage, double seconds) => new(stage, stage, "SwapAccepted", seconds) { Move = "3,4R", Lead = 0.02 };
}
