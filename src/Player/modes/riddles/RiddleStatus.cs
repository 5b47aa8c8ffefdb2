using static Game.Modes.RiddleManager;

namespace Game.Modes;

/// <summary>All that is shown of a riddle but its countdown. Who shows one redraws when it is no longer the same.</summary>
/// <param name="Passed">Its stages that have been won.</param>
/// <param name="BoxStep">Its boxes that have been collected.</param>
/// <param name="TotalStar">The player's stars in the whole game.</param>
public readonly record struct RiddleStatus(RiddleData Data, LevelState State, int Passed, (int First, int Second, int Third) Stars, int BoxStep, int TotalStar)
{
    public const int MostStars = 3 * LEVEL_NUM;

    public int StarSum => Stars.First + Stars.Second + Stars.Third;

    /// <summary>The box in play, or the last once all are collected.</summary>
    public RiddleBoxType Box => (RiddleBoxType)Math.Min(BoxStep, Data.unlockStars.Length - 1);

    public int NeededStars => Data.unlockStars[(int)Box];

    public int GetStar(int subLevel) => subLevel switch { 1 => Stars.First, 2 => Stars.Second, _ => Stars.Third };
}
