/*
 * Turns the state of a piece into the names and the light with which the board shows it. PictureOf
 * needs the piece itself, since colour, hit count or nut index can be part of the name; EffectOf
 * and ClipOf go by the special kind alone, and ColorOf by the colour. No state is kept between
 * calls. A kind that a switch doesn't list falls to its default, so a new one has to be thought of
 * in all three.
 */
using Engine.Drawing;
using Game.Board;
using Game.Config;

namespace Game.BoardView;

/// <summary>The names of a piece's picture, effect and clip, and the colour of what flies off it.</summary>
public static class PieceLooks
{
    /// <summary>The light of what has no colour, or all of them.</summary>
    public static readonly Rgba Gold = Rgba.Parse("#ffb52e");

    /// <summary>
    /// Indexed by the number of a TBlockColor, so the order matters. Gold fills index 0 and must
    /// stay declared above, because static fields are set in the order of the text.
    /// </summary>
    private static readonly Rgba[] Colors =
    [
        Gold, Rgba.Parse("#9b4df2"), Rgba.Parse("#4fbf26"), Rgba.Parse("#2f7df0"),
        Rgba.Parse("#ffc21a"), Rgba.Parse("#f0352f"), Rgba.Parse("#1fcfd0"),
    ];

    public static string PictureOf(LogicBlock piece)
    {
        int color = (int)piece.color;
        // With colour 3, a Bomb gives "Bomb3" and an EatLineDir0 gives "Line3_0". The default is
        // the bare enum name, so renaming a member of TSpecialBlock changes which picture is asked
        // for.
        return piece.special switch
        {
            TSpecialBlock.Normal or TSpecialBlock.ColorBubble => $"Item{color}",
            TSpecialBlock.EatLineDir0 => $"Line{color}_0",
            TSpecialBlock.EatLineDir1 => $"Line{color}_1",
            TSpecialBlock.XBomb or TSpecialBlock.Bomb or TSpecialBlock.FlyBomb or TSpecialBlock.Key => $"{piece.special}{color}",
            TSpecialBlock.TimeBomb => $"Timebomb{color}",
            TSpecialBlock.RandomBox => $"RandBox{color}",
            TSpecialBlock.RandomItemBox => $"ItemBox{color}",
            TSpecialBlock.FissionVirus => piece.specialHitCount == 0 ? "FissionVirus1" : "FissionVirus",
            TSpecialBlock.Syrup => $"Syrup_{piece.specialHitCount}",
            TSpecialBlock.Nut => piece.nutIndex == 1 ? "Item8" : "Item9",
            TSpecialBlock.Flame => "Stoneman",
            _ => $"{piece.special}",
        };
    }

    /// <summary>What is seen at its cell when it goes.</summary>
    public static string EffectOf(TSpecialBlock special) => special switch
    {
        TSpecialBlock.EatLineDir0 => CapsConfig.LineDir0BombEffect,
        TSpecialBlock.EatLineDir1 => CapsConfig.LineDir1BombEffect,
        TSpecialBlock.XBomb => CapsConfig.LineXBombEffect,
        TSpecialBlock.Bomb => CapsConfig.BombEffect,
        TSpecialBlock.Rainbow => CapsConfig.RainbowEatEffect,
        TSpecialBlock.Nut => "EatNutEffect",
        _ => CapsConfig.EatEffect,
    };

    /// <summary>How it moves meanwhile.</summary>
    public static string ClipOf(TSpecialBlock special) => special switch
    {
        TSpecialBlock.EatLineDir0 => CapsConfig.LineEatDir0Anim,
        TSpecialBlock.EatLineDir1 => CapsConfig.LineEatDir1Anim,
        TSpecialBlock.XBomb or TSpecialBlock.Bomb => CapsConfig.BombEatAnim,
        TSpecialBlock.Rainbow => CapsConfig.RainbowEatAnim,
        _ => CapsConfig.EatAnim,
    };

    /// <summary>
    /// The check comes before the lookup, as Colors has only the indexes 0 to 6.
    /// </summary>
    public static Rgba ColorOf(TBlockColor color) => GameUitil.IsPlainColor(color) ? Colors[(int)color] : Gold;
}
