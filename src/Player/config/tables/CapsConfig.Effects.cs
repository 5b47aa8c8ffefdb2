namespace Game.Config;

/// <summary>The names of the effects that the board plays.</summary>
public sealed partial class CapsConfig
{
    public const string EatEffect = "EatEffect";
    public const string BombEatEffect = "LineEatEffect";
    public const string RainbowEatEffect = "RainbowEatEffect";
    public const string WenXingEatEffect = "WenXiangEatEffect";
    public const string AddSpecialEffect = "AddSpecialEffect";
    public const string ResortOutEffect = "ResortOut";
    public const string BombEffect = "BombEffect";
    public const string PlaneBomb = "PlaneBomb";
    public const string LineDir0BombEffect = "Dir0Effect";
    public const string LineDir1BombEffect = "Dir1Effect";
    public const string LineXBombEffect = "XBombEffect";
    public const string SquareBombEffect = "SquareBombEffect";

    public const string EatAnim = "EatAnim";
    public const string LineEatDir0Anim = "LineEatDir0Anim";
    public const string LineEatDir1Anim = "LineEatDir1Anim";
    public const string BombEatAnim = "BombEatAnim";
    public const string RainbowEatAnim = "RainbowEatAnim";

    /// <summary>Seconds in which the flash of a cell fades.</summary>
    public const float GridFlashTime = 1;
}
