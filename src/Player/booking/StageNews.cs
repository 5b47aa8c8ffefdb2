namespace Game.Booking;

/// <summary>What has become of the current stage.</summary>
public enum StageNews
{
    /// <summary>It is one of the map's, and its progress, stars and score are kept.</summary>
    Won,

    /// <summary>Won or lost, its lesson has been given.</summary>
    Over,
}
