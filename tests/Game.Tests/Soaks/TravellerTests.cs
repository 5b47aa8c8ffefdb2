/*
 * Sends a Traveller through the first area by touches, then replays its transcript and reopens its
 * last save to show that both lead to the same progress. The other tests go through FailureWith,
 * which plants a fault in the ticks of a single visit and returns the text with which that visit
 * ended. Each of them expects the text to name its own fault.
 */
using Engine.Touch;
using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;
using Game.IngameUi;
using Game.Shop;
using Tools.Soak;

namespace Game.Tests.Soaks;

public sealed class TravellerTests : ScriptedGame
{
    [Fact]
    public void ANewPlayerCrossesTheFirstAreaByTouchesAlone()
    {
        string saves = Path.Combine(Folder, "kept");
        var traveller = new Traveller(new() { LastStage = 21 }, Path.Combine(Folder, "save"));
        KeptSave.KeepAlong(traveller.Game, saves);
        while (!traveller.HasArrived)
        {
            // Null means that the visit ended without a fault, so the loop stops at the first one
            // that fails and shows its text.
            Assert.Null(traveller.Visit());
        }

        Assert.Empty(Verdict.Complaints(traveller.Diary));
        Assert.Equal([1, 2], traveller.Diary.Areas.Select(area => area.Number));
        Assert.Subset(new HashSet<string> { "clock", "restart", "wait", "tap", "drag", "type" }, traveller.Game.Transcript.Select(line => line.Split(' ')[0]).ToHashSet());

        // The touches alone get as far, so the traveller has changed nothing behind the screen.
        Assert.Null(Run(new() { Script = string.Join('\n', [.. traveller.Game.Transcript, "expect profile.finished 21"]), Seed = 1 }));

        // A copy is opened rather than the kept save itself, because the new game writes into the
        // folder it is given.
        KeptSave last = KeptSave.AllIn(saves)[^1];
        last.CopyTo(Path.Combine(Folder, "copy"));
        var again = new DrivenGame(new() { Script = "", SaveFolder = Path.Combine(Folder, "copy") }, last.Left);
        Assert.Null(again.Start(["until window UILogin", "until login", "expect profile.stage 20"]));
    }

    [Fact]
    public void AWindowWithDeafButtonsGetsThePlayerStuck() => Assert.Matches("stuck .*UIRetry", FailureWith(() =>
    {
        var colliders = new List<BoxCollider>();
        // The colliders are collected anew in each tick, so buttons that the game enables or adds
        // later go deaf as well.
        Windows.Get<UIRetry>().UIObject.CollectBelow(colliders);
        colliders.ForEach(collider => collider.Enabled = false);
    }));

    [Fact]
    public void ALoggedErrorEndsIt() => Assert.Contains("an error was logged: planted", FailureWith(() => Log.Error("planted")));

    [Fact]
    public void SoDoCoinsThatPassByTheLedger() => Assert.Contains("the save counts 7 coins", FailureWith(() => DB.SetInt("Coins", 7)));

    [Fact]
    public void SoDoesProgressThatIsWipedOut() => Assert.Contains("the progress was replaced", FailureWith(() => CloudStore.Instance!.ClearLocalProgress()));

    [Fact]
    public void SoDoHeartsThatAreGoneBeforeTheFifteenthStage() => Assert.Contains("in one sitting", FailureWith(() =>
    {
        // The fault runs in each tick, so hearts are used up one by one, and the check ends this
        // when none is left.
        if (HeartManager.CanUseHeart())
        {
            HeartManager.UseHeart();
        }
    }));

    /// <summary>Of a first visit in which something goes wrong in each tick from the first win on.</summary>
    private string? FailureWith(Action fault)
    {
        var traveller = new Traveller(new() { LastStage = 21 }, Path.Combine(Folder, "save"));
        traveller.Game.Ticked += () =>
        {
            // Before the first win the ticks pass untouched, so the fault meets a player who
            // already has progress to lose.
            if (traveller.Stage > 0)
            {
                fault();
            }
        };
        // One visit is enough; if the fault went unnoticed, this would be null and the caller's
        // assertion would fail.
        return traveller.Visit();
    }
}
