/*
 * Checks when OnceSaved lets an action run: after the save holds what was set before it, or, with
 * DoWithCopy, after the copy does too. A test sets values, hands over actions, ends the tick,
 * which sets off the writing, and calls Update, which runs what is due; the actions leave their
 * traces in _done. With the scripted clock the writing is done when EndTick returns, and with the
 * system clock the tests wait for it. DB, the managers and the clock are shared by all tests, so
 * they are reset around each one.
 */
using Foundation;
using Game.App;
using Game.Config;

namespace Player.Tests.Config;

public sealed class OnceSavedTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("saved").FullName;
    private readonly List<string> _done = [];

    public OnceSavedTests() => PlayerManagers.Forget();

    /// <summary>
    /// The database is closed before its folder is deleted, and the scripted clock comes back for
    /// whichever test runs next.
    /// </summary>
    public void Dispose()
    {
        DB.Close();
        PlayerManagers.Forget();
        GameClock.Current = new ScriptedClock();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>As it was killed at that moment, so is the copy. A player's game doesn't wait for the disk, and a scripted one does.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatLeavesTheGameFindsInTheSaveAllThatItRestsOn(bool isScripted)
    {
        GameClock.Current = isScripted ? new ScriptedClock() : new SystemClock();
        Assert.True(DB.Open(Path.Combine(_folder, "save")));
        DB.SetInt("Paid", 7);
        OnceSaved.Do(isSaved => _done.Add($"first {isSaved} {PaidInCopy()}"));
        // Must do nothing yet, as the tick has not ended and so the 7 is not in the save.
        OnceSaved.Update();
        // Set after the first action was handed over but within the same tick, so the first action
        // finds 8 in the save, not 7.
        DB.SetInt("Paid", 8);
        OnceSaved.Do(isSaved => _done.Add($"second {isSaved}"));
        Assert.Empty(_done);

        DB.EndTick();
        // The condition is tried at least once even with a timeout of 0. So with the scripted
        // clock both actions must be due at the first Update, while the system clock gets up to 30
        // seconds.
        Assert.True(SpinWait.SpinUntil(
            () =>
            {
                OnceSaved.Update();
                return _done.Count == 2;
            },
            TimeSpan.FromSeconds(isScripted ? 0 : 30)));
        Assert.Equal(["first True 8", "second True"], _done);
    }

    /// <summary>The save has all that was there before this start, and the copy perhaps not.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatNobodyGivesTwiceOutlivesTheSave(bool isScripted)
    {
        GameClock.Current = isScripted ? new ScriptedClock() : new SystemClock();
        string folder = Path.Combine(_folder, "save");
        string save = Path.Combine(folder, "save.db");
        Assert.True(DB.Open(folder));
        DB.SetInt("Paid", 7);
        DB.Close();
        // Replaces the copy with an empty one while the database is closed. After the next Open
        // the save has the 7 and the copy does not.
        SaveRescue.KeepCopy(save, []);
        Assert.True(DB.Open(folder));
        // The first round sets the 7 that the save has already, and it must reach the copy
        // nevertheless. The second sets a new value. One more action is done each time, hence paid
        // - 6: 1, then 2.
        foreach (int paid in (int[])[7, 8])
        {
            DB.SetInt("Paid", paid);
            OnceSaved.DoWithCopy(isSaved => _done.Add($"{isSaved} {SaveRescue.Read(save + "-copy", out _)["Paid"]}"));
            DB.EndTick();
            Assert.True(SpinWait.SpinUntil(
                () =>
                {
                    OnceSaved.Update();
                    return _done.Count == paid - 6;
                },
                TimeSpan.FromSeconds(isScripted ? 0 : 30)));
        }

        Assert.Equal(["True 7", "True 8"], _done);
    }

    [Fact]
    public void ASaveThatCannotBeWrittenKeepsNobodyWaitingAndSaysSo()
    {
        // With no database open, the actions still wait for the end of the tick, and are then told
        // False instead of waiting for ever.
        DB.Close();
        OnceSaved.Do(isSaved => _done.Add($"{isSaved}"));
        OnceSaved.DoWithCopy(isSaved => _done.Add($"copy {isSaved}"));
        OnceSaved.Update();
        Assert.Empty(_done);
        DB.EndTick();
        OnceSaved.Update();
        Assert.Equal(["False", "copy False"], _done);
    }

    [Fact]
    public void WhereOnlyTheCopyCannotBeWrittenOnlyThoseHearItWhoNeedIt()
    {
        string folder = Path.Combine(_folder, "save");
        // A folder under the copy's name keeps a file from being written there, while the save
        // itself is not hindered.
        Directory.CreateDirectory(Path.Combine(folder, "save.db-copy"));
        Assert.True(DB.Open(folder));
        DB.SetInt("Paid", 7);
        OnceSaved.Do(isSaved => _done.Add($"{isSaved}"));
        OnceSaved.DoWithCopy(isSaved => _done.Add($"copy {isSaved}"));
        DB.EndTick();
        OnceSaved.Update();
        Assert.Equal(["True", "copy False"], _done);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task ACopyThatIsLockedForAMomentRefusesNothing(bool isScripted)
    {
        GameClock.Current = isScripted ? new ScriptedClock() : new SystemClock();
        string folder = Path.Combine(_folder, "save");
        DirectoryInfo obstacle = Directory.CreateDirectory(Path.Combine(folder, "save.db-copy"));
        Assert.True(DB.Open(folder));
        DB.SetInt("Paid", 7);
        OnceSaved.DoWithCopy(isSaved => _done.Add($"{isSaved}"));
        DB.EndTick();
        // The obstacle goes away only after the tick has ended, so the first try at the copy meets
        // it. That is why even the scripted clock is given 30 seconds here.
        Task moment = Later.Do(300, obstacle.Delete);
        SpinWait.SpinUntil(
            () =>
            {
                OnceSaved.Update();
                return _done.Count > 0;
            },
            TimeSpan.FromSeconds(30));
        // Waits for the deletion so that an error in it shows up, and so that it doesn't run into
        // Dispose.
        await moment;
        Assert.Equal(["True"], _done);
    }

    /// <summary>
    /// Copies the whole folder while the database is open, since the value may lie in a file beside
    /// save.db, and reads it from there as after a kill. File.Copy refuses to overwrite, so a test
    /// can call this once.
    /// </summary>
    private long PaidInCopy()
    {
        string copy = Directory.CreateDirectory(Path.Combine(_folder, "copy")).FullName;
        foreach (string file in Directory.GetFiles(DB.Folder))
        {
            File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
        }

        using var database = new SaveDatabase(Path.Combine(copy, "save.db"));
        return (long)database.Read()["Paid"]!;
    }
}
