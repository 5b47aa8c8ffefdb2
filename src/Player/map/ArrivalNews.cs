namespace Game.Map;

/// <summary>What the player finds where the head arrives, and sees once. The numbers stand in saves.</summary>
[Flags]
public enum ArrivalNews
{
    None = 0,

    /// <summary>The dog explains something that begins here.</summary>
    Lesson = 1,

    /// <summary>A board beside the road has paid.</summary>
    Board = 2,

    Challenge = 4,
    Riddle = 8,

    /// <summary>The question for stars.</summary>
    Rating = 16,
}
