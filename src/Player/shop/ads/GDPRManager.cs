using System.Collections.Immutable;
using Foundation;
using Game.Config;

namespace Game.Shop;

/// <summary>Whether a player has to be asked about personal advertising, and who hears of their choice.</summary>
public static class GDPRManager
{
    /// <summary>As the consent plug-in spells them.</summary>
    public static readonly ImmutableArray<string> UnionCountrys =
    [
        "AT", "BE", "BG", "CY", "CRO", "CZE", "DEN", "EST", "FIN", "FRA", "GER", "GRE", "HUN", "IRL",
        "ITA", "LAT", "LTU", "LUX", "MLT", "NED", "POL", "POR", "ROM", "SVK", "SLO", "ESP", "SWE", "GBR",
    ];

    /// <summary>Set from outside the game.</summary>
    private static readonly Saved<bool> IsMarked = new("GDPRUser", false);

    private static Action<bool>? _plugin;

    /// <summary>The player counts as one of the European Union.</summary>
    public static bool isEuropn { get; private set; }

    /// <summary>Only Android has the plug-in.</summary>
    public static void CheckUserIsEuropn(DevicePlatform platform)
    {
        if (platform == DevicePlatform.Android)
        {
            _plugin = SetOpenGDPR;
        }

        isEuropn |= IsMarked.Value;
    }

    public static void SetGDPR(bool isgdpr) => _plugin?.Invoke(isgdpr);

    internal static void Forget()
    {
        _plugin = null;
        isEuropn = false;
    }

    /// <summary>Stands in for the plug-in: there is nobody to hand the choice to but the log.</summary>
    private static void SetOpenGDPR(bool open) => Log.Info("SetOpenGDPR", ("open", open));
}
