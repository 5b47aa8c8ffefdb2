using Engine.Drawing;

namespace Game.IngameUi;

/// <summary>The edge of a stage's name takes the darkest tone of the ribbon that it stands on.</summary>
internal static class RibbonInks
{
    public static readonly Rgba Plain = Rgba.Parse("#7a0d2f");
    public static readonly Rgba Hard = Rgba.Parse("#33107a");
    public static readonly Rgba Riddle = Rgba.Parse("#0f3680");
}
