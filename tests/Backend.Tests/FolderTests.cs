/*
 * Checks what the backend keeps in its folder and how it copes when that folder is damaged,
 * blocked, shared or restored from a backup. The cases work on the real files of a TestCloud: they
 * stop the backend, change or read a file, and let the next request open it again. Stopping comes
 * first wherever a file is overwritten, since a running backend still has it in use. The last case
 * checks which addresses lead to content and which are answered with 404.
 */
using System.Text;
using Foundation;

namespace Backend.Tests;

/// <summary>What lies in the backend's folder: secrets, damage, and company.</summary>
public sealed class FolderTests : IDisposable
{
    private readonly TestCloud _cloud = new();

    public void Dispose() => _cloud.Dispose();

    [Fact]
    public void SecretsAreMadeOnceAndStandOnlyInTheSettings()
    {
        TestPlayer ann = _cloud.Join("ann");
        BackendSettings settings = _cloud.Backend.Settings;
        // The password is sent along with a harmless field, so that finding Gold in the stored
        // file shows the record was written while the password was left out.
        ann.Ask("PUT users/me", $$"""{"password":"{{settings.Password}}","Gold":4}""");
        _cloud.Stop();

        // Latin1 turns each byte into one character, so a binary file can be searched as text
        // without decoding errors.
        string stored = Encoding.Latin1.GetString(File.ReadAllBytes(_cloud.PathOf(LocalBackend.FileName)));
        Assert.Contains("\"Gold\":4", stored);
        Assert.All([settings.Password, settings.AppKey, ann.Token!], secret => Assert.DoesNotContain(secret, stored));
        Assert.Matches("^[0-9]{8}$", settings.Password);
        Assert.True(ann.Token!.Length >= 60);
        if (!OperatingSystem.IsWindows())
        {
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(_cloud.PathOf(BackendSettings.FileName)));
        }

        // The token was issued before the stop, so this also shows that a login outlasts a
        // restart.
        Assert.Equal(4, (int)ann.Ask("GET users/me")["Gold"]!);
        Assert.Equal(settings.Password, _cloud.Backend.Settings.Password);
        using var other = new TestCloud();
        Assert.NotEqual(settings.AppKey, other.Backend.Settings.AppKey);
    }

    [Fact]
    public void AWrongKeyIsNotTakenForARefusedToken()
    {
        // The token is valid and only the app key is wrong. The answer must be 403, because 401 is
        // what a player gets whose token is no longer known.
        var heads = new Dictionary<string, string> { [_cloud.Heads.AppKey] = "guess", [_cloud.Heads.Token] = _cloud.Join("ann").Token! };
        Assert.Equal(403, _cloud.Backend.Answer(new CloudRequest("GET", "https://host.invalid/api/apps/game/users/me", heads, [])).Status);
    }

    [Theory]
    [InlineData(LocalBackend.FileName, 0, 100)]
    [InlineData(LocalBackend.FileName, 8192, 9000)]
    [InlineData(BackendSettings.FileName, 10, 20)]
    public void ADamagedFileIsSetAsideAndPlayersRegisterAgain(string file, int from, int count)
    {
        TestPlayer ann = _cloud.Join("ann");
        _cloud.Stop();
        byte[] bytes = File.ReadAllBytes(_cloud.PathOf(file));
        // Blanks replace a stretch of the file: its beginning, a stretch from byte 8192 on, or a
        // piece of the settings. Its length stays the same.
        bytes.AsSpan(from, count).Fill((byte)' ');
        File.WriteAllBytes(_cloud.PathOf(file), bytes);

        Assert.Equal(401, ann.Send("GET users/me").Status);
        ann.Join("ann").Ask("GET users/me");
        string aside = Assert.Single(Directory.GetFiles(_cloud.Folder, $"*-damaged-*{Path.GetExtension(file)}"));
        // The file set aside must hold the damaged bytes exactly, so nothing in it is lost to
        // whoever wants to rescue it.
        Assert.Equal(bytes, File.ReadAllBytes(aside));
    }

    /// <summary>What a killed program had yet to merge into its own file lies there too.</summary>
    [Fact]
    public void AFileThatIsLaidInThePlaceOfAKilledProgramsStaysWhatItIs()
    {
        string file = _cloud.PathOf(LocalBackend.FileName), log = file + "-wal";
        TestPlayer ann = _cloud.Join("ann");
        Put(gold: 5);
        _cloud.Stop();
        // Taken after a stop, the backup is complete by itself with Gold at 5.
        byte[] backup = File.ReadAllBytes(file);
        Put(gold: 6);
        Put(gold: 7);
        // The backend is still running here, so the file and its log are caught as a killed
        // program would leave them, with 6 and 7 written since the backup.
        byte[] own = WholeFile.Read(file);
        byte[] left = WholeFile.Read(log);

        // The same log is laid beside both files. Beside the backup it must be ignored, which
        // leaves 5; beside its own file it must be merged, which gives 7.
        Assert.Equal((5, 7), (GoldIn(backup), GoldIn(own)));

        void Put(int gold) => ann.Ask("PUT users/me", $$"""{"Gold":{{gold}}}""");

        int GoldIn(byte[] content)
        {
            _cloud.Stop();
            File.WriteAllBytes(file, content);
            File.WriteAllBytes(log, left);
            return (int)ann.Ask("GET users/me")["Gold"]!;
        }
    }

    [Theory]
    [InlineData(LocalBackend.FileName)]
    [InlineData(BackendSettings.FileName)]
    public void AFolderThatCannotBeUsedFailsEveryRequest(string file)
    {
        // A folder that bears the file's name cannot be opened as a file, whatever rights the user
        // has.
        Directory.CreateDirectory(_cloud.PathOf(file));
        Assert.Equal(503, _cloud.Stranger().Send("GET users/me").Status);
    }

    [Fact]
    public async Task NewSettingsThatAreLockedForAMomentAreMadeAllTheSame()
    {
        DirectoryInfo obstacle = Directory.CreateDirectory(_cloud.PathOf(BackendSettings.FileName));
        Task moment = Later.Do(200, obstacle.Delete);
        _cloud.Join("ann").Ask("GET users/me");
        // Awaiting the task brings out any error from removing the obstacle, which would otherwise
        // go unnoticed.
        await moment;
    }

    [Fact]
    public async Task TwoProgramsShareANewFolderAndLoseNothing()
    {
        const int Likes = 40;
        using var together = new Barrier(2);
        // Both players block at the barrier, so each gets a thread of its own instead of holding
        // one of the pool's.
        string[] ids = await Task.WhenAll(new[] { "ann", "bob" }.Select(name => Task.Factory.StartNew(() => Play(name), TaskCreationOptions.LongRunning)));

        Assert.Equal(["player10001", "player10002"], ids.Order());
        JsonNode likes = Assert.Single(_cloud.Join("cyd").Query("GameUserShareData"));
        // Likes are added up in one record, so 80 is reached only if neither program overwrites
        // what the other has just added.
        Assert.Equal(2 * Likes, (int)likes["Value1"]!);

        string Play(string name)
        {
            // The first meeting makes both open the new folder together. The second waits until
            // both have joined, so that the star becomes player10003, and the third until the star
            // exists to receive likes.
            Meet();
            using LocalBackend backend = _cloud.OpenAnother();
            var player = new TestPlayer(() => backend, _cloud.Heads).Join(name);
            Meet();
            if (name == "ann")
            {
                player.Ask("POST users", """{"loginName":"star","password":"1"}""");
            }

            Meet();
            for (int i = 0; i < Likes; i++)
            {
                player.Ask("POST buckets/GameUserShareData/objects", """{"DataType":6,"Value1":1,"_owner":"player10003"}""");
            }

            return player.Id;
        }

        // After 20 seconds the wait returns false and the case fails, so a player whose partner
        // broke off does not hang.
        void Meet() => Assert.True(together.SignalAndWait(TimeSpan.FromSeconds(20)));
    }

    [Fact]
    public void OnlyPublishedAddressesResolve()
    {
        TestPlayer ann = _cloud.Join("ann");
        string body = $"buckets/HeadBucket/objects/{ann.Ask("POST buckets/HeadBucket/objects", "{}")["_id"]}/body";
        ann.Ask($"PUT {body}", "a head");
        string address = (string)ann.Ask($"POST {body}/publish")["url"]!;
        _cloud.Put("Files/offer.png", "an offer");

        Assert.Contains("kii", address);
        Assert.All([address, address.Replace("https", "http")], form => Assert.Equal("a head"u8, _cloud.Backend.Resolve(form).Body));
        CloudResponse offer = _cloud.Backend.Resolve("files.cloud.invalid/offer.png");
        Assert.Equal(("an offer", "image/png"), (Encoding.UTF8.GetString(offer.Body), offer.Heads[HeadNames.ContentType]));
        // None of these may resolve: an altered address, another scheme, paths that climb out of
        // Files with either slash, a foreign host, a path on the disk, and nothing at all.
        string[] others =
        [
            address + "0", address.Replace("https", "file"), "https://files.cloud.invalid/../settings.txt", "https://files.cloud.invalid/..\\settings.txt",
            "https://files.cloud.invalid/..", "https://example.org/offer.png", $"file://{_cloud.PathOf("Files/offer.png")}", "",
        ];
        Assert.All(others, other => Assert.Equal(404, _cloud.Backend.Resolve(other).Status));
    }
}
