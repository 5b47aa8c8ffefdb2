using System.Net;
using Foundation;
using Microsoft.Data.Sqlite;

namespace Backend;

/// <summary>
/// The cloud inside the program. It answers at once, on the caller's thread, and never throws. Each request is
/// one transaction, so several programs can share a folder and a kill leaves nothing half done.
/// </summary>
public sealed class LocalBackend : IDisposable
{
    public const string FileName = "cloud.db";

    private readonly Lock _oneAtATime = new();
    private readonly string _folder;
    private readonly Clock _clock;
    private readonly StarScores _stars;
    private readonly Lazy<OperatorData> _operators;
    private Database? _database;
    private bool _isOff;

    /// <summary>Costs next to nothing: all but the settings waits for the first request.</summary>
    public LocalBackend(string folder, OperatorFolders operators, Clock clock, StarScores stars)
    {
        _folder = folder;
        _clock = clock;
        _stars = stars;
        _operators = new(() => new OperatorData(new OperatorFiles(folder, operators)));
        BackendSettings? kept = BackendSettings.Open(folder, clock);
        Settings = kept ?? BackendSettings.ByChance();
        _isOff = kept is null;
    }

    public BackendSettings Settings { get; }

    /// <summary>Whether the player only holds scores, and so takes no message and no like.</summary>
    public static bool IsMadeUp(string? userId) => Dialect.NumberOf(userId) is >= 1 and <= MadeUpPlayers.Most;

    public CloudResponse Answer(CloudRequest request) => Serve(database =>
    {
        var call = new Call(request, Settings.AppKey);
        return new Router(new World(database, _operators.Value, _stars, Moment.Of(_clock), call.Dialect)).Answer(call);
    });

    /// <summary>What stands at a published address, with its content type. Any other address is not found.</summary>
    public CloudResponse Resolve(string address) => Serve(database =>
        Reply.With(PublishedAddress.Resolve(address, new ObjectTable(database), _operators.Value.Files) ?? throw Refusal.NotFound()));

    public void Dispose()
    {
        lock (_oneAtATime)
        {
            _isOff = true;
            Close();
        }
    }

    private CloudResponse Serve(Func<Database, CloudResponse> work)
    {
        lock (_oneAtATime)
        {
            try
            {
                _database ??= _isOff ? throw Refusal.Unavailable() : Database.Open(Path.Combine(_folder, FileName), Settings.AppKey, _clock);
                return _database.InTransaction(work);
            }
            catch (Refusal refusal)
            {
                return Reply.With(refusal);
            }
            catch (Exception exception) when (exception is SqliteException or IOException or UnauthorizedAccessException)
            {
                // The next request opens the file again, which finds any damage.
                Close();
                Log.Warning("The backend's file can't be used", ("reason", exception.Message));
                return Reply.With(Refusal.Unavailable());
            }
            catch (Exception exception)
            {
                Log.Error("The backend failed", exception);
                return Reply.With(new Refusal(HttpStatusCode.InternalServerError, "The backend failed"));
            }
        }
    }

    private void Close()
    {
        _database?.Dispose();
        _database = null;
    }
}
