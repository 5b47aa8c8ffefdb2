namespace Engine.Text;

/// <summary>What may happen to a line behind a letter.</summary>
internal enum LetterEnd : byte
{
    /// <summary>The next letter belongs to this one.</summary>
    Joined,

    /// <summary>The line goes on, unless a single word is wider than all the room.</summary>
    Inside,

    /// <summary>The line may end here.</summary>
    Break,

    /// <summary>The line may end here, and the letter, a blank, then takes no room.</summary>
    Blank,

    /// <summary>The line ends here.</summary>
    Line,
}
