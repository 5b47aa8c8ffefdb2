namespace Game.Cloud;

/// <summary>What a login has brought, or the start of a game without a cloud.</summary>
public enum LoginNews
{
    /// <summary>The first attempt of a start, or of a new day in an open game.</summary>
    Begun,

    /// <summary>The profile has been set back, to a backup or to a new player's.</summary>
    ProgressReplaced,

    /// <summary>What asks the account can be seen.</summary>
    AccountKnown,

    /// <summary>How far the friends have come, a moment after the login.</summary>
    FriendsKnown,

    /// <summary>The list of gift offers, for who has paid before.</summary>
    GiftsKnown,

    /// <summary>For who has never paid: the sign-in, or else the wheel.</summary>
    DayBegun,

    /// <summary>The last challenge's reward, or today's challenge.</summary>
    ChallengeOpen,

    /// <summary>What the operators have to say.</summary>
    NoticesKnown,
}
