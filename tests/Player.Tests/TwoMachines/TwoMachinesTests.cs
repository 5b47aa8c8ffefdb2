/*
 * Lets two machines play under one account and checks that progress, once in the cloud, does not
 * fall. Each round one machine does a random deed; KeepBest notes the best it has reached, and
 * Account reads what the cloud now holds. Best turns both into the same flat table of numbers, so
 * they can be compared entry by entry. At the end both machines upload, and the account must equal
 * the best of the two.
 */
using System.Text.Json.Nodes;
using Game.Cloud;
using Microsoft.Data.Sqlite;

namespace Player.Tests.TwoMachines;

/// <summary>Two machines, one account, and both are open at the same time.</summary>
public sealed class TwoMachinesTests : IDisposable
{
    private readonly string _cloud = Directory.CreateTempSubdirectory("cloud").FullName;

    public void Dispose() => Directory.Delete(_cloud, recursive: true);

    [Fact]
    public void WhateverTheirOrderNothingThatWasWonFalls()
    {
        // The fixed seed makes a failing round come back in the next run.
        var chance = new Random(1);
        dynamic[] machines = [OtherMachine.Make<OneOfTwo>(_cloud, 21), OtherMachine.Make<OneOfTwo>(_cloud, 21)];
        Dictionary<string, int> won = [], stored = [];
        for (int round = 1; round <= 200; round++)
        {
            dynamic machine = machines[chance.Next(2)];
            // Deeds 0 to 7 are the cases of DoSomething; 8 and 9 both fall to its default, an
            // upload.
            int deed = chance.Next(10);
            machine.DoSomething(deed, chance.Next(1000));

            KeepBest(won, (string)machine.ToAccount());
            Dictionary<string, int> before = new(stored);
            stored = Best(Account());
            Assert.All(before, was => Assert.True(stored.GetValueOrDefault(was.Key) >= was.Value, $"Round {round}, deed {deed}: {was.Key} fell from {was.Value} to {stored.GetValueOrDefault(was.Key)}"));
        }

        Array.ForEach(machines, machine => Assert.Equal("done", (string)machine.Upload()));

        // Zeros are left out, so an entry that is missing on one side equals a zero on the other.
        Assert.Equal(won.Where(entry => entry.Value > 0).OrderBy(entry => entry.Key), Best(Account()).Where(entry => entry.Value > 0).OrderBy(entry => entry.Key));
        Array.ForEach(machines, machine => Assert.Equal("", (string)machine.FaultsSoFar));
        Array.ForEach(machines, machine => machine.Dispose());
    }

    /// <summary>All that only ever grows: a number, a place of a list, the level of a pet, the tier of an achievement.</summary>
    private static Dictionary<string, int> Best(string account)
    {
        JsonObject record = JsonNode.Parse(account)!.AsObject();
        var best = new Dictionary<string, int>();
        foreach (SyncedField field in SyncedFields.All.Where(field => field.UploadMode == CloudSyncMode.UseBetter && field.GoesWith is null))
        {
            foreach ((int i, string number) in $"{record[field.CloudKey]}".Split(',', StringSplitOptions.RemoveEmptyEntries).Index())
            {
                // The text "5,3" gives place 0 the value 5 and place 1 the value 3. A missing key
                // reads as empty text and adds nothing.
                best[$"{field.CloudKey} {i}"] = int.Parse(number);
            }
        }

        foreach (string[] pet in $"{record["Pets"]}".Split(',', StringSplitOptions.RemoveEmptyEntries).Chunk(2))
        {
            best[$"pet {pet[0]}"] = int.Parse(pet[1]);
        }

        foreach (string[] feat in $"{record["Archivements"]}".Split('/', StringSplitOptions.RemoveEmptyEntries).Select(entry => entry.Split(',')))
        {
            // The second field weighs three times the fourth: 2 and 1 give 7, 3 and 0 give 9. A
            // step up in the second thus counts as growth even if the fourth falls from 2 to 0.
            best[$"achievement {feat[0]}"] = (int.Parse(feat[1]) * 3) + int.Parse(feat[3]);
        }

        return best;
    }

    private static void KeepBest(Dictionary<string, int> best, string account)
    {
        foreach ((string key, int value) in Best(account))
        {
            best[key] = Math.Max(best.GetValueOrDefault(key), value);
        }
    }

    private string Account()
    {
        // Without pooling the connection lets go of the file when disposed; a file still open
        // could keep Dispose from deleting the folder.
        using var database = new SqliteConnection($"Data Source={Path.Combine(_cloud, "cloud.db")};Pooling=False");
        database.Open();
        using var command = new SqliteCommand("SELECT data FROM accounts", database);
        return (string)command.ExecuteScalar()!;
    }
}
