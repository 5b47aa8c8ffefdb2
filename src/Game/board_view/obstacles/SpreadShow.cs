using Engine.Drawing;
using Game.Board;
using Game.Config;

namespace Game.BoardView;

/// <summary>Chocolate and syrup spread: a drop flies over, and only where it lands does the cell change.</summary>
internal sealed class SpreadShow(GameBlockArea view) : ObstacleShow(view)
{
    private const int OozeTime = 160;
    private const int ThrowTime = 300;

    /// <summary>What grows over a piece has covered it by then.</summary>
    private const int CoverTime = 220;
    private const string OozeCurve = "Ooze";
    private const string ThrowCurve = "Dollop";
    private const string Drop = "Dollop";

    private static readonly Reaction Bulges = new("", "", "Jiggle");
    private static readonly Reaction BoilsOver = new("ChocolateBoilEffect", "Pop", "ChocolateMachine");
    private static readonly Reaction Swells = new("ChocolateSplashEffect", "CreateCream");
    private static readonly Reaction Coated = new("SplashEffect", "Jelly", "Jiggle");
    private static readonly Reaction Turned = new("SplashEffect", "Jelly", "PopIn");
    private static readonly Reaction Armed = new(CapsConfig.AddSpecialEffect, "CreateBomb", "PopIn");
    private static readonly Rgba Brown = Rgba.Parse("#a85c2c");
    private static readonly Rgba Pink = Rgba.Parse("#ff70d0");
    private static readonly Rgba Amber = Rgba.Parse("#f0a030");

    /// <summary>The board takes a piece away just before it tells what has closed the cell.</summary>
    private PieceFace _lastFreed;

    public override void NameContent(ContentNames names)
    {
        names.AddForLayers(Bulges, BoilsOver, Swells, Coated);
        names.AddForPieces(Turned, Armed);
        names.Curves.AddRange(OozeCurve, ThrowCurve);
        names.Pictures.Add(Drop);
    }

    public override void PieceFreed(LogicBlock piece) => _lastFreed = PieceFace.Of(piece);

    public override void ChocolateGrew(Position cell, Position source)
    {
        bool boils = Area.PlayingStageData.CheckFlag(source, GridFlag.ChocolateMachine);
        int arrival = boils ? ThrowTime : OozeTime;
        React(source, boils ? GridFlag.ChocolateMachine : GridFlag.Chocolate, boils ? BoilsOver : Bulges);
        Throw(Drop, boils ? ThrowCurve : OozeCurve, PlaceOf(source), cell, arrival, Brown);
        Cover(cell, arrival, Swells);
    }

    public override void AreaGenerated(Position source, Position cell, GridFlag layer, TSpecialBlock special, int delay)
    {
        int arrival = delay + (cell == source ? 0 : ThrowTime);
        Rgba color = layer == GridFlag.Chocolate ? Brown : (layer & GridFlag.AnyJelly) != 0 && Cells.Coat == Coat.Jelly ? Pink : Amber;
        if (cell != source)
        {
            After(delay, () => Throw(Drop, ThrowCurve, PlaceOf(source), cell, ThrowTime, color));
        }

        if (special != TSpecialBlock.Normal)
        {
            GameBlock block = View.Pieces.At(cell)!;
            block.KeepLook(arrival);
            After(arrival, block, () => React(block, GameUitil.IsBomb(special) ? Armed : Turned, color));
        }
        else if ((layer & GridFlag.AnyJelly) != 0)
        {
            Cells.KeepLook(cell, arrival);
            After(arrival, () => React(cell, layer, Coated, color));
        }
        else
        {
            Cover(cell, arrival, layer == GridFlag.Chocolate ? Swells : Coated);
        }
    }

    private void Cover(Position cell, int arrival, Reaction landing)
    {
        GridSprites sprites = Cells[cell];
        Cells.KeepLook(cell, arrival);
        sprites.ShowLeftover(_lastFreed.Picture);
        After(arrival, () =>
        {
            Burst(landing, PlaceOf(cell), Amber);
            sprites.SmotherLeftover();
        });
        After(arrival + CoverTime, () => sprites.ShowLeftover(null));
    }
}
