/*
 * Sends requests about accounts, records, bodies and server functions to a backend and checks what
 * comes back. The constructor is private, so only the nested classes can derive; each passes on
 * its server type and inherits all the tests. Every test starts connected, with ann logged in.
 * Answers arrive only as ticks pass: Ask and Succeed wait for theirs, while a test that starts a
 * request directly has to tick or let a later request do so.
 */
using System.Text.Json.Nodes;
using Game.Cloud;
using Game.OutOfReach;

namespace Game.Tests.CloudClient;

/// <summary>Each kind of request goes there and back, with both kinds of server.</summary>
public abstract class RequestTests : ConnectedClient
{
    private readonly CloudServerType _type;
    private readonly CloudGameUser _ann;

    private RequestTests(CloudServerType type)
    {
        Connect(new CloudOptions { ServerType = _type = type });
        _ann = LogIn("ann");
    }

    [Fact]
    public void AnAccountIsFoundAgainByNameAndByToken()
    {
        _ann.DisplayName = "User";
        _ann.Stars = [3, 2];
        // TotalStar becomes 5 only inside the callback, so the check further down shows that it
        // ran.
        _ann.Save(() => _ann.TotalStar = 5, () => Assert.Fail("not saved"));
        Tick(CloudTransport.AnswerTicks + 2);
        // The token has to be kept before the reconnect, because the login by token below relies
        // on what the new connection finds.
        Endpoint.KeepToken();
        Connect(new CloudOptions { ServerType = _type });
        CloudGameUser byToken = new(), byName = new() { Account = "ann", Passward = Endpoint.Password };

        Assert.Equal(CloudRequestState.Conflict, Ask<int>(byName.Register).Result);
        Assert.Same(byToken, Succeed<CloudUser>(ended => byToken.LoginWithToken(Endpoint.Token, ended)));
        Assert.Same(byName, Succeed<CloudUser>(byName.Login));

        Assert.Equal(5, _ann.TotalStar);
        Assert.NotNull(_ann.UserId);
        // The name was saved as "User" and comes back as "User10001", with the player's number
        // behind it.
        Assert.All([byToken, byName], user => Assert.Equal((_ann.UserId, 10001, "User10001", "ann", 2), (user.UserId, user.NumberId, user.DisplayName, user.Account, user.Stars[1])));
        // The second update shows that a record keeps up with its own changes. byName still holds
        // the state from before both, so its update is refused as outdated.
        Succeed<CloudUser>(byToken.Update);
        Succeed<CloudUser>(byToken.Update);
        Assert.Equal(CloudRequestState.Outdated, Ask<CloudUser>(byName.Update).State.ResponseCode);
    }

    [Fact]
    public void ARefusedLoginChangesNothing()
    {
        string token = Endpoint.Token;
        CloudUser guesser = new() { Account = "ann", Passward = "guess" }, thief = new();

        Assert.Equal(CloudRequestState.Refused, Ask<CloudUser>(guesser.Login).State.ResponseCode);
        // The made-up token is 64 characters long, so it is not turned down merely for being empty
        // or short.
        Assert.Equal(CloudRequestState.Refused, Ask<CloudUser>(ended => thief.LoginWithToken(new string('a', 64), ended)).State.ResponseCode);
        // Neither failure may replace the token in use or give the user object an id.
        Assert.Equal((token, null, null), (Endpoint.Token, guesser.UserId, thief.UserId));
    }

    [Fact]
    public void AnotherPlayerIsFoundByIdAndByNumber()
    {
        LogIn("bob");
        CloudGameUser byId = new(), byNumber = new();

        Succeed<CloudUser>(ended => byId.LoadById(_ann.UserId!, ended));
        Succeed<CloudUser>(ended => byNumber.LoadByNumber(_ann.NumberId, ended));

        // Other players see the id and the display name, but neither the account nor the password.
        Assert.All([byId, byNumber], user => Assert.Equal((_ann.UserId, "ann", null, null), (user.UserId, user.DisplayName, user.Account, user.Passward)));
        // An id is data, not part of the address: this one must not lead to the user who is logged
        // in.
        Assert.Equal(CloudRequestState.NotFound, Ask<CloudUser>(ended => byId.LoadById("../users/me", ended)).State.ResponseCode);
    }

    [Fact]
    public void AClearedAccountIsEmptyAndADeletedOneGone()
    {
        _ann.TotalStar = 9;
        Succeed<CloudUser>(_ann.Update);
        bool cleared = false;

        _ann.Clear(() => cleared = true, null);
        Tick(CloudTransport.AnswerTicks);
        // Refreshing proves that the account was emptied on the server and not just in this
        // object; the account name survives.
        Succeed<CloudUser>(_ann.Refresh);
        Assert.Equal((true, 0, "ann"), (cleared, _ann.TotalStar, _ann.Account));

        // No tick is needed here, since answers come in order and the refresh waits behind the
        // deletion. It is refused because the account behind the token is gone.
        _ann.Delete(null);
        Assert.Equal(CloudRequestState.Refused, Ask<CloudUser>(_ann.Refresh).State.ResponseCode);
    }

    [Fact]
    public void AnObjectIsStoredReplacedAndDeleted()
    {
        var bucket = new CloudBucket("StageComment");
        CloudObject comment = bucket.CreateNewObj();
        comment["Text"] = "first";
        comment.Save();
        // The text changes while the first save is still under way, and the answer must not
        // overwrite it. After that answer the second save replaces the record instead of adding
        // another, so the query finds a single one.
        comment["Text"] = "it's \"better\" now; 好";
        Tick(CloudTransport.AnswerTicks);
        Succeed<CloudObject>(comment.Save);

        CloudObject found = Assert.Single(Succeed<List<CloudObject>>(ended => bucket.Query(null, ended)));
        Assert.Equal((comment.Id, _ann.UserId, "it's \"better\" now; 好"), (found.Id, found.Owner, found.Get<string>("Text")));

        Succeed<CloudObject>(found.Delete);
        // found and comment are two objects for one record, so deleting through one leaves the
        // other with nothing to refresh.
        Assert.Equal(CloudRequestState.NotFound, Ask<CloudObject>(comment.Refresh).State.ResponseCode);
    }

    [Fact]
    public void RecordsAreCountedSortedAndPaged()
    {
        CloudBucket bucket = _ann.CreateBucket("Notes");
        foreach (int rank in (int[])[3, 1, 4, 2, 0])
        {
            bucket.CreateNewObj().Save(new Note { Rank = rank }, null);
        }

        var query = new CloudQuery(CloudClause.GreaterThan("Rank", 0));
        Assert.Equal(4, Succeed<int>(ended => bucket.Count(query, ended)));
        query.SortByDesc("Rank");
        query.Limit = 2;
        // The ranks above 0 are 4, 3, 2, 1 in this order. The key starts at position 1, and with a
        // limit of 2 that gives 3 and 2.
        query.NextPaginationKey = "2/1";
        Assert.Equal([3, 2], Ranks(query));

        // This rank can't be read into a Note, so the typed query leaves the record out: five come
        // back, not six.
        bucket.CreateNewObj().Save(new { Rank = "high" }, null);
        Assert.Equal(5, Ranks(null).Count());
        Succeed<CloudBucket>(bucket.Delete);
        // A deleted bucket can still be asked and is simply empty.
        Assert.Empty(Ranks(null));

        IEnumerable<int> Ranks(CloudQuery? asked) =>
            Succeed<List<Note>>(ended => bucket.Query<Note>(asked, (notes, _, state) => ended(notes, state))).Select(note => note.Rank);
    }

    [Fact]
    public void ABodyComesBackAndIsPublished()
    {
        CloudObject head = Succeed<CloudObject>(new CloudFileBucket("HeadBucket").CreateNewObj().Save);
        string address = "";

        Succeed<CloudObject>(ended => head.Body.UploadTextBody("no picture", ended));
        // The address is filled in by the callback, which runs while the download below waits for
        // its own, later answer.
        head.Body.Publish(published => address = published);

        Assert.Equal("no picture", Succeed<string>(ended => head.Body.DownLoadText((_, text, state) => ended(text, state))));
        Assert.Equal("no picture"u8.ToArray(), Succeed<byte[]>(ended => CloudTransport.Fetch(address.Replace("https", "http"), ended)));
        // The body is text, so reading it as a picture has to fail rather than give a broken one.
        Assert.False(Ask<object?>(ended => head.Body.DownLoadImg((_, picture, state) => ended(picture, state))).State.ResponseSuccess);
        // Fetch must not read from the disk, whatever address it is handed.
        Assert.False(Ask<byte[]>(ended => CloudTransport.Fetch($"file://{Folder}/save.db", ended)).State.ResponseSuccess);
    }

    [Fact]
    public void AFunctionThatFailsHasAnEmptyReply()
    {
        (JsonObject reply, CloudRequestState state) = Ask<JsonObject>(ended => new CloudServerCodeEntry().Execute("nothing", [], ended));

        // The reply is an empty object and not null, so a caller can look for keys without
        // checking the state first.
        Assert.Equal((0, false), (reply.Count, state.ResponseSuccess));
        Assert.NotEmpty(state.Message);
    }

    [Fact]
    public void FilesStayWithTheEndpointWhileNoFileServerIsKnown()
    {
        // A failed request logs no error here. An answer that names no file server logs exactly
        // one, and file buckets go on using the endpoint's own parameters.
        CloudOrders.Order(CloudAnswer.Fail);
        CloudFileBucket.LoadFileServerInfo();
        Tick(CloudTransport.AnswerTicks);
        Assert.Empty(Errors);

        CloudFileBucket.LoadFileServerInfo();
        Tick(CloudTransport.AnswerTicks);
        Assert.Contains("you didn't config file server!", Assert.Single(Errors));
        Assert.Equal(HeadParameters.Snapshot(), new CloudFileBucket("HeadBucket").HeadPars);
    }

    [Fact]
    public void TheWarningOfAFailedRequestNamesItWithoutItsSecrets()
    {
        CloudOrders.Order(CloudAnswer.Fail);
        CloudInitializing.Log(Ask<CloudUser>(_ann.Login).State);

        string warning = Assert.Single(Logged(Foundation.LogLevel.Warning));
        Assert.Contains("/login", warning);
        Assert.DoesNotContain(Endpoint.Password, warning);
    }

    public sealed class WithKii() : RequestTests(CloudServerType.Kii);

    public sealed class WithNorvanta() : RequestTests(CloudServerType.Norvanta);

    /// <summary>
    /// Serves in both directions: its property becomes a key of the saved record and is filled
    /// again by the typed query.
    /// </summary>
    private sealed class Note
    {
        public int Rank { get; set; }
    }
}
