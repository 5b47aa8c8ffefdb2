using Game.Board;

namespace Game.BoardView;

/// <summary>All of a piece that decides how it looks. It stays as it is when the piece changes.</summary>
/// <param name="Number">Hits left, steps until a time bomb goes off, or which of the nuts it is.</param>
public readonly record struct PieceFace(TSpecialBlock Special, TBlockColor Color, int Number = 0)
{
    public const string GreyPiece = "Item7";

    public bool IsDizzy => this is { Special: TSpecialBlock.SuperVirus, Number: 1 };

    /// <summary>A fission virus that was hit has lost them.</summary>
    public bool HasEyes => GameUitil.IsVirus(Special) && this is not { Special: TSpecialBlock.FissionVirus, Number: 0 };

    /// <summary>Whether it has a picture under snow.</summary>
    public bool HasFestiveForm => GameUitil.IsPlainColor(Color)
        && Special is TSpecialBlock.Normal or TSpecialBlock.EatLineDir0 or TSpecialBlock.EatLineDir1 or TSpecialBlock.XBomb or TSpecialBlock.Bomb;

    public string Picture => Special switch
    {
        _ when SepcialDropConfig.Of(Special).hasColor && !GameUitil.IsPlainColor(Color) => GreyPiece,
        TSpecialBlock.Normal or TSpecialBlock.ColorBubble => $"Item{(int)Color}",
        TSpecialBlock.EatLineDir0 => $"Line{(int)Color}_0",
        TSpecialBlock.EatLineDir1 => $"Line{(int)Color}_1",
        TSpecialBlock.XBomb or TSpecialBlock.Bomb or TSpecialBlock.FlyBomb or TSpecialBlock.Key => $"{Special}{(int)Color}",
        TSpecialBlock.TimeBomb => $"Timebomb{(int)Color}",
        TSpecialBlock.RandomBox => $"RandBox{(int)Color}",
        TSpecialBlock.RandomItemBox => $"ItemBox{(int)Color}",
        TSpecialBlock.FissionVirus => Number == 0 ? "FissionVirus1" : "FissionVirus",
        TSpecialBlock.Syrup => $"Syrup_{Math.Clamp(Number, 1, 2)}",
        TSpecialBlock.Nut => Number == 1 ? "Item8" : "Item9",
        TSpecialBlock.Flame => "Stoneman",
        _ => $"{Special}",
    };

    public static PieceFace Of(LogicBlock piece) => new(piece.special, piece.color, piece.special switch
    {
        TSpecialBlock.FissionVirus or TSpecialBlock.SuperVirus or TSpecialBlock.Syrup => Math.Max(0, piece.specialHitCount),
        TSpecialBlock.TimeBomb => piece.TimeBombCountDown,
        TSpecialBlock.Nut => piece.nutIndex,
        _ => 0,
    });
}
