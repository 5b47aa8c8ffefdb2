namespace Game.Board;

/// <summary>The fixed times of the special effects, in milliseconds.</summary>
public static class EffectTimes
{
    public const int EffectAllDirBigTime = 900;
    public const int Line_Bomb_EffectInterval = 50;
    public const int Line_Bomb_EffectStartDelay = 0;
    public const int BombEffectInterval = 100;
    public const int EatBombEffectStartDelay = 50;
    public const int EatBigBombEffectStartDelay = 50;
    public const int Rainbow_EffectStartDelay = 200;
    public const int Rainbow_EffectFlyDuration = 250;
    public const int Rainbow_Rainbow_StartDelay = 300;
    public const int Rainbow_Rainbow_EffectFlyDuration = 300;
    public const int Rainbow_Eat_Duration = 500;

    /// <summary>For each cell of distance when a rainbow or a flame empties the board.</summary>
    public const int RainbowEatPerCell = 50;
    public const int Flame_EffectStartDelay = 200;
    public const int Flame_EffectFlyDuration = 300;
    public const int Flame_Eat_Duration = 500;
    public const int Rainbow_Bomb_EffectAddItemInterval = 150;
    public const int FlyBombInterval = 300;

    /// <summary>A flying bomb shows what it carries before it leaves.</summary>
    public const int FlyBombCarryShow = 300;
    public const int RefillStagger = 210;
    public const int AutoMoveDuration = 400;
    public const int ShowNoPossibleExhangeTextTime = 1000;
    public const int BonusPhaseAnimTime = 300;
    public const int FireSpecialInterval = 300;
    public const int StepRewardInterval = 60;
}
