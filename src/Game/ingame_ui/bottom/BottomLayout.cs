using Game.Config;

namespace Game.IngameUi;

/// <summary>What the editions do differently in the bar of items.</summary>
/// <param name="AimedX">Where the button of an aimed item goes; without it, to the place of the first.</param>
public sealed record BottomLayout(int? AimedX = null)
{
    /// <summary>Ends the names of the items' pictures.</summary>
    public string PictureSuffix { get; init; } = "";

    /// <summary>The buttons stand at the very edge of the screen.</summary>
    public bool SitsLow { get; init; }

    /// <summary>The number of owned items is shaded from top to bottom.</summary>
    public bool ShadesCount { get; init; } = true;

    public static BottomLayout Of(SkinName skin) => skin switch
    {
        SkinName.Velvetrune => new() { ShadesCount = false },
        SkinName.Dunmere => new(-210) { SitsLow = true },
        SkinName.Gorsefield => new(-200) { PictureSuffix = "2" },
        SkinName.Otterwell => new(-188),
        SkinName.Driftcastle or SkinName.Copperwick or SkinName.Cinderholt => new(-172),
        SkinName.Wrenmarsh => new(-186),
        SkinName.Ravenlight => new(-170),
        _ => new(),
    };
}
