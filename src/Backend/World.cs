/*
 * Gathers for one request the tables, which share one database, with the operator's data, the
 * scores, the moment and the dialect. AccountOf turns an id into a number and back, and looks it
 * up only if both spellings agree.
 */
namespace Backend;

/// <summary>All that one request is answered from.</summary>
internal sealed class World(Database database, OperatorData operators, StarScores stars, Moment now, Dialect dialect)
{
    public AccountTable Accounts { get; } = new(database);

    public ObjectTable Objects { get; } = new(database);

    public Facts Facts { get; } = new(database);

    public MadeUpPlayers MadeUp { get; } = new(operators.PlayerNames, stars, dialect);

    public OperatorData Operators => operators;

    public StarScores Stars => stars;

    public Moment Now => now;

    public Dialect Dialect => dialect;

    /// <summary>The real player with this id.</summary>
    public Account? AccountOf(string? userId) =>
        Dialect.NumberOf(userId) is { } number && dialect.IdOf(number) == userId ? Accounts.Find(number) : null;
}
