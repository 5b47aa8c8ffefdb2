/*
 * Checks that the save survives restarts, locks, damage, lost files and kills, and that the player
 * is told when something went wrong. DB is the static store the game uses: values set in it reach
 * save.db through EndTick, Close or a new Open. SaveDatabase and SaveRescue work below it on the
 * file itself, and a copy beside the save fills in for lost entries. The tests change the files
 * between Close and Open, then compare the values and the notice, which TryTakeNotice hands out
 * once.
 */
using Foundation;
using Game.Config;
using Microsoft.Data.Sqlite;
using Tools.Soak;

namespace Game.Tests.Config;

public sealed class SaveTests : TestGame
{
    private string SaveFile => Path.Combine(Folder, "save.db");

    /// <summary>
    /// The spare that DB keeps beside the save. Tests delete or replace it to show where a value
    /// came from.
    /// </summary>
    private string Copy => SaveFile + "-copy";

    [Fact]
    public void EveryKindComesBack()
    {
        DB.Open(Folder);
        DB.SetInt("int", -5);
        DB.SetFloat("float", 0.1f);
        DB.SetFloat("whole", 5);
        DB.SetString("text", "a|b\nc");
        DB.SetLong("long", long.MinValue);
        DB.SetDate("date", new DateTime(2026, 2, 28, 23, 59, 58));
        DB.SetIntArray("ints", [1, 2]);
        DB.SetFloatArray("floats", [0.5f, -1e-7f]);
        DB.SetBoolArray("bools", [true, false]);
        DB.SetInt("gone", 1);
        DB.EndTick();
        // Deleted after the last EndTick, so the second Open has to write this out before it reads
        // the file again.
        DB.DeleteKey("gone");
        DB.Open(Folder);

        Assert.Equal((-5, 0.1f, 5f, "a|b\nc", long.MinValue), (DB.GetInt("int"), DB.GetFloat("float"), DB.GetFloat("whole"), DB.GetString("text"), DB.GetLong("long")));
        Assert.Equal(new DateTime(2026, 2, 28, 23, 59, 58), DB.GetDate("date"));
        Assert.Equal([1, 2], DB.GetIntArray("ints"));
        Assert.Equal([0.5f, -1e-7f], DB.GetFloatArray("floats"));
        Assert.Equal([true, false], DB.GetBoolArray("bools"));
        // Text arrays are split at line breaks and number arrays at "|", so a "|" inside a text
        // does not divide it.
        Assert.Equal(["a|b", "c"], DB.GetStringArray("text"));
        Assert.False(DB.HasKey("gone"));
        Assert.False(DB.TryTakeNotice(out _));
    }

    [Fact]
    public void WhatIsMissingShortOrOfAnotherKindGivesADefault()
    {
        DB.SetIntArray("short", [1, 2]);
        DB.SetLong("text", 7);

        // An empty array is refused and the old value stays, as the next lines show.
        Assert.False(DB.SetIntArray("short", []));
        // An existing array that is too short is filled up with 0. The given default of 7 is used
        // only when the key is missing, and a length of -1 then gives a single element.
        Assert.Equal([1, 2, 0, 0], DB.GetIntArray("short", 7, 4));
        Assert.Equal([1, 2], DB.GetFloatArray("short", 7, 4));
        Assert.Equal([7, 7], DB.GetIntArray("missing", 7, 2));
        Assert.Equal([7], DB.GetIntArray("missing", 7, -1));
        // The entry holds a long, which does not count as an int even though 7 would fit, so the
        // caller's default comes back.
        Assert.Equal((0, 3), (DB.GetInt("text"), DB.GetInt("text", 3)));
        Assert.Equal((0, 3f, "x"), (DB.GetInt("missing"), DB.GetFloat("missing", 3), DB.GetString("missing", "x")));
    }

    [Fact]
    public void ABadElementCountsAsNothingAndTheTextIsKept()
    {
        DB.SetString("StageStars", "3|x|2");

        // Reading also repairs: the bad element becomes 0 in the stored text, and the text as it
        // was moves to a key with the time of the test clock.
        Assert.Equal([3, 0, 2], DB.GetIntArray("StageStars"));
        Assert.Equal("3|0|2", DB.GetString("StageStars"));
        Assert.True(DB.TryTakeNotice(out string notice));
        Assert.Equal("SaveDamaged", notice);
        Assert.False(DB.TryTakeNotice(out _));
        Assert.Equal("3|x|2", DB.GetString("StageStars damaged 2026-05-01 09:00:00"));
    }

    [Fact]
    public void ThePlayerIsToldOnceOfAValueThatNobodyWritesAnew()
    {
        DB.Open(Folder);
        DB.SetString("UsePush", "yes");

        DB.Open(Folder);
        Assert.Equal(1, DB.GetInt("UsePush", 1));
        Assert.True(DB.TryTakeNotice(out _));

        // Reading the setting after another start must not bring the notice back, so what has been
        // reported has to outlast the reopening.
        DB.Open(Folder);
        Assert.Equal(1, DB.GetInt("UsePush", 1));
        Assert.False(DB.TryTakeNotice(out _));
        Assert.Equal("yes", DB.GetString("UsePush damaged 2026-05-01 09:00:00"));
    }

    [Fact]
    public void ASecondCopyOfTheGameIsTurnedAway()
    {
        // Holds the file as a running game would. Open answers false while it is held and succeeds
        // once it has been disposed.
        using (new SaveDatabase(SaveFile, isNew: true))
        {
            Assert.False(DB.Open(Folder));
        }

        Assert.True(DB.Open(Folder));
    }

    /// <summary>Each would make the file, or mend it, and lay it over the other's.</summary>
    [Theory]
    [InlineData(null)]
    [InlineData("no database, and long enough to be taken for a damaged one")]
    public async Task OfTwoStartsInOneInstantOneHasTheSaveAndTheOtherIsTurnedAway(string? content)
    {
        // Eight pairs race at once, each in a folder of its own, because one pair alone might miss
        // the bad timing.
        string[] results = await Task.WhenAll(Enumerable.Range(0, 8).Select(async round =>
        {
            string path = Path.Combine(Directory.CreateDirectory(Path.Combine(Folder, $"{round}")).FullName, "save.db");
            if (content is not null)
            {
                File.WriteAllText(path, content);
            }

            using var together = new Barrier(2);
            // Both starts block at the barrier, so each gets its own thread. On pool threads the
            // pairs could wait for partners that have no thread to run on.
            string[] starts = await Task.WhenAll(Enumerable.Range(0, 2).Select(_ => Task.Factory.StartNew(() => Start(path, together), TaskCreationOptions.LongRunning)));
            // Sorted, because it does not matter which of the two wins.
            return string.Join(", ", starts.Order());
        }));
        Assert.All(results, result => Assert.Equal("has it, turned away", result));

        static string Start(string path, Barrier together)
        {
            together.SignalAndWait();
            string result = "has it";
            SaveDatabase? database = null;
            try
            {
                database = SaveRescue.Open(path, out _);
            }
            catch (Exception exception)
            {
                // Only a busy database counts as being turned away. Another error puts its message
                // into the result and fails the comparison.
                result = exception is SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_BUSY } ? "turned away" : exception.Message;
            }

            // The winner keeps the save open until the other has tried as well. If it closed
            // earlier, the second could open the file afterwards and both would have it. This
            // stands outside the try so that a failed start arrives here too and its partner is
            // not left waiting.
            together.SignalAndWait();
            database?.Dispose();
            return result;
        }
    }

    [Fact]
    public void WhereNothingCanBeWrittenTheGameSaysSoAndIsPlayed()
    {
        // A file stands where a parent folder would be needed, so the save folder cannot be
        // created. Open still returns true and the values live in memory.
        File.WriteAllText(Path.Combine(Folder, "file"), "");

        Assert.True(DB.Open(Path.Combine(Folder, "file", "folder")));
        DB.SetInt("Coins", 5);
        DB.EndTick();

        Assert.Equal(5, DB.GetInt("Coins"));
        Assert.True(DB.TryTakeNotice(out string notice));
        Assert.Equal("SaveReadOnly", notice);
    }

    [Fact]
    public async Task ASaveThatIsLockedForAMomentIsAwaited()
    {
        DB.Open(Folder);
        DB.SetInt("Coins", 5);
        DB.Close();
        FileStream scanner = File.Open(SaveFile, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        // The lock is released while Open is already trying. IsKept then shows that it waited for
        // the real save and did not go on from the copy, which could also hold 5.
        Task moment = Later.Do(200, scanner.Dispose);
        Assert.True(DB.Open(Folder));
        await moment;
        Assert.Equal((5, true), (DB.GetInt("Coins"), DB.IsKept));
    }

    /// <summary>The copy can be a minute old, so nothing of that run may get into the save.</summary>
    [Fact]
    public void WhoCannotOpenTheSaveGoesOnFromItsCopyAndLosesNothingOfIt()
    {
        DB.Open(Folder);
        DB.SetInt("Coins", 5);
        DB.Close();
        // The copy says 4 and the save 5, so the number read tells which of them was used.
        SaveRescue.KeepCopy(SaveFile, new() { ["Coins"] = 4 });
        using (File.Open(SaveFile, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Assert.True(DB.Open(Folder));
            Assert.True(DB.TryTakeNotice(out string notice));
            Assert.Equal((4, "SaveReadOnly"), (DB.GetInt("Coins"), notice));
            // Goes no further than this run: the next Open finds 5 in the save, and no notice.
            DB.SetInt("Coins", 6);
            DB.Close();
        }

        DB.Open(Folder);
        Assert.Equal((5, false), (DB.GetInt("Coins"), DB.HasNotice));
    }

    [Fact]
    public void AGameThatCannotHaveTheFoldersLockSavesAllTheSame()
    {
        using FileStream other = File.Open(Path.Combine(Folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        Assert.True(DB.Open(Folder));
        Assert.Equal((true, false), (DB.IsKept, DB.HasNotice));
    }

    [Fact]
    public async Task ANewSaveThatIsLockedForAMomentIsMadeAllTheSame()
    {
        // A folder under the name that a new save is first written to blocks its creation until
        // the folder is deleted.
        DirectoryInfo obstacle = Directory.CreateDirectory(SaveFile + "-new");
        Task moment = Later.Do(200, obstacle.Delete);
        Assert.True(DB.Open(Folder));
        await moment;
        Assert.True(DB.IsKept);
    }

    [Fact]
    public void ASaveThatCanOnlyBeReadIsRead()
    {
        DB.Open(Folder);
        DB.SetInt("Coins", 5);
        DB.Close();

        // Goes past DB and takes the entries straight from the file, where whole numbers come out
        // as long.
        Assert.Equal(5L, SaveRescue.Read(SaveFile, out _)["Coins"]);
    }

    /// <summary>What the file is, how its table is laid out, and the table's first page.</summary>
    [Theory]
    [InlineData(4, 1)]
    [InlineData(7, 1)]
    [InlineData(22, 1)]
    [InlineData(0, 4096)]
    [InlineData(4096, 4096)]
    public void WhereOnlyTheWayToTheEntriesIsLostTheyAreAllBack(int offset, int length)
    {
        DB.Open(Folder);
        // 400 entries need more than one page of 4096 bytes, so clearing the second page destroys
        // the way to the entries and not the entries.
        Array.ForEach([.. Enumerable.Range(0, 400)], i => DB.SetString($"key {i}", $"value {i}"));
        DB.Close();
        // Without the copy, what comes back can only have been read from the damaged file.
        File.Delete(Copy);
        Damage(offset, length);
        DB.Open(Folder);

        Assert.All(Enumerable.Range(0, 400), i => Assert.Equal($"value {i}", DB.GetString($"key {i}")));
    }

    [Fact]
    public void TheCopyStandsInForWhatIsLostAndForNothingElse()
    {
        string earlier = Path.Combine(Folder, "earlier");
        Play(scores: "5|0", stage: 2, coins: 10);
        // Keeps the copy of the first run, with stage 2 and 10 coins. OpenAfter puts it back each
        // time, so values from the copy differ from those of the save, which has stage 3 and 20
        // coins.
        File.Copy(Copy, earlier);
        Play(scores: "5|5", stage: 3, coins: 20);
        // Losing the first page leaves the entries readable, so the newer values win. An emptied
        // or deleted file has nothing to offer, and the older ones return with a notice of their
        // own.
        Assert.Equal((3, 20, "SaveReplaced"), OpenAfter(() => Damage(0, 4096)));
        Assert.Equal((2, 10, "SaveFromCopy"), OpenAfter(() => File.WriteAllText(SaveFile, "")));
        Assert.Equal((2, 10, "SaveMissing"), OpenAfter(() => File.Delete(SaveFile)));

        // The scores can be read, and tell that the stage of the copy is won.
        Play(scores: "5|5", stage: 3, coins: 20);
        // This save lacks both coins and stage. The coins are filled in from the copy, but its
        // stage 2 would contradict the scores, so the stage is left out and reads as 0.
        Dictionary<string, object?> rest = new() { ["StageScores"] = "5|5" };
        Assert.Equal((0, 10, "SaveReplaced"), OpenAfter(() =>
        {
            SaveRescue.Create(SaveFile, rest);
            Damage(8192, 1);
        }));

        void Play(string scores, int stage, int coins)
        {
            DB.Open(Folder);
            DB.SetString("StageScores", scores);
            DB.SetInt("StageAvailableCount", stage);
            DB.SetInt("Coins", coins);
            DB.Close();
        }

        (int Stage, int Coins, string Notice) OpenAfter(Action damage)
        {
            // Has to come before Open, because the Close of the run before has written a newer
            // copy.
            File.Copy(earlier, Copy, overwrite: true);
            damage();
            DB.Open(Folder);
            Assert.True(DB.TryTakeNotice(out string notice));
            var found = (DB.GetInt("StageAvailableCount"), DB.GetInt("Coins"), notice);
            DB.Close();
            return found;
        }
    }

    /// <summary>Nothing else is wrong with the file: it says what it is, and all its pages are in order.</summary>
    [Fact]
    public void ATextWithAHoleComesFromTheCopyAndWithoutOneIsKeptAsFarAsItGoes()
    {
        DB.Open(Folder);
        // The text is almost 14,000 characters long and so spreads over several pages. The hole
        // lies in the middle of it, starting at 1500.
        DB.SetString("Pets", string.Join(',', Enumerable.Range(1, 3000)));
        DB.Close();
        byte[] save = File.ReadAllBytes(SaveFile);
        int hole = save.AsSpan().IndexOf("1500,"u8);
        Damage(hole, 512);
        DB.Open(Folder);
        Assert.EndsWith(",3000", DB.GetString("Pets"));

        DB.Close();
        // The Open above has mended the file, so the undamaged bytes are put back before the same
        // hole is made again, this time without a copy.
        File.WriteAllBytes(SaveFile, save);
        File.Delete(Copy);
        Damage(hole, 512);
        DB.Open(Folder);
        Assert.EndsWith(",1499,", DB.GetString("Pets"));
    }

    /// <summary>A kill leaves them, and they only fit the save that has gone.</summary>
    [Fact]
    public void SideFilesWithoutTheirSaveChangeNothing()
    {
        string side = SaveFile + "-wal";
        string kept = Path.Combine(Folder, "kept");
        DB.Open(Folder);
        DB.SetInt("Coins", 5);
        DB.EndTick();
        // Makes sure the tick is on disk before its log is copied. The kept log then holds 5
        // coins.
        Assert.True(DB.IsSaved(DB.Tick - 1));
        File.Copy(side, kept);
        DB.SetInt("Coins", 9);
        DB.Close();
        File.Delete(SaveFile);
        File.Copy(kept, side);
        DB.Open(Folder);
        // The copy gives 9. A 5 would mean that the old log had been applied to a save it does not
        // belong to.
        Assert.Equal(9, DB.GetInt("Coins"));

        DB.Close();
        File.Delete(SaveFile);
        File.Delete(Copy);
        File.Copy(kept, side);
        DB.Open(Folder);
        // With save and copy both gone this is a new game, so the leftover log brings neither
        // coins nor a notice.
        Assert.Equal((0, false), (DB.GetInt("Coins"), DB.HasNotice));
    }

    /// <summary>What a killed game had yet to merge into its own save lies there too, and would even fit a backup of the same player.</summary>
    [Fact]
    public void ASaveThatIsLaidInThePlaceOfAKilledGamesStaysWhatItIs()
    {
        string log = SaveFile + "-wal";
        SaveRescue.Create(SaveFile, new() { ["Coins"] = 5 });
        byte[] backup = WholeFile.Read(SaveFile);
        var game = new SaveDatabase(SaveFile);
        game.Write(new() { ["Coins"] = 6 });
        byte[] laterBackup = WholeFile.Read(SaveFile);
        game.Write(new() { ["Coins"] = 7 });
        game.Flush();
        game.Write(new() { ["Coins"] = 8 });
        // Save and log are read while the database is open, since SQLite merges the log and
        // removes it when the last connection closes.
        byte[] own = WholeFile.Read(SaveFile);
        byte[] left = WholeFile.Read(log);
        game.Dispose();

        // The same log lies beside all three saves. It belongs only to the last, which must come
        // to 8, while the two backups keep their 5 and 6.
        Assert.Equal((5, 6, 8), (CoinsIn(backup), CoinsIn(laterBackup), CoinsIn(own)));

        int CoinsIn(byte[] save)
        {
            DB.Close();
            File.WriteAllBytes(SaveFile, save);
            File.WriteAllBytes(log, left);
            DB.Open(Folder);
            // A notice turns the result into -1, so a right number that was reached by way of a
            // rescue does not pass.
            return DB.HasNotice ? -1 : DB.GetInt("Coins");
        }
    }

    [Fact]
    public void TheCopyHasAllOfALongRun()
    {
        DB.Open(Folder);
        DB.SetInt("Coins", 5);
        DB.EndTick();
        // The copy is made in the background during the run. Waiting for it first shows that the 9
        // set afterwards gets into a copy that already exists.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(Copy), TimeSpan.FromSeconds(30)));
        DB.SetInt("Coins", 9);
        DB.Close();
        File.WriteAllText(SaveFile, "");

        DB.Open(Folder);
        Assert.Equal(9, DB.GetInt("Coins"));
    }

    [Fact]
    public void AFolderThatIsDeletedDuringTheGameIsMadeAnew()
    {
        string folder = Path.Combine(Folder, "save");
        DB.Open(folder);
        DB.SetInt("Coins", 5);
        DB.EndTick();
        if (OperatingSystem.IsWindows())
        {
            // There nobody can delete what the game has open.
            return;
        }

        Directory.Delete(folder, recursive: true);
        DB.SetInt("PetPoint", 7);
        DB.EndTick();
        DB.SetInt("PetPoint", 8);
        DB.EndTick();
        DB.EndTick();
        Assert.True(DB.TryTakeNotice(out string notice));
        Assert.Equal("SaveFailing", notice);

        DB.Open(folder);
        // The 5 coins were set before the folder vanished, so the new save must receive all
        // entries and not just those changed since.
        Assert.Equal((5, 8), (DB.GetInt("Coins"), DB.GetInt("PetPoint")));
        Assert.False(DB.TryTakeNotice(out _));
    }

    [Fact]
    public void KilledAtAnyMomentItHoldsWholeTicks() => SaveSoak.Kill(Folder, times: 4, seed: 1);

    [Fact]
    public void DamageCostsNoMoreThanWhatIsDamaged()
    {
        var damage = new SaveDamage(Folder);

        damage.ChangeValues(every: 4);
        damage.BreakFile(step: 5000);
    }

    /// <summary>
    /// Overwrites part of the closed save with zeros and keeps its length. The range must lie
    /// inside the file, or AsSpan throws.
    /// </summary>
    private void Damage(int offset, int length)
    {
        byte[] file = File.ReadAllBytes(SaveFile);
        file.AsSpan(offset, length).Clear();
        File.WriteAllBytes(SaveFile, file);
    }
}
