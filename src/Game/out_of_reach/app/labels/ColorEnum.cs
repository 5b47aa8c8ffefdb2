namespace Game.OutOfReach;

/// <summary>What a label is for, by which editions colour it.</summary>
public enum ColorEnum
{
    BaseColor,
    MainBtn,
    BoardText,
    BoardText2,
}
