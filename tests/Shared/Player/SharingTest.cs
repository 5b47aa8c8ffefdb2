using Game.App;
using Game.Cloud;
using Game.Config;

namespace Tests.Shared;

/// <summary>
/// Several players on one backend, who take turns, and further accounts that only send requests. Each project of tests says
/// whether a player has a game around them.
/// </summary>
public abstract partial class SharingTest
{
    private int _strangers;

    public static TheoryData<CloudServerType> Servers => [CloudServerType.Norvanta, CloudServerType.Kii];

    /// <summary>Both kinds of server, and both ways in which a request doesn't get there.</summary>
    public static TheoryData<CloudServerType, CloudAnswer> Troubles => new()
    {
        { CloudServerType.Norvanta, CloudAnswer.Fail },
        { CloudServerType.Kii, CloudAnswer.Silent },
    };

    /// <summary>Also one that gets there, and is sent again since nobody has heard of it.</summary>
    public static TheoryData<CloudServerType, CloudAnswer> TroublesAndLosses => new()
    {
        { CloudServerType.Norvanta, CloudAnswer.Fail },
        { CloudServerType.Kii, CloudAnswer.Silent },
        { CloudServerType.Norvanta, CloudAnswer.Lost },
    };

    protected static CloudStore Store => CloudStore.Instance!;

    protected static CloudGameUser Me => Store.CurrentUser;

    protected static DateTime Now => GlobalVars.ServerTime.ToMongoDate();

    /// <summary>Has that player come and waits for the login. A new one has won so many stages, each with two stars.</summary>
    protected CloudGameUser LogIn(string name, int finished = 1)
    {
        SwitchTo(name);
        if (!DB.HasKey("DisplayName"))
        {
            DB.SetString("DisplayName", name);
            SavedProgress.Write(finished);
            DB.SetIntArray("StageScores", [.. Enumerable.Range(1, finished).Select(stage => stage * 1000)]);
        }

        Start();
        PlayUntilLogin();
        Arrive();
        PlayUntilAnswered();
        return Me;
    }

    /// <summary>An account without a game of its own.</summary>
    protected CloudGameUser Stranger()
    {
        string name = $"Stranger{++_strangers}";
        var stranger = new CloudGameUser { Account = name, Passward = CloudInitializing.Instance!.Password, DisplayName = name, HeadUrl = "2", AvailabeStage = _strangers };
        As(stranger, () => stranger.Register((_, _) => stranger.Login((_, state) => Assert.True(state.ResponseSuccess))));
        return stranger;
    }

    /// <summary>The requests go out with that account's token.</summary>
    protected void As(CloudGameUser other, Action requests)
    {
        CloudInitializing.Instance!.Token = other.Token;
        requests();
        PlayUntilAnswered();
        CloudInitializing.Instance.Token = Me.Token;
    }

    /// <summary>Has them send it to the player, who then loads the inbox.</summary>
    protected void Receive(CloudGameUser from, KiiMsgType type, int count = 1, string data = "")
    {
        for (int i = 0; i < count; i++)
        {
            As(from, () => Store.UploadGameMessage(from, Me.UserId!, type, senddata: data));
        }

        Reload();
    }

    protected void Reload() => Assert.True(Succeeds((ok, failed) => Store.RefreshPublicData(Me, ok, failed)));

    /// <summary>Plays a call to its end, which must be one callback.</summary>
    protected bool Succeeds(Action<Action, Action> call)
    {
        List<bool> ends = [];
        call(() => ends.Add(true), () => ends.Add(false));
        PlayUntil(() => ends.Count > 0);
        Play(0.04);
        PlayUntilAnswered();
        return Assert.Single(ends);
    }

    /// <summary>What a call hands to its callback.</summary>
    protected T Answer<T>(Action<Action<T>, Action> call)
    {
        T answer = default!;
        Assert.True(Succeeds((ok, failed) => call(
            given =>
            {
                answer = given;
                ok();
            },
            failed)));
        return answer;
    }

    /// <summary>Spoils the call's first request, on the next try its second, and so on until it succeeds.</summary>
    /// <returns>How many tries have failed.</returns>
    protected int FailuresBeforeSuccess(CloudAnswer trouble, Action<Action, Action> call, Action? afterFailure = null)
    {
        for (int failures = 0; failures < 10; failures++)
        {
            Spoil(failures, trouble);
            bool succeeded = Succeeds((ok, failed) => call(
                () =>
                {
                    Only<CloudOrders>.Clear();
                    ok();
                },
                failed));
            if (succeeded)
            {
                return failures;
            }

            afterFailure?.Invoke();
        }

        throw new InvalidOperationException("It never succeeds.");
    }

    protected static void Spoil(int after, CloudAnswer trouble)
    {
        for (int i = 0; i < after; i++)
        {
            CloudOrders.Order(CloudAnswer.Ok);
        }

        CloudOrders.Order(trouble);
    }

    /// <summary>What a bucket really holds.</summary>
    protected List<CloudObject> Stored(string bucket, params CloudClause[] clauses) =>
        Answer<List<CloudObject>>((found, failed) => new CloudBucket(bucket).Query(new CloudQuery(CloudClause.And(clauses)), found, failed));

    private protected List<CloudObject> Stored(CloudGameUser owner, ShareDataType type) =>
        Stored("GameUserShareData", CloudClause.Equals("_owner", owner.UserId), CloudClause.Equals("DataType", (int)type));

    protected void Put(CloudBucket bucket, string json)
    {
        CloudObject one = bucket.CreateNewObj();
        one.LoadFromJson(CloudJson.Parse(json)!);
        one.Save();
    }
}
