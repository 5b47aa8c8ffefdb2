using System.Collections.Immutable;

namespace Game.Board;

/// <summary>The fixed points of the score.</summary>
public static class ScorePoints
{
    public const int BonusPhaseStepReward = 1500;
    public const int BonusPhaseStepIncrease = 100;
    public const int FruitDropDown = 1000;
    public const int EatJelly = 200;
    public const int EatCagePoint = 400;
    public const int EatStonePoint = 400;
    public const int EatChocolate = 100;
    public const int EatWenXiang = 50;
    public const int EatBigGrid = 2000;
    public const int EatPiece = 50;

    /// <summary>On top for a piece that some goal asks for.</summary>
    public const int EatGoalPiece = 300;
    public const int Combination = 300;

    public const int MaxKQuanlity = 10;
    public const int MaxKCombo = 9;

    /// <summary>Factor by the size of a match, from three pieces on.</summary>
    public static readonly ImmutableArray<int> KQuanlityTable = [1, 2, 3, 3, 3, 3, 3, 3, 3, 3];

    /// <summary>Factor by the matches before it in the same move.</summary>
    public static readonly ImmutableArray<int> KComboTable = [0, 1, 2, 3, 4, 5, 6, 6, 6];
}
