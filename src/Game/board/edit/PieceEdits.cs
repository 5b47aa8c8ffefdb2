/*
 * Replaces the piece in a cell by building a StandingPiece and putting it on the board.
 * ChangeColor and ChangeSpecial need a piece to be there, except for the petals of a flower, while
 * Fill also serves empty cells and is what the painting of cells calls. A piece without a colour
 * of its own still saves one, so that a later edit can bring it back.
 */
using System.Collections.Immutable;
using Foundation;

namespace Game.Board;

/// <summary>The edits of what stands in a cell: its colour, its special, the petals of a flower.</summary>
internal sealed class PieceEdits(GameArea area) : BoardRule(area)
{
    /// <summary>
    /// A flower takes a plain colour as a petal before any piece is looked at. Nut colours turn the
    /// piece into a nut, and a nut given another colour becomes a plain piece. Any other piece
    /// keeps its special, and one that shows no colour only saves it.
    /// </summary>
    public EditOutcome ChangeColor(Position cell, TBlockColor color)
    {
        if (Playing.CheckFlag(cell, GridFlag.Flower) && GameUitil.IsPlainColor(color))
        {
            // Takes the first free place: red, none, none and then blue gives red, blue, none.
            // With no place free, the new colour stands alone in the first.
            AddPetal(ref Area.GridDatas[cell].flowerColor, color);
            return EditOutcome.Done;
        }

        if (Area.GetBlock(cell) is not { } piece)
        {
            return EditOutcome.NoPiece;
        }

        if (color is TBlockColor.Nut1 or TBlockColor.Nut2)
        {
            Put(cell, TSpecialBlock.Nut, ColorOf(piece), nutIndex: color == TBlockColor.Nut1 ? 1 : 2);
        }
        else if (piece.special == TSpecialBlock.Nut)
        {
            Put(cell, TSpecialBlock.Normal, color);
        }
        else
        {
            (StandingPiece.Of(piece) with { Color = piece.Config.hasColor ? color : TBlockColor.None, SavedColor = color }).PutOn(Area);
        }

        return EditOutcome.Done;
    }

    public EditOutcome ChangeSpecial(Position cell, TSpecialBlock special)
    {
        if (Area.GetBlock(cell) is not { } piece)
        {
            Log.Error("空只能改变特殊块!");
            return EditOutcome.NoPiece;
        }

        // Refused before anything changes, since the box would have no item to give.
        if (special == TSpecialBlock.RandomItemBox && Playing.RandItemID == 0)
        {
            Log.Error("请配置道具盒子的 item id!");
            return EditOutcome.NoItem;
        }

        Put(cell, special, ColorOf(piece), special == TSpecialBlock.Nut ? Area.Spawning.ChooseNut() : 0);
        return EditOutcome.Done;
    }

    /// <summary>Gives an empty cell a plain piece that completes no line, if a colour allows it, and holds or frees the piece as the cell asks.</summary>
    public void Fill(Position cell)
    {
        if (Area.GetBlock(cell) is { } piece)
        {
            StandingPiece.Of(piece).PutOn(Area);
            return;
        }

        TBlockColor color = Area.Spawning.GetRandomColor();
        Put(cell, TSpecialBlock.Normal, color);
        // The piece must stand on the board before a line can be looked for. With 5 colours there
        // are at most 4 further tries, and the last colour stays even if it makes a line.
        for (int tried = 1; tried < Playing.ColorCount && Area.MatchFinder.IsHaveLine(cell); tried++)
        {
            color = Area.Spawning.GetNextColor(color);
            Put(cell, TSpecialBlock.Normal, color);
        }
    }

    /// <summary>A flower in full bloom begins anew.</summary>
    private static void AddPetal(ref ImmutableArray<TBlockColor> petals, TBlockColor color) =>
        petals = petals.IndexOf(TBlockColor.None) is >= 0 and int free ? petals.SetItem(free, color) : [color, TBlockColor.None, TBlockColor.None];

    /// <summary>
    /// The colour shown comes first, then the saved one, and a random one only if there is neither.
    /// </summary>
    private TBlockColor ColorOf(LogicBlock piece) =>
        piece.color != TBlockColor.None ? piece.color : piece.saveColor != TBlockColor.None ? piece.saveColor : Area.Spawning.GetRandomColor();

    private void Put(Position cell, TSpecialBlock special, TBlockColor color, int nutIndex = 0)
    {
        SepcialDropConfig kind = SepcialDropConfig.Of(special);
        int hits = special == TSpecialBlock.Normal ? 0 : kind.hitCount;
        int countDown = special == TSpecialBlock.TimeBomb ? Playing.TimeBombCountDown : 0;
        // The colour is saved even where the kind shows none, which lets ColorOf find it again.
        new StandingPiece(cell, special, kind.hasColor ? color : TBlockColor.None, TSpecialBlock.Normal, color, hits, countDown, nutIndex, IsPlaced: true).PutOn(Area);
    }
}
