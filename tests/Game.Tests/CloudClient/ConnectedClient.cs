using Game.Cloud;
using Game.Config;

namespace Game.Tests.CloudClient;

/// <summary>The client and a real backend, without the rest of the game.</summary>
public abstract class ConnectedClient : TestGame
{
    protected static CloudTransport Transport => CloudTransport.Instance!;

    protected static CloudInitializing Endpoint => CloudInitializing.Instance!;

    public override void Dispose()
    {
        Disconnect();
        base.Dispose();
    }

    protected static void Tick(int ticks = 1)
    {
        for (int i = 0; i < ticks; i++)
        {
            Transport.Update();
            OnceSaved.Update();
            DB.EndTick();
        }
    }

    /// <summary>Makes a request and waits for its end.</summary>
    protected static (T Result, CloudRequestState State) Ask<T>(Action<Action<T, CloudRequestState>> request)
    {
        List<(T, CloudRequestState)> ends = [];
        request((result, state) => ends.Add((result, state)));
        Tick(CloudTransport.AnswerTicks);
        return Assert.Single(ends);
    }

    protected static T Succeed<T>(Action<Action<T, CloudRequestState>> request)
    {
        (T result, CloudRequestState state) = Ask(request);
        Assert.True(state.ResponseSuccess, state.ToString());
        return result;
    }

    protected static CloudGameUser LogIn(string name)
    {
        var user = new CloudGameUser { Account = name, Passward = Endpoint.Password, DisplayName = name };
        Ask<int>(user.Register);
        Succeed<CloudUser>(user.Login);
        return user;
    }

    /// <summary>As at a start of the game, with the save that the last one left.</summary>
    protected void Connect(CloudOptions? options = null)
    {
        Disconnect();
        DB.Open(Folder);
        CloudConnection.Open(options ?? new CloudOptions(), static _ => null);
    }

    private static void Disconnect() => Only.ClearAll();
}
