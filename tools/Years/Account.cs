namespace Tools.Years;

/// <summary>What an account in the cloud ought to know of its player, whichever machines have told it.</summary>
internal sealed class Account
{
    /// <summary>The last upload that was answered. No login may bring less.</summary>
    private long[] _told = [];

    /// <summary>The furthest that the player has ever come. No login may bring more.</summary>
    private long[] _most = new long[Standing.Count];

    private string[] _gifts = [];

    /// <summary>Holds from the moment that the upload was answered.</summary>
    public Action Tell(Books books)
    {
        long[] standing = Standing.Now;
        string[] gifts = books.GiftsOfAccount();
        return () =>
        {
            _told = standing;
            _gifts = gifts;
        };
    }

    public void See(long[] standing) => _most = [.. _most.Zip(standing, Math.Max)];

    /// <summary>A login has just brought all of it to a machine.</summary>
    /// <param name="books">Of that machine, from before.</param>
    /// <returns>What the player would complain of; none when all agrees.</returns>
    public string? FindFault(Books books)
    {
        books.LearnGifts(_gifts);
        return Standing.FindLoss(_told, onlyShared: true) is { } missing ? $"the account has more than this machine: {missing}"
            : books.Seen is { } brought && Standing.FindSurplus([.. _most.Zip(brought, static (account, machine) => account + machine)]) is { } surplus ? $"somebody else's progress has come along: {surplus}"
            : null;
    }
}
