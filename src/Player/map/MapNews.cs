namespace Game.Map;

/// <summary>What the map has for the player to see once, mostly where the head arrives. The numbers stand in saves.</summary>
[Flags]
public enum MapNews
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

    /// <summary>The gate in the way can be opened for the stars that are there.</summary>
    Gate = 32,

    /// <summary>The winning streak has a new level.</summary>
    Streak = 64,

    /// <summary>A piggy bank that is bought is full.</summary>
    FullPiggy = 128,

    /// <summary>The dog has yet to explain the riddles: another lesson took the arrival at which they came.</summary>
    RiddleLesson = 256,

    /// <summary>A hard stage has paid.</summary>
    HardStage = 512,

    /// <summary>Every stage is won.</summary>
    Summit = 1024,

    /// <summary>Stays news when the head goes on.</summary>
    Lasting = Board | Gate | Streak | FullPiggy | RiddleLesson | HardStage | Summit,
}
