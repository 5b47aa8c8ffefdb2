using Foundation;
using Game.App;

namespace Game.BoardView;

/// <summary>
/// The one door for the sounds of a board. Forty pieces that burst within a moment would drown the music, so a
/// sound that has just been heard waits its turn. Then it comes softer, or a step higher if it leads up to something.
/// </summary>
public sealed class BoardSounds(Clock clock)
{
    /// <summary>Ticks before the same sound is struck again.</summary>
    private const int Gap = 3;

    /// <summary>Ticks after which it is as at first.</summary>
    private const int Recovery = 12;

    private const float Softer = 0.8f;
    private const float Softest = 0.4f;

    /// <summary>How many steps each of the <see cref="Climbing"/> has, itself included.</summary>
    private const int Steps = 10;

    /// <summary>The beams before a blast, the pieces that a rainbow makes special, the moves that are paid out.</summary>
    private static readonly string[] Climbing = ["BombRainbowShot", "CreateRainbow", "GameEndScore"];

    private static readonly Dictionary<string, string[]> Ladders =
        Climbing.ToDictionary(static name => name, static name => Enumerable.Range(1, Steps).Select(step => step == 1 ? name : $"{name}{step}").ToArray());

    private readonly Dictionary<string, (long Tick, int Row)> _last = [];

    /// <summary>For a board that is only looked at.</summary>
    public bool Muted { get; set; }

    public static void NameContent(ContentNames names) => names.Sounds.AddRange(Ladders.Values.SelectMany(static steps => steps));

    /// <summary>An empty name is silence.</summary>
    public void Play(string name)
    {
        if (Muted || name.Length == 0)
        {
            return;
        }

        int row = 0;
        if (_last.TryGetValue(name, out (long Tick, int Row) last) && clock.Tick - last.Tick < Recovery)
        {
            if (clock.Tick - last.Tick < Gap)
            {
                return;
            }

            row = last.Row + 1;
        }

        _last[name] = (clock.Tick, row);
        if (Ladders.TryGetValue(name, out string[]? steps))
        {
            GlobalVars.Sounds?.PlaySound(steps[StepOf(row)]);
        }
        else
        {
            GlobalVars.Sounds?.PlaySound(name, 0, Math.Max(Softest, MathF.Pow(Softer, row)));
        }
    }

    /// <summary>A row that is longer than its ladder trills between the two highest.</summary>
    private static int StepOf(int row) => row < Steps ? row : Steps - 1 - ((row - Steps + 1) % 2);
}
