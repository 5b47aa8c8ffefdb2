/*
 * Grades PayScore against three thresholds in turn; a score equal to one passes it.
 */
namespace Game.Config;

public enum PayLevel
{
    Miser,
    Normal,
    PayTrender,
    Payer,
}
