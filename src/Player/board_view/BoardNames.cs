using Game.Board;
using Game.Config;
using Game.Events;

namespace Game.BoardView;

/// <summary>The picture, sound, clip and effect that stand for a kind of piece, layer or goal. Empty where there is none.</summary>
public static class BoardNames
{
    /// <summary>The colour that lies under snow: in the Christmas weeks, the first that is collected.</summary>
    public static TBlockColor FestiveColor =>
        FestivalManager.Instance is { IsChristmasActive: true } && CollectionManager.Instance?.CollectColor is [var first, ..] ? first : TBlockColor.None;

    public static string GetSpecialImgStr(TSpecialBlock special) => special switch
    {
        < 0 or >= TSpecialBlock.Max => "",
        TSpecialBlock.ColorBubble => "ColorBubble1",
        TSpecialBlock.Syrup => "Syrup1",
        _ => new PieceFace(special, TBlockColor.Purple, Number: 1).Picture,
    };

    public static string GetGridImgStr(GridFlag flag) => flag switch
    {
        GridFlag.Jelly or GridFlag.JellyDouble or GridFlag.Stone or GridFlag.Stone2 or GridFlag.Chocolate => CellLayers.Of(flag).Picture,
        _ => "",
    };

    /// <summary>What a piece leaves around it: a special, or else a layer.</summary>
    public static string GetImgByDelyGen(GridFlag genFlag, TSpecialBlock genSpecial) =>
        genSpecial == TSpecialBlock.Normal ? GetGridImgStr(genFlag) : GetSpecialImgStr(genSpecial);

    public static string GetEatAudioStr(TSpecialBlock special) => special switch
    {
        TSpecialBlock.EatLineDir0 or TSpecialBlock.EatLineDir1 or TSpecialBlock.XBomb => "CreateBombLineX",
        TSpecialBlock.Bomb or TSpecialBlock.FlyBomb => "CreateBomb",
        TSpecialBlock.Rainbow => "CreateRainbow",
        TSpecialBlock.Bee or TSpecialBlock.Syrup => "Jelly",
        _ when special == TSpecialBlock.WenXiang || GameUitil.IsVirus(special) => "EatHex",
        _ => "Eat",
    };

    /// <summary>None for what changes in place.</summary>
    public static string? GetEatAnimStr(TSpecialBlock special) =>
        special is TSpecialBlock.RandomBox or TSpecialBlock.Virus or TSpecialBlock.FissionVirus ? null : "EatAnim";

    public static string GetEatEffectStr(TSpecialBlock special) => special switch
    {
        < 0 or TSpecialBlock.Key or >= TSpecialBlock.Flame => "",
        TSpecialBlock.Bomb or TSpecialBlock.FlyBomb => CapsConfig.BombEatEffect,
        TSpecialBlock.Rainbow => CapsConfig.RainbowEatEffect,
        TSpecialBlock.Bee or TSpecialBlock.Syrup => CustomConfig.BeeEatEffect,
        TSpecialBlock.Nut => "EatNutEffect",
        _ when special == TSpecialBlock.WenXiang || GameUitil.IsVirus(special) => CapsConfig.WenXingEatEffect,
        _ => CapsConfig.EatEffect,
    };

    /// <param name="showJelly">Jelly stays jelly, although the stage's bees make it honey.</param>
    public static string CollectColorToIcon(TBlockColor kind, bool showJelly, ReadOnlyStage? stage) => kind switch
    {
        _ when GameUitil.IsPlainColor(kind) => $"Item{(int)kind}{(kind == FestiveColor ? "_christmas" : "")}",
        TBlockColor.Nut1 => "Item8Inbottle",
        TBlockColor.Nut2 => "Item9Inbottle",
        TBlockColor.Jelly when showJelly || stage is not { MinBeeCount: > 0 } => "IceBlock_Icon",
        TBlockColor.Jelly or TBlockColor.Bee => "milkBlock_Icon",
        TBlockColor.BigGrid1 or TBlockColor.BigGrid2 => $"BigGridCard{kind - TBlockColor.BigGrid1}",
        TBlockColor.ColorBomb => "Rainbow",
        TBlockColor.RandomBox => "RandBoxIcon",
        TBlockColor.Syrup => "Syrup1",
        TBlockColor.Flame => "StonemanCollect",
        TBlockColor.WenXiang or TBlockColor.Bomb or TBlockColor.LineBomb or TBlockColor.XBomb or TBlockColor.Virus or TBlockColor.SuperVirus
            or TBlockColor.ColorBubble or TBlockColor.FlyBomb => kind.ToString(),
        _ => CellLayers.All.FirstOrDefault(layer => layer.Goal == kind)?.GoalPicture ?? "",
    };

    /// <summary>What a goal is shown by, also one of the few that have no icon, or only a tile of the floor.</summary>
    public static string PictureOfGoal(TBlockColor kind, ReadOnlyStage? stage) => kind switch
    {
        TBlockColor.Bomb_Bomb => "Ex_BombToBomb",
        TBlockColor.ColorBomb_ColorBomb => "Ex_ColorToColor",
        TBlockColor.BigGrid3 => "BigGridCard2",
        TBlockColor.Syrup => "Syrup_Icon",
        _ => CollectColorToIcon(kind, showJelly: false, stage),
    };
}
