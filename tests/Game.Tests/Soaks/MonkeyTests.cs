/*
 * Exercises MonkeyRun, which either plays by itself from a seed or replays given script lines, and
 * returns null or the text of the first failure. Most cases replay a short script that signs in,
 * provokes one fault and then compare the failure text and the counts in Coverage. Faults that no
 * script line can express are planted through the game's Ticked event, which must be hooked before
 * Play or Replay. The last test needs no game and checks the Shrinker against a made-up failure.
 */
using Engine.Touch;
using Foundation;
using Game.App;
using Game.Shop;
using Tools.Soak;

namespace Game.Tests.Soaks;

public sealed class MonkeyTests : TestGame
{
    /// <summary>
    /// The last line, enter map, must stay last: one test cuts it off with [..^1] to put its own
    /// lines before it.
    /// </summary>
    private static readonly string[] SignsIn =
    [
        "save StageAvailableCount 14", "save FinishedStageCount 13", "save StageFTUEFinished 14", "save FtueType_1 14", "save DailyGetRewardDay 0", "enter map",
    ];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void AMonkeyGetsAroundAndBreaksNothing(int seed)
    {
        using var run = new MonkeyRun(new Outing(seed));

        string? failure = run.Play(TimeSpan.FromMinutes(2));

        // The script is part of the message, so a failing seed can be replayed from the test
        // output.
        Assert.True(failure is null, string.Join('\n', [failure, .. Errors, .. run.Script]));
        Assert.InRange(run.Coverage.Counts[Coverage.Windows].Count, 8, int.MaxValue);
    }

    [Fact]
    public void TheScriptOfAFailureReplaysIt()
    {
        (string? failure, string[] script) = WithAnErrorInTheSixthWindow(run => run.Play(TimeSpan.FromMinutes(10)));

        Assert.Contains("an error was logged: planted", failure);
        Assert.Equal(failure, WithAnErrorInTheSixthWindow(run => run.Replay(script)).Failure);

        static (string? Failure, string[] Script) WithAnErrorInTheSixthWindow(Func<MonkeyRun, string?> play)
        {
            using var run = new MonkeyRun(new Outing(2));
            // Hooked on playing and replaying alike, so the same fault is planted in both runs and
            // their failure texts can be compared.
            run.Game.Ticked += () =>
            {
                // Over 5 means from the sixth window on, and the error is then logged in each
                // further tick.
                if (run.Coverage[Coverage.Windows] > 5)
                {
                    Log.Error("planted", ("tick", GameClock.Current.Tick), ("window", Windows.Front?.prefabName));
                }
            };
            // The tuple is built from left to right, so Script is read after play has finished.
            return (play(run), run.Script);
        }
    }

    [Theory]
    [InlineData("+1h", "Daily pays twice")]
    [InlineData("-1d", "Daily pays twice")]
    [InlineData("+1d", null)]
    public void AClaimThatTheSaveForgetsIsPaidTwice(string away, string? fault)
    {
        using var run = new MonkeyRun(new Outing(1));

        // Setting the claim day back to 0 after the restart makes the save forget the first claim.
        // An hour later or a day earlier the second payment is a fault, while a day later it is
        // rightly due.
        string? failure = run.Replay([.. SignsIn, "kill", "restart", $"clock {away}", "cloud none", "save DailyGetRewardDay 0", "enter map"]);

        Assert.Equal(fault, failure?.Split(": ")[2]);
        // Both payments are counted in all three rows, the faulty one included.
        Assert.Equal(2, run.Coverage.Counts[Coverage.Grants]["Daily"]);
    }

    [Theory]
    [InlineData(1, null)]
    [InlineData(2, "Challenge pays twice")]
    public void ATicketForNoRunComesBackOnceAndBeforeTheLogin(int times, string? fault)
    {
        using var run = new MonkeyRun(new Outing(1));
        string[] losesARun = ["kill", "restart", "save ChallengeTicketFlies 1", "wait 1"];

        // With times 2 the four lines are played twice in a row, giving two restarts before the
        // map is entered.
        string? failure = run.Replay([.. SignsIn, .. Enumerable.Repeat(losesARun, times).SelectMany(lines => lines), "enter map"]);

        Assert.Equal(fault, failure?.Split(": ")[2]);
        Assert.Equal(times, run.Coverage.Counts[Coverage.Grants]["Challenge"]);
    }

    /// <summary>After the last tick, and each for a stage of its own.</summary>
    [Fact]
    public void WhatIsWonByLeavingIsCountedToo()
    {
        using var run = new MonkeyRun(new Outing(1));
        string[] leavesAWonStage = ["stage 15 trials/one-move", "stage 28 trials/one-move", "enter", "swap 3,4 R", "until window UIQuickEnd", "quit", "restart"];

        // StageAvailableCount is set to 15 and then to 28 before the same lines run, so the first
        // enter plays stage 15 and the second stage 28. Both wins are left by quitting, and each
        // has to be counted.
        string? failure = run.Replay([.. SignsIn[..^1], "save StageAvailableCount 15", .. leavesAWonStage, "save StageAvailableCount 28", .. leavesAWonStage, "enter map"]);

        Assert.Null(failure);
        Assert.Equal(2, run.Coverage.Counts[Coverage.Grants]["HardLevel"]);
    }

    [Theory]
    [InlineData(1, null)]
    [InlineData(2, "WatchVideo pays for nothing that is known")]
    public void AVideoPaysOnce(int times, string? fault)
    {
        using var run = new MonkeyRun(new Outing(1));
        run.Game.Ticked += () =>
        {
            // The handler runs in each tick, so the comparison for equality shows the video once.
            // The wait of 30 seconds makes sure that second 20 is reached.
            if (GameClock.Current.Tick == Ticks.FromSeconds(20))
            {
                // The reward callback grants 5 coins once or twice; the second grant has no video
                // of its own to account for it.
                GlobalVars.Ads!.ShowVideo(() => Enumerable.Range(0, times).ToList().ForEach(_ => Ledger.Grant(RewardValue.Coins(5), "WatchVideo")), "");
            }
        };

        Assert.Equal(fault, run.Replay([.. SignsIn, "wait 30"])?.Split(": ")[2]);
        Assert.Equal(times, run.Coverage.Counts[Coverage.Grants]["WatchVideo"]);
    }

    [Fact]
    public void ACountOfAnyFeatureMayNotFallBelowZero()
    {
        using var run = new MonkeyRun(new Outing(1));

        Assert.EndsWith("wheel.freeSpins is -2", run.Replay([.. SignsIn, "save LukyDrawFreeTimes -2", "wait 10"]));
    }

    [Theory]
    [InlineData(false, true, null)]
    [InlineData(true, true, null)]
    [InlineData(true, false, "a dead end at Map UIBaggage")]
    public void AWindowThatNeitherButtonNorKeyClosesIsADeadEnd(bool buttonsAreDeaf, bool keyWorks, string? fault)
    {
        using var run = new MonkeyRun(new Outing(1));
        run.Game.Ticked += () =>
        {
            if (Windows.Front is UIBaggage bag)
            {
                List<BoxCollider> colliders = bag.UIObject.AllBelow<BoxCollider>();
                // With deaf buttons each collider is switched off again in each tick. Otherwise
                // the &= leaves it as it was, so a collider that was already off isn't switched
                // on.
                colliders.ForEach(collider => collider.Enabled &= !buttonsAreDeaf);
                GlobalVars.LockBackButton = !keyWorks;
            }
        };

        Assert.Equal(fault, run.Replay([.. SignsIn, "open UIBaggage", "wait 1"])?.Split(": ")[2]);
    }

    [Fact]
    public void ShrinkingKeepsWhatTheFailureNeedsAndItsTime()
    {
        string[] script = ["save A 1", "save B 1", "tap 1 1", "wait 1", "tap 2 2", "wait 2", "key escape", "wait 3", "tap 3 3", "tap 4 4"];

        string[] shrunk = Shrinker.Shrink(script, Fails, TimeSpan.FromMinutes(1));

        // Waits are left out of this comparison, because the shrinker may merge or split them as
        // long as their sum stays.
        Assert.Equal(["save B 1", "tap 1 1", "tap 3 3"], shrunk.Where(line => !line.StartsWith("wait", StringComparison.Ordinal)));
        Assert.True(Fails(shrunk));

        static bool Fails(string[] lines) => lines.Intersect(["save B 1", "tap 1 1", "tap 3 3"]).Count() == 3
            && lines.Where(line => line.StartsWith("wait", StringComparison.Ordinal)).Sum(line => Engine.Scripts.Script.Seconds(line[5..])) == 6;
    }
}
