/*
 * Lets a Traveller play visit after visit until it has arrived, while KeptSave stores saves along
 * the way. Afterwards the diary, the transcript and the last kept save are checked.
 */
using Tools.Soak;

namespace Game.Tests.Soaks;

public sealed class JourneyTests : ScriptedGame
{
    [Fact]
    public void ANewPlayerCrossesTheFirstAreaByTouchesAlone()
    {
        string saves = Path.Combine(Folder, "kept");
        var traveller = new Traveller(new() { LastStage = 21 }, Path.Combine(Folder, "save"));
        KeptSave.KeepAlong(traveller.Game, saves);
        while (!traveller.HasArrived)
        {
            Assert.Null(traveller.Visit());
        }

        Assert.Empty(Verdict.Complaints(traveller.Diary));
        Assert.Equal([1, 2], traveller.Diary.Areas.Select(area => area.Number));
        // A Subset check lets a command be absent but fails on one outside the set, such as save,
        // which would change the game without a touch.
        Assert.Subset(new HashSet<string> { "clock", "restart", "wait", "tap", "drag", "type" }, traveller.Game.Transcript.Select(line => line.Split(' ')[0]).ToHashSet());

        KeptSave last = KeptSave.AllIn(saves)[^1];
        last.CopyTo(Path.Combine(Folder, "copy"));
        // The copy is opened at the time its save was left, so no time seems to have passed in
        // between.
        var again = new DrivenGame(new() { Script = "", SaveFolder = Path.Combine(Folder, "copy") }, last.Left);
        Assert.Null(again.Start(["until window UILogin", "until login", "expect profile.stage 20"]));
    }
}
