/*
 * Drives a DrivenGame with scripts written as iterators, whose code between two yields runs inside
 * the game when the next line is asked for. That lets a test earn coins or change the save at an
 * exact point of the script. Start returns null when all went well and otherwise a text naming the
 * line and the fault.
 */
using Foundation;
using Game.Config;
using Game.Shop;
using Tools.Soak;

namespace Game.Tests.Soaks;

public sealed class DrivenGameTests : ScriptedGame
{
    private readonly DrivenGame _game;

    public DrivenGameTests() =>
        _game = new(new() { Script = "cloud none", SaveFolder = Path.Combine(Folder, "save") }, ScriptedClock.DefaultStart);

    [Fact]
    public void AKillLosesItsTickAndTheTranscriptPlaysTheSame()
    {
        // Only the first start sets the stage count; the second has to find the 7 coins in what
        // the kill left behind.
        Assert.Null(_game.Start(EarnAndDie(), "save StageAvailableCount 2"));
        Assert.Null(_game.Start(["until window UILogin", "expect profile.coins 7", "clock +1h"]));

        Assert.Equal([new Tools.Soak.Booking("coins", 7, "Kept")], _game.Books.Bookings);
        Assert.Equal(1, (_game.Utc - ScriptedClock.DefaultStart).TotalHours, 0.01);

        // No line of it has earned the coins.
        Assert.Equal("line 9: expect profile.coins 7: it is 0", Run(new() { Script = string.Join('\n', _game.Transcript) }));

        static IEnumerable<string> EarnAndDie()
        {
            yield return "until window UILogin";
            Ledger.Grant(RewardValue.Coins(7), "Kept");
            yield return "wait 0.02";
            // The grant is put off to a later tick and the kill comes first, so the books below
            // hold the 7 coins but not these 100.
            Timer.AddDelayFunc(0, () => Ledger.Grant(RewardValue.Coins(100), "Lost"));
            yield return "kill";
        }
    }

    [Theory]
    [InlineData("Coins", "the save counts 5 coins, the log 0")]
    [InlineData("PetPoint", "the save counts -5 pet points")]
    [InlineData("FreeItems", "the save counts 5 ItemPreGame_AddEatColor, the log 0")]
    public void WhatPassesByTheLedgerIsFound(string key, string fault)
    {
        Assert.Equal($"line 4: wait 1: {fault}", _game.Start(Cheat(), "save StageAvailableCount 2"));

        IEnumerable<string> Cheat()
        {
            yield return "until window UILogin";
            if (key == "FreeItems")
            {
                // The 5 stands at index 1, which the expected fault names as
                // ItemPreGame_AddEatColor.
                DB.SetIntArray(key, [0, 5]);
            }
            else
            {
                DB.SetInt(key, key == "Coins" ? 5 : -5);
            }

            yield return "wait 1";
        }
    }
}
