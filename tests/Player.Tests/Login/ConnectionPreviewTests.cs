using Game.App;
using Game.Cloud;
using Game.Social;

namespace Player.Tests.Login;

/// <summary>What is said of a connection before it is made, and what then comes of it.</summary>
public sealed class ConnectionPreviewTests : LoginTest
{
    [Theory]
    [InlineData("MARIGOLD", "Robin", null)]
    [InlineData("Robin", "MARIGOLD", "Marigold")]
    public void OnlyTheAnswerForTheNameAsItStandsCounts(string older, string typed, string? found)
    {
        ConnectElsewhere("Marigold");
        int before = CloudTransport.Instance!.Sent;
        CloudOrders.Order(CloudAnswer.Late, "users/find");
        ConnectionPreview preview = Look(older);
        Play(1);
        for (int letters = 1; letters <= typed.Length; letters++)
        {
            preview.Look($"social-{typed[..letters]}", typed[..letters]);
            Play(0.1);
        }

        Assert.Equal((false, null), (preview.IsOver, preview.Target));
        PlayUntil(() => preview.IsOver);
        Assert.Equal((found, 2), (preview.Target!.Value.Name, CloudTransport.Instance.Sent - before));
        Assert.Equal((found ?? typed, $"social-{found ?? typed}"), (preview.Name, preview.Id));
    }

    [Theory]
    [InlineData(CloudAnswer.Fail)]
    [InlineData(CloudAnswer.Silent)]
    public void WithoutAnAnswerNothingIsSaidAndTheNameStaysAsItWasTyped(CloudAnswer trouble)
    {
        ConnectElsewhere("Marigold");
        CloudOrders.Order(trouble, "users/find");
        ConnectionPreview preview = Look("marigold");
        PlayUntil(() => preview.IsOver);
        Assert.Equal((null, "marigold", "social-marigold"), (preview.Target, preview.Name, preview.Id));
    }

    [Fact]
    public void JustTheCoinsThatAreAnnouncedArePaid()
    {
        Prepare("", won: 8);
        LogIn();
        Assert.Equal(new ConnectionTarget(null, 1, 0, false), Announced("Kim"));
        GlobalVars.GiveFacebookGold = ConnectionGold.FromTitle;
        Assert.Equal(ConnectionGold.FromTitle, Announced("Kim").Gold);

        // The account gets its name, but the player doesn't hear of it.
        CloudOrders.Order(CloudAnswer.Lost, "users/me");
        Connect("Kim");
        Assert.Equal(0, Coins);
        Assert.Equal(new ConnectionTarget("Kim", 9, ConnectionGold.FromTitle, false), Announced("Kim"));
        Connect("Kim");
        Assert.Equal(ConnectionGold.FromTitle, Coins);

        Prepare("elsewhere", won: 0, device: "another-device");
        LogIn();
        GlobalVars.GiveFacebookGold = ConnectionGold.FromTitle;
        Assert.Equal(new ConnectionTarget("Kim", 9, 0, false), Announced("kim"));
        Connect("Kim");
        Assert.Equal(0, Coins);
    }

    [Fact]
    public void OnlyAGuestWhoChangesToAnotherAccountLeavesFriendsBehind()
    {
        ConnectElsewhere("Marigold");
        Assert.False(Announced("Marigold").LeavesFriends);
        Befriend();
        Assert.True(Announced("Marigold").LeavesFriends);
        Assert.False(Announced("Robin").LeavesFriends);

        Connect("Robin");
        Befriend();
        Assert.False(Announced("Marigold").LeavesFriends);
        Assert.False(Announced("Robin").LeavesFriends);

        static void Befriend() => Login.CurrentUser.Friends.Add(Login.CurrentUser.CreatePublicData<CloudFriendData>());
    }

    private static ConnectionPreview Look(string name)
    {
        var preview = new ConnectionPreview();
        preview.Look($"social-{name}", name);
        return preview;
    }

    private ConnectionTarget Announced(string name)
    {
        ConnectionPreview preview = Look(name);
        PlayUntil(() => preview.IsOver);
        return preview.Target!.Value;
    }

    /// <summary>Then a guest begins here.</summary>
    private void ConnectElsewhere(string player)
    {
        Prepare("elsewhere", won: 27, device: "another-device");
        LogIn();
        Connect(player);
        Prepare("", won: 2);
        LogIn();
    }
}
