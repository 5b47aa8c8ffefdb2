using Foundation;
using Game.App;

namespace Game.BoardView;

/// <summary>
/// The one door for the sounds of a board. Forty pieces that burst within a moment would drown the music, so a
/// sound that has just been heard waits its turn and comes softer each time.
/// </summary>
public sealed class BoardSounds(Clock clock)
{
    /// <summary>Ticks before the same sound is struck again.</summary>
    private const int Gap = 3;

    /// <summary>Ticks after which it is as loud as at first.</summary>
    private const int Recovery = 12;

    private const float Softer = 0.8f;
    private const float Softest = 0.4f;

    private readonly Dictionary<string, (long Tick, float Volume)> _last = [];

    /// <summary>For a board that is only looked at.</summary>
    public bool Muted { get; set; }

    /// <summary>An empty name is silence.</summary>
    public void Play(string name)
    {
        if (Muted || name.Length == 0)
        {
            return;
        }

        float volume = 1;
        if (_last.TryGetValue(name, out (long Tick, float Volume) last) && clock.Tick - last.Tick < Recovery)
        {
            if (clock.Tick - last.Tick < Gap)
            {
                return;
            }

            volume = Math.Max(Softest, last.Volume * Softer);
        }

        _last[name] = (clock.Tick, volume);
        GlobalVars.Sounds?.PlaySound(name, 0, volume);
    }
}
