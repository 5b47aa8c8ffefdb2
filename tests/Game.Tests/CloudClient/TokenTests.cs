/*
 * Checks that the login token outlasts a restart and that secrets stay out of what is stored or
 * printed. Keep saves a token through one connection, and the next Connect stands for a new start
 * that has to read it back. The stored text can only be decrypted with a key file beside the save,
 * so the tests damage, remove or lock one of the two. A token that can't be read counts as none.
 */
using Backend;
using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Tests.CloudClient;

public sealed class TokenTests : ConnectedClient
{
    /// <summary>
    /// One repeated letter makes any readable remainder easy to search for, and the length sets it
    /// apart from the "short" token used below.
    /// </summary>
    private static readonly string Token = new('t', 60);

    private string KeyFile => Path.Combine(Folder, SavedSecret.KeyFile);

    [Fact]
    public void ATokenIsKeptEncryptedWithAKeyOnlyTheUserReads()
    {
        Keep(Token);
        Connect();
        // A token of this length has to survive the call; only a short one is put aside.
        Endpoint.PutOldTokenAside();

        Assert.Equal(Token, Endpoint.Token);
        // The decoded bytes are searched too, since Base64 alone would already hide the letters.
        Assert.DoesNotContain("tttt", DB.GetString("kiitoken") + System.Text.Encoding.ASCII.GetString(Convert.FromBase64String(DB.GetString("kiitoken"))));
        // Unix file modes can't be asked for on Windows, so the system is checked first.
        Assert.True(OperatingSystem.IsWindows() || File.GetUnixFileMode(KeyFile) == (UnixFileMode.UserRead | UnixFileMode.UserWrite));
    }

    [Theory]
    [InlineData("no key")]
    [InlineData("another key")]
    [InlineData("half a key")]
    [InlineData("in the clear")]
    [InlineData("no code")]
    public void OneThatDoesntDecryptIsNoneAndCanBeReplaced(string damage)
    {
        Keep(Token);
        // The keys are one of full length that doesn't fit and one of half the length. The other
        // cases damage the stored text: a token that was never encrypted, and one that isn't even
        // Base64.
        Action harm = damage switch
        {
            "no key" => () => File.Delete(KeyFile),
            "another key" => () => File.WriteAllBytes(KeyFile, new byte[32]),
            "half a key" => () => File.WriteAllBytes(KeyFile, new byte[16]),
            "in the clear" => () => DB.SetString("kiitoken", Token),
            _ => () => DB.SetString("kiitoken", "?!"),
        };
        harm();
        Connect();
        Assert.Equal("", Endpoint.Token);

        // Keeping a new token must also mend a missing or broken key file, or each later start
        // would lose the login again.
        Keep(Token);
        Connect();
        Assert.Equal(Token, Endpoint.Token);
    }

    /// <summary>The next login would keep another token in the place of theirs.</summary>
    [Theory]
    [InlineData(SavedSecret.KeyFile)]
    [InlineData("cloud/" + BackendSettings.FileName)]
    public async Task AKeyThatIsLockedForAMomentIsAwaited(string name)
    {
        Keep(Token);
        string key = Endpoint.AppKey;
        // Holds the file exclusively for 200 ms while Connect runs, so opening it fails at first.
        // Connect has to try again instead of taking the file for missing.
        FileStream scanner = File.Open(Path.Combine(Folder, name), FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        Task moment = Later.Do(200, scanner.Dispose);
        Connect();
        await moment;
        Assert.Equal((Token, key), (Endpoint.Token, Endpoint.AppKey));
    }

    [Theory]
    [InlineData(CloudServerType.Norvanta, "", "short")]
    [InlineData(CloudServerType.Kii, "short", "")]
    public void AShortOneIsPutAsideByOurOwnServer(CloudServerType type, string inUse, string aside)
    {
        Keep("short");
        Connect(new CloudOptions { ServerType = type });

        // Loading the player is the step that moves the token: with Norvanta from "kiitoken" to
        // "savedtoken", with Kii not at all.
        LocalData.LoadPlayer();

        Assert.Equal((inUse, inUse, aside), (Endpoint.Token, new SavedSecret("kiitoken").Value, new SavedSecret("savedtoken").Value));
    }

    [Fact]
    public void NothingThatIsPrintedOfARequestHoldsASecret()
    {
        Connect();
        var user = new CloudUser { Account = "ann", Passward = Endpoint.Password };
        CloudRequestState[] states = [Ask<int>(user.Register).State, Ask<CloudUser>(user.Login).State, Ask<CloudUser>(user.Update).State];

        string printed = $"{user.HeadPars} {user.ToJson()} {string.Join(' ', states.Select(state => $"{state} {state.RequestData} {state.DataText}"))}";

        // Finding the account name proves that the request's data really is in the text; without
        // that, the absence of secrets would show nothing.
        Assert.All(states, state => Assert.Contains("ann", state.RequestData));
        Assert.All([Endpoint.Password, Endpoint.AppKey, Endpoint.Token], secret => Assert.DoesNotContain(secret, printed));
    }

    [Fact]
    public void EachSaveHasADeviceIdOfItsOwn()
    {
        Connect();
        string first = GlobalVars.GetDeviceId();
        Connect();
        Assert.Equal(first, GlobalVars.GetDeviceId());

        // The id belongs to the save: connecting again keeps it, and opening another folder gives
        // a new one.
        DB.Open(Path.Combine(Folder, "other"));
        Assert.NotEqual(first, GlobalVars.GetDeviceId());
    }

    /// <summary>
    /// Leaves its own connection open with the token in memory, so a caller has to connect again to
    /// test what was stored.
    /// </summary>
    private void Keep(string token)
    {
        Connect();
        Endpoint.Token = token;
        Endpoint.KeepToken();
    }
}
