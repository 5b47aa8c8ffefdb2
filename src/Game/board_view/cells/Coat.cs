namespace Game.BoardView;

/// <summary>What the jelly of a stage is made of. The rules are the same for all.</summary>
public enum Coat
{
    Jelly,
    Honey,
    Syrup,
}
