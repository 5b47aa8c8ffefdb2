using Engine.Drawing;
using Engine.Ui;

namespace Game.IngameUi;

/// <summary>The edge of a stage's name takes the darkest tone of the ribbon that it stands on.</summary>
internal static class RibbonInks
{
    public static readonly Rgba Plain = Rgba.Parse("#7a0d2f");
    public static readonly Rgba Hard = Rgba.Parse("#33107a");
    public static readonly Rgba Riddle = Rgba.Parse("#0f3680");
    public static readonly Rgba Festival = Rgba.Parse("#1f7a1a");

    /// <summary>Gives the ribbon of a stage of the map, and its ends, their colour.</summary>
    public static void Dye(Sprite ribbon, bool hard)
    {
        ribbon.Picture = hard ? "title-difficult" : "BoardTitleLevel";
        ribbon.Node.Find<Sprite>("Left")!.Picture = ribbon.Node.Find<Sprite>("Right")!.Picture = hard ? "RibbonVioletEnd" : "RibbonEnd";
    }
}
