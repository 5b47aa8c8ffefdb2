using Foundation;
using Game.Config;

namespace Game.Shop;

/// <summary>Whether a player has to be asked about personal advertising, and what they chose.</summary>
public static class GDPRManager
{
    /// <summary>The player counts as one of the European Union.</summary>
    public static bool isEuropn => DB.GetInt("GDPRUser") == 1;

    /// <summary>There is nobody to hand the choice to but the log.</summary>
    public static void SetGDPR(bool isgdpr) => Log.Info("Personal advertising", ("allowed", isgdpr));
}
