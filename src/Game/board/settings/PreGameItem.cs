namespace Game.Board;

/// <summary>A booster that is used up as the stage opens.</summary>
public enum PreGameItem
{
    PlusStep,
    AddEatColor,
    AddBomb,
    ExtraScore,
}
