/*
 * Grades skill from HardScore; once StageAvailableCount exceeds 100, GetHardLevel returns Normal.
 */
namespace Game.Config;

public enum HardLevel
{
    Easy,
    Normal,
    Hard,
    Master,
}
