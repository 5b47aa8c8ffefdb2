/*
 * Plays whole starts of the game from scripts and looks at what they leave behind. Each Play uses
 * the same save folder, so a later start meets the save and the cloud of the earlier ones. Run
 * returns null when the script went through and otherwise a text with the failure. Between starts
 * a test may open the save itself, but closes it again before the next run.
 */
using System.Text;
using Backend;
using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Tests.CloudClient;

/// <summary>Several starts with one save, as scripts play them.</summary>
public sealed class WholeRunTests : ScriptedGame
{
    /// <summary>
    /// Lets the login and the cloud requests after it finish, so that the next start finds their
    /// results.
    /// </summary>
    private const string Settled = "until login\nwait 1\nuntil cloud\n";

    [Fact]
    public void TheOperatorsTakeAPlayerBackToAnOlderVersionsBackupOnce()
    {
        // That edition stands in for an older version: its number is lower.
        Play($"save StageAvailableCount 5\n{Settled}expect cloud.backups 1", SkinName.Velvetrune);
        // A day later a second backup joins the first instead of replacing it: the older edition's
        // holds stage 5, this one stage 9.
        Play($"save StageAvailableCount 9\nclock +1d\n{Settled}expect cloud.backups 2\nexpect profile.stage 9");

        Play($$"""
            cloud file RollBacks.json [{"ToVersion": 200000, "IsOpen": true}]
            until window UIMessageBox
            expect profile.stage 5
            until cloud
            """);

        // The operators' file is still there, but the player has been taken back already: no
        // message appears and stage 5 stays.
        Play($"{Settled}until gone UIMessageBox 0\nexpect profile.stage 5");
    }

    [Fact]
    public void NoSecretStandsInLogDumpSaveOrBackend()
    {
        // A failed login, a first and a repeated one each write a log and a dump into the folder
        // that is searched below.
        Play($"answer cloud fail login\nwait 2\ndump failed.json", log: "failed.log");
        Play($"{Settled}expect cloud.backups 1\ndump first.json", log: "first.log");
        Play($"{Settled}dump second.json", log: "second.log");
        DB.Open(Folder);
        // The backend's settings are where its secrets belong, in the second column of each line,
        // so this one file is left out of the search.
        string token = new SavedSecret("kiitoken").Value, settings = Path.Combine(CloudFolder, BackendSettings.FileName);
        DB.Close();
        string[] secrets = [token, .. File.ReadAllLines(settings).Select(line => line.Split('\t')[1])];

        // Makes sure that there are three real secrets: an empty one would be found in every file.
        Assert.Equal([true, true, true], secrets.Select(secret => secret.Length >= 8));
        foreach (string file in Directory.GetFiles(Folder, "*", SearchOption.AllDirectories).Except([settings]))
        {
            // Latin-1 turns each byte into one character, so databases can be searched like texts.
            string content = File.ReadAllText(file, Encoding.Latin1);
            Assert.False(secrets.Any(content.Contains), file);
        }
    }

    [Fact]
    public void ADamagedBackendIsMadeAnewAndFilledFromTheSave()
    {
        Play($"save StageAvailableCount 7\n{Settled}");
        File.WriteAllText(Assert.Single(Directory.GetFiles(CloudFolder, "*.db")), "This is no database, though it is long enough for one's head.");

        Play($"{Settled}expect cloud.state LoginSuccess");

        DB.Open(Folder);
        string device = GlobalVars.GetDeviceId();
        DB.Close();
        // A new save with the same device id knows nothing of stage 7 itself, so it can only come
        // from the backend that was filled again.
        Assert.Null(Run(new ScriptedRunOptions
        {
            Script = $"save AutoGenDevicesId {device}\n{Settled}expect profile.stage 7",
            Cloud = new CloudOptions { Folder = CloudFolder },
        }));
    }

    [Theory]
    [InlineData("cloud maybe", "there are 'cloud none'")]
    [InlineData("cloud file ../Notices.json []", "is not inside the backend's folder")]
    [InlineData("answer cloud never", "there are ok, fail, silent, lost, late")]
    public void AWrongLineFailsTheScript(string line, string failure) => Assert.Contains(failure, Run(new ScriptedRunOptions { Script = line }));

    /// <summary>
    /// Logs go into the save folder, where the search for secrets finds them too.
    /// </summary>
    private void Play(string script, SkinName? edition = null, string? log = null) => Assert.Null(Run(new ScriptedRunOptions
    {
        Script = script,
        SaveFolder = Folder,
        Edition = edition,
        LogFile = log is null ? null : Path.Combine(Folder, log),
    }));
}
