using Game.Board;
using Game.Config;
using Game.Shop;

namespace Game.Play;

/// <summary>
/// What the items of the bottom bar do on the board. Each act says whether the board took it: only then is the
/// item to be spent, which is the bar's business.
/// </summary>
public sealed class BoardItems(StageTry stage) : SilentListener
{
    private readonly ExchangeMarks _marks = new(stage.View);
    private Action? _exchanged;
    private int _useHammerCount;

    /// <summary>Where the piece stands that was chosen for an exchange, if one was.</summary>
    public Position? FirstExchangeCell => _marks.First?.Cell;

    private BoardGame Game => stage.Game;

    public bool CanHammerEat(Position cell) => Game.CanHammer(cell);

    public bool HammerEat(Position cell)
    {
        if (!stage.IsAlive || !Game.Hammer(cell))
        {
            return false;
        }

        _useHammerCount++;
        if (LocalUser.Current.GameStatistics is { } records)
        {
            records.MaxUseHammerInGame = Math.Max(records.MaxUseHammerInGame, _useHammerCount);
        }

        return true;
    }

    /// <summary>Takes all pieces of the colour that stands on this cell.</summary>
    public bool ItemEatAColor(Position cell) => stage.IsAlive && Game.Area.GetBlock(cell) is { } piece && Game.EatColor(piece.color);

    public bool PlayAutoResortEffect() => stage.IsAlive && Game.Reshuffle();

    /// <summary>Marks the first piece of an exchange.</summary>
    public void SelectFirstExchangeBlock(Position cell) => _marks.Choose(cell);

    public void CancelExchangeBlock() => _marks.LetGo();

    /// <param name="done">Called when the two have changed places; never, if the board refuses.</param>
    public bool SelectSecondExchangeBlock(Position cell, Action done)
    {
        if (!stage.IsAlive || FirstExchangeCell is not { } first || !Game.Exchange(first, cell))
        {
            return false;
        }

        _marks.Carry(cell);
        _exchanged = done;
        return true;
    }

    public override void ExchangeEnded(Position from, Position to)
    {
        CancelExchangeBlock();
        stage.After(0, _exchanged!);
    }

    public override void PieceFreed(LogicBlock piece)
    {
        if (piece == _marks.First)
        {
            CancelExchangeBlock();
        }
    }

    /// <summary>Whether a tap on this cell means anything to the item.</summary>
    internal bool IsTarget(PurchasedItem item, Position cell) => item switch
    {
        PurchasedItem.ItemInGame_Hammer => true,
        PurchasedItem.ItemInGame_Rainbow =>
            Game.Area.GetBlock(cell) is { special: TSpecialBlock.Normal, CurState: BlockState.Normal } piece && GameUitil.IsPlainColor(piece.color),
        PurchasedItem.ItemInGame_Exchange => Game.CanExchange(cell),
        _ => false,
    };

    internal void Clear() => _marks.Clear();
}
