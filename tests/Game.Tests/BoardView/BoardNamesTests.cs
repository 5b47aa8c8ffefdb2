/*
 * Pins the names that BoardNames gives for a kind of piece and for the layer left around one, as
 * plain lookups that need no board, so a renamed picture, sound, clip or effect shows up here
 * first.
 */
using Game.Board;
using Game.BoardView;

namespace Game.Tests.BoardView;

public sealed class BoardNamesTests
{
    /// <summary>
    /// Max and -1 stand for kinds without an entry and pin the fallback: no picture, "Eat",
    /// "EatAnim" and no effect. A null clip differs from that fallback, since RandomBox and
    /// FissionVirus have no clip to play.
    /// </summary>
    [Theory]
    [InlineData(TSpecialBlock.Normal, "Item1", "Eat", "EatAnim", "EatEffect")]
    [InlineData(TSpecialBlock.ColorBubble, "ColorBubble1", "Eat", "EatAnim", "EatEffect")]
    [InlineData(TSpecialBlock.EatLineDir1, "Line1_1", "CreateBombLineX", "EatAnim", "EatEffect")]
    [InlineData(TSpecialBlock.XBomb, "XBomb1", "CreateBombLineX", "EatAnim", "EatEffect")]
    [InlineData(TSpecialBlock.FlyBomb, "FlyBomb1", "CreateBomb", "EatAnim", "LineEatEffect")]
    [InlineData(TSpecialBlock.RandomBox, "RandBox1", "Eat", null, "EatEffect")]
    [InlineData(TSpecialBlock.FissionVirus, "FissionVirus", "EatHex", null, "WenXiangEatEffect")]
    [InlineData(TSpecialBlock.Syrup, "Syrup1", "Jelly", "EatAnim", "MilkPotbrokenEffect")]
    [InlineData(TSpecialBlock.Key, "Key1", "Eat", "EatAnim", "")]
    [InlineData(TSpecialBlock.Flame, "Stoneman", "Eat", "EatAnim", "")]
    [InlineData(TSpecialBlock.Max, "", "Eat", "EatAnim", "")]
    [InlineData((TSpecialBlock)(-1), "", "Eat", "EatAnim", "")]
    public void AKindHasItsPictureSoundClipAndEffect(TSpecialBlock kind, string picture, string sound, string? clip, string effect) => Assert.Equal(
        (picture, sound, clip, effect),
        (BoardNames.GetSpecialImgStr(kind), BoardNames.GetEatAudioStr(kind), BoardNames.GetEatAnimStr(kind), BoardNames.GetEatEffectStr(kind)));

    /// <summary>
    /// The special wins over the layer: Jelly with Bomb gives "Bomb1". With Normal the layer
    /// decides, and two flags together, Jelly and Stone, give an empty name.
    /// </summary>
    [Theory]
    [InlineData(GridFlag.Chocolate, TSpecialBlock.Normal, "SelfGrowBlock")]
    [InlineData(GridFlag.Jelly | GridFlag.Stone, TSpecialBlock.Normal, "")]
    [InlineData(GridFlag.Jelly, TSpecialBlock.Bomb, "Bomb1")]
    public void WhatIsLeftAroundAPieceIsItsSpecialOrElseOneLayer(GridFlag layer, TSpecialBlock special, string picture) =>
        Assert.Equal(picture, BoardNames.GetImgByDelyGen(layer, special));
}
