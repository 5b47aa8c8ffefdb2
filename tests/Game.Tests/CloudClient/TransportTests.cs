/*
 * Checks when the transport between game and backend delivers answers, and what it does when they
 * are late, lost or never come. CloudOrders decides how coming requests are answered, and Query
 * notes each end in _ends, so a test ticks and compares that list. Most tests use the connection
 * of the base class; those that must block the backend or make it throw open their own. Two switch
 * to the system clock, because there the game may not stand still for the backend.
 */
using System.Diagnostics;
using Backend;
using Foundation;
using Game.App;
using Game.Cloud;
using Microsoft.Data.Sqlite;

namespace Game.Tests.CloudClient;

public sealed class TransportTests : ConnectedClient
{
    private readonly List<string> _ends = [];

    [Fact]
    public void AnswersComeInOrderAFewTicksLater()
    {
        Connect();
        LogIn("ann");
        // The second argument picks the request this order applies to, so "First" is answered as
        // usual.
        CloudOrders.Order(CloudAnswer.Fail, "Second");
        Query("First");
        Query("Second");
        Tick();
        Query("Third");

        // One tick has already passed, so this ends one short of the full delay. The next tick
        // brings both answers at once, and the third, asked a tick later, comes a tick later.
        Tick(CloudTransport.AnswerTicks - 2);
        Assert.Empty(_ends);
        Tick();
        Assert.Equal(["First True", "Second False"], _ends);
        Tick();
        Assert.Equal(["First True", "Second False", "Third True"], _ends);
    }

    [Fact]
    public void ASilentRequestHoldsUpNoOtherAndFailsOnceAfterTenSeconds()
    {
        Connect();
        LogIn("ann");
        // Each order is used up by one matching request, in turn: Same1 is answered, Same2 gets
        // silence, and Same3 finds no order left.
        CloudOrders.Order(CloudAnswer.Ok, "Same");
        CloudOrders.Order(CloudAnswer.Silent, "Same");
        Query("Same1");
        Query("Same2");
        Query("Same3");

        // One tick before the limit the silent request is still open. On the next it fails,
        // exactly once, and leaves nothing pending.
        Tick(Ticks.FromSeconds(10) - 1);
        Assert.Equal(["Same1 True", "Same3 True"], _ends);
        Tick();
        Assert.Equal(["Same1 True", "Same3 True", "Same2 False"], _ends);
        Assert.Equal(0, Transport.Pending);
    }

    [Fact]
    public void ARequestWhoseAnswerGetsLostWasCarriedOut()
    {
        Connect();
        LogIn("ann");
        // Without a name the order hits the next request, here the save and not the query after
        // it.
        CloudOrders.Order(CloudAnswer.Lost);
        bool? succeeded = null;
        new CloudBucket("StageComment").CreateNewObj().Save((_, state) => succeeded = state.ResponseSuccess);
        Query("Next");

        Tick(CloudTransport.AnswerTicks);
        // Until the time is up the caller knows nothing, and then it hears of a failure although
        // the record exists. Repeating such a request blindly could therefore store it twice.
        Assert.Null(succeeded);
        Assert.Equal(["Next True"], _ends);
        Tick(CloudTransport.TimeOutTicks);
        Assert.False(succeeded);
        Assert.Single(Ask<List<CloudObject>>(ended => new CloudBucket("StageComment").Query(null, ended)).Result);
    }

    [Fact]
    public void ALateAnswerStillComesFirst()
    {
        Connect();
        LogIn("ann");
        CloudOrders.Order(CloudAnswer.Late);
        Query("First");
        Tick();
        Query("Second");

        // One tick has passed, so this stops one short of five seconds. Unlike a silent request, a
        // late one holds back the answers behind it, so both arrive together.
        Tick(Ticks.FromSeconds(5) - 2);
        Assert.Empty(_ends);
        Tick();
        Assert.Equal(["First True", "Second True"], _ends);
    }

    [Fact]
    public void APlayersTickNeverWaitsForASlowBackend()
    {
        GameClock.Current = new SystemClock();
        BackendThread backend = OpenBackend();
        _ = new CloudTransport(backend);
        _ = new CloudInitializing { ServerType = CloudServerType.Norvanta };
        using var gate = new ManualResetEventSlim();
        // Occupies the backend's thread until the gate opens, for 20 seconds at most, so the query
        // waits behind it.
        backend.Ask(_ => CloudTransport.Failure(gate.Wait(TimeSpan.FromSeconds(20)) ? 400 : 500, ""));
        Query("Slow");

        Tick(CloudTransport.TimeOutTicks - 1);
        Assert.Empty(_ends);
        Tick();
        Assert.Equal(["Slow False"], _ends);

        gate.Set();
        // The backend takes its work in turn, so once this is answered it has dealt with "Slow"
        // too. That answer comes after the time-out and must not call back a second time.
        Assert.True(SpinWait.SpinUntil(() => backend.Ask(_ => CloudTransport.Failure(400, "")).Result.Status == 400, 5000));
        Tick(CloudTransport.AnswerTicks);
        Assert.Single(_ends);
    }

    [Fact]
    public void LeavingIsNotHeldUpByAnotherProgramThatHoldsTheFile()
    {
        Connect();
        LogIn("ann");
        // The account is made under the test's clock first; only then does a new connection run on
        // real time, as it does for a player.
        GameClock.Current = new SystemClock();
        Connect();
        using var other = new SqliteConnection($"Data Source={Path.Combine(CloudFolder, LocalBackend.FileName)};Pooling=False");
        other.Open();
        using SqliteTransaction held = other.BeginTransaction();
        // Three waiting requests must not add up their waits for the locked file: leaving may take
        // 4 seconds in all.
        Array.ForEach(["First", "Second", "Third"], Query);

        long start = Stopwatch.GetTimestamp();
        Transport.Dispose();
        Assert.InRange(Stopwatch.GetElapsedTime(start).TotalSeconds, 0, 4);
    }

    [Fact]
    public void ABackendThatThrowsOrACallbackThatDoesCostsNoOtherAnswer()
    {
        BackendThread backend = OpenBackend();
        _ = new CloudTransport(backend);
        _ = new CloudInitializing { ServerType = CloudServerType.Norvanta };
        // One error comes from the backend and one from a callback, and each is logged. What
        // counts for "Second" is that it ends at all.
        backend.Ask(_ => throw new InvalidOperationException("inside"));
        new CloudBucket("First").Query(null, (_, _) => throw new InvalidOperationException("after"));
        Query("Second");

        Tick(CloudTransport.AnswerTicks);

        Assert.Equal(["Second False"], _ends);
        Assert.Equal(2, Errors.Count());
    }

    [Fact]
    public void TheBackendSeesTheTimeOfAsking()
    {
        Connect();
        LogIn("ann");
        DateTime asked = Clock.Utc;
        CloudObject comment = new CloudBucket("StageComment").CreateNewObj();
        comment.Save();
        // The calendar moves on after the asking but before the answer, so a backend that looked
        // at the clock late would store the wrong day.
        Clock.MoveCalendar(TimeSpan.FromDays(1));

        Tick(CloudTransport.AnswerTicks);

        Assert.Equal(asked, comment.CreateTime);
    }

    [Fact]
    public void WithoutACloudEverythingFailsSoonAndNoFolderIsMade()
    {
        Connect(CloudOptions.None);

        (List<CloudObject> found, CloudRequestState state) = Ask<List<CloudObject>>(ended => new CloudBucket("Any").Query(null, ended));

        // The failure comes with an empty list instead of null, and being offline leaves no folder
        // behind.
        Assert.Equal((0, false, true, false), (found.Count, state.ResponseSuccess, Endpoint.IsOffLine, Directory.Exists(CloudFolder)));
    }

    [Theory]
    [InlineData(CloudServerType.Kii, "CN", true)]
    [InlineData(CloudServerType.Kii, "us_second", false)]
    [InlineData(CloudServerType.Norvanta, "us_second", true)]
    [InlineData(CloudServerType.Norvanta, "moon", false)]
    public void ASiteWithoutAServerReachesNone(CloudServerType type, string site, bool reaches)
    {
        _ = new CloudTransport(OpenBackend());
        _ = new CloudInitializing { ServerType = type, Site = site };

        // An empty user can't count on being registered, but even a refusal proves that a server
        // was reached; only NoAnswer means there was none.
        Assert.Equal(reaches, Ask<int>(new CloudUser().Register).Result != CloudRequestState.NoAnswer);
    }

    [Theory]
    [InlineData(9)]
    [InlineData(-11)]
    public void TheServersDayIsThePlayers(int zone)
    {
        // The clock is set so that it is 0:05 on 2 May for the player. At +9 that is 15:05 on 1
        // May in UTC, so reading the UTC day would be one day off.
        GameClock.Current = new ScriptedClock(new DateTime(2026, 5, 2, 0, 5, 0).AddHours(-zone), TimeSpan.FromHours(zone));

        Assert.All([GlobalVars.ServerTime, new CloudUser().ServerTime], time => Assert.Equal(new DateTime(2026, 5, 2, 0, 5, 0), time));
    }

    /// <summary>
    /// Gives a test the backend thread itself, so that it can queue work of its own ahead of the
    /// transport's requests.
    /// </summary>
    private BackendThread OpenBackend() => new(clock => new LocalBackend(
        CloudFolder, new OperatorFolders(Repository.PathOf("content/Cloud"), Repository.PathOf("content/Config")), clock, StarScores.None));

    private void Query(string bucket) => new CloudBucket(bucket).Query(null, (_, state) => _ends.Add($"{bucket} {state.ResponseSuccess}"));
}
