namespace Game.Cloud;

/// <summary>The one rule by which a player gets onto a board, a stage's or the week's.</summary>
internal static class BoardPlaces
{
    /// <summary>The player's own entry, else a new one while there is room, else the last if the score beats it.</summary>
    /// <returns>None for a score that isn't good enough.</returns>
    public static T? Take<T>(List<T> bestFirst, int places, int score, Func<T> create)
        where T : class, IBoardEntry
    {
        if (bestFirst.Find(entry => entry.UserId == CloudGameUser.Current.UserId) is { } own)
        {
            return own;
        }

        if (bestFirst.Count < places)
        {
            bestFirst.Add(create());
            return bestFirst[^1];
        }

        return bestFirst[^1].Score < score ? bestFirst[^1] : null;
    }
}
