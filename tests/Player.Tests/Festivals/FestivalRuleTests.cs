/*
 * Checks when the Halloween and Christmas festivals begin, end, pay and refill their energy. A
 * test starts a player on a chosen day, moves the clock with TurnTo or Pass, and then lets the
 * game notice through RefreshActive, a tick or Restart. The state is saved under keys that a test
 * may set before the start, because the managers read them while loading. The dates rest on the
 * lengths the tests show: 21 days for Halloween and 25 for Christmas, counted from the day the
 * player's season began.
 */
using Game.Config;
using Game.Events;
using Game.Play;
using Game.Shop;

namespace Player.Tests.Festivals;

public sealed class FestivalRuleTests : FestivalTest
{
    [Theory]
    [InlineData("12/20", "1/5", "2026-12-20", 16)]
    [InlineData("3-25", "3-2", "2026-03-25", -23)]
    public void OnlyAnEarlierMonthLeadsIntoTheNextYear(string start, string end, string first, int days)
    {
        Season season = Season.Parse(start, end, 2026);
        Assert.Equal((first, days), ($"{season.Start:yyyy-MM-dd}", season.Length.Days));
    }

    [Fact]
    public void ALateStarterHasTheFullLengthWhichRunsBelowTheOpeningStageToo()
    {
        // Stage 14 is one short of the opening stage, yet the season begins to run on this day.
        StartOn("2026-11-03", ("StageAvailableCount", 14));
        Assert.False(Halloween.IsActive || Manager.LoginPush());
        Assert.Equal((FestivalType.None, -1, 0), (Manager.CurrentType, Manager.GetCurrentStageId(), Manager.GetActivityEnergy()));

        DB.SetInt("StageAvailableCount", 15);
        TurnTo("2026-11-20");
        Restart();
        // The season runs 21 days from 3 November to 24 November, which leaves 4 on the 20th.
        Assert.Equal(4, Math.Round(Manager.GetActivityTime().TotalDays));
        List<FestivalNews> told = Hear<FestivalNews>();
        Assert.True(Manager.LoginPush());
        Assert.Equal([new FestivalNews(FestivalType.Halloween)], told);

        // The server's flag closes the festival at once, though its days are not over.
        ServerFlag.LoadServerFlag("OpenHalloween,0");
        Assert.False(Halloween.IsActive);
    }

    [Fact]
    public void OnlyALookAtTheCalendarBeginsAndEndsASeason()
    {
        StartOn("2026-11-29");
        foreach ((string day, bool isOpen) in (IEnumerable<(string, bool)>)[(InAdvent, true), ("2027-01-20", false)])
        {
            TurnTo(day);
            // The countdown is zero in both rounds before the look, first because nothing has
            // begun and then because the time has run out. The saved date still shows the old
            // state until RefreshActive adds or removes it.
            Assert.Equal((!isOpen, TimeSpan.Zero), (DB.HasKey("Key_User_Open_DateChristmas"), Christmas.GetActivityCountDown()));
            Christmas.RefreshActive();
            Assert.Equal((isOpen, isOpen), (DB.HasKey("Key_User_Open_DateChristmas"), Christmas.GetActivityCountDown() > TimeSpan.Zero));
        }
    }

    /// <summary>Energy grows on, and the boards of the map may not have looked at the calendar since.</summary>
    [Fact]
    public void WhatHasEndedInvitesNobodyAndTakesItsInvitationBackOnce()
    {
        StartOn(InAdvent, ("Christmas_Key_Energy_Count", 1));
        List<FestivalNews> told = Hear<FestivalNews>();
        TurnTo("2027-01-20");
        // Filling the energy to 3 after the last day sends no news, although IsActive is still
        // true because RefreshActive has not run yet.
        Christmas.energy.AddEnergy(1);
        Assert.Equal((true, false, 3), (Christmas.IsActive, Manager.LoginPush(), Christmas.EnergyCount));
        Assert.Empty(told);

        Christmas.RefreshActive();
        // The second look finds the festival already closed, so the news that it is over is sent
        // once.
        Christmas.RefreshActive();
        Assert.Equal([new FestivalNews(FestivalType.Christmas, IsOver: true)], told);
    }

    [Fact]
    public void ChristmasWaitsUntilHalloweenIsOverAndNobodyIsThereAnyMore()
    {
        // Begins Halloween late, on 1 December, so that its 21 days reach to 22 December and
        // overlap with Christmas.
        DB.SetDate("Key_User_Open_DateHalloween", new DateTime(2026, 12, 1));
        StartOn(InAdvent);
        Christmas.RefreshActive();
        Assert.Equal((FestivalType.Halloween, false), (Manager.CurrentType, Christmas.IsActive));

        // While the player is in festival mode, Halloween stays the current type even after its
        // end, and Christmas cannot open.
        Manager.isFestivalMode = true;
        TurnTo("2026-12-23");
        Halloween.RefreshActive();
        Christmas.RefreshActive();
        Assert.Equal((FestivalType.Halloween, false, false), (Manager.CurrentType, Halloween.IsActive, Christmas.IsActive));

        Manager.isFestivalMode = false;
        Christmas.RefreshActive();
        // Christmas counts its full 25 days from the day it could open at last, not from its date
        // in the calendar.
        Assert.Equal((FestivalType.Christmas, 25), (Manager.CurrentType, Math.Round(Christmas.GetActivityCountDown().TotalDays)));
    }

    [Fact]
    public void AGameThatStaysOpenLosesNoTreatAndHasTheFestivalsOfTheNextYearToo()
    {
        StartOn(InHalloween, ("Key_FinishStageIdHalloween", 5));
        foreach (int year in (int[])[2026, 2027])
        {
            TurnTo($"{year}-11-30");
            // There is no Restart in this test, so a single tick has to notice the new day, close
            // the old season and set aside what was not taken.
            Play(ticks: 1);
            Assert.False(Halloween.IsActive);
            // Only the five stages won in 2026 leave a gift. In 2027 nothing was won, so nothing
            // is left over.
            Assert.Equal(year == 2026 ? ["Halloween gold:10,item:4-1,item:21-1"] : [], TakeLeftOvers());
            TurnTo($"{year}-12-10");
            Play(ticks: 1);
            Assert.Equal((FestivalType.Christmas, true), (Manager.CurrentType, Christmas.IsActive));
            TurnTo($"{year + 1}-10-20");
            Play(ticks: 1);
            Assert.Equal((FestivalType.Halloween, true), (Manager.CurrentType, Halloween.IsActive));
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheNextYearPaysAgainButKeepsStarsAndBoxesAndAnEarlierClockPaysNothing(bool startsInBetween)
    {
        StartOn(InAdvent, ("Key_FinishStageIdChristmas", 4));
        // Four stages with 3 stars each make the 12 stars that are expected again a year later.
        Enumerable.Range(0, 4).ToList().ForEach(stage => Christmas.SetStageStars(stage, 3));
        Christmas.SendReward();
        Christmas.SendBoxReward();
        TurnTo("2027-01-20");
        Christmas.RefreshActive();
        Assert.False(Christmas.IsActive);
        if (startsInBetween)
        {
            // Turns the clock back into the season that has ended. It must not open again, or its
            // rewards could be had twice.
            TurnTo(InAdvent);
            Restart();
            Assert.False(Christmas.IsActive);
            TurnTo("2027-01-21");
            Restart();
        }

        TurnTo("2027-12-07");
        Restart();
        Assert.True(Christmas.IsActive);
        // Progress and the rewards taken begin anew, while the 12 stars stay and the box already
        // opened is not offered again, so the next one is at 20.
        Assert.Equal((0, false, 12, 20), (Christmas.FinishedStageId, Christmas.rewards[0].HadReward, Christmas.GetStarsCount(), Christmas.GetCurrentBox()!.rewardLevel));

        // What is won in the new season stays.
        Christmas.FinishedStageId = 2;
        Restart();
        Assert.Equal(2, Christmas.FinishedStageId);
    }

    /// <summary>The next start may come a year later, in the next season.</summary>
    [Theory]
    [InlineData(InHalloween, 5, "2026-11-30", "Halloween gold:10,item:4-1,item:21-1")]
    [InlineData(InHalloween, 4, "2026-11-30")]
    [InlineData(InHalloween, 10, "2027-10-20", "Halloween gold:10,item:4-1,item:21-1", "Halloween gold:50,item:5-1,item:0-1,item:4-1,item:12-1,item:13-1,item:1-1-15,item:29-1-60")]
    [InlineData(InAdvent, 4, "2027-01-20", "Christmas gold:10,item:5-1", "Christmas gold:15,item:4-1")]
    public void WhatWasReachedButNotTakenOutlivesItsSeasonAndIsPaidOnce(string day, int won, string next, params string[] gifts)
    {
        StartOn(day);
        FestivalActivity festival = Manager.CurrentActivity!;
        festival.FinishedStageId = won;
        Enumerable.Range(0, won).ToList().ForEach(stage => festival.SetStageStars(stage, 3));
        TurnTo(next);
        Restart();
        // The gifts are no longer to be had from the festival itself, even where a new season is
        // open on that day. Otherwise they would be paid there and as left-overs.
        Assert.False(Manager.ActivityOf(festival.Type)!.IsSendRewards() || Christmas.IsOpenBox());
        Assert.Equal(gifts, TakeLeftOvers());

        // Another start finds nothing, as taking the left-overs has used them up.
        Restart();
        Assert.Empty(TakeLeftOvers());
    }

    [Fact]
    public void AClockThatWasOnceAheadLeavesAFestivalToItsDaysAndItsRewardsTaken()
    {
        StartOn(InHalloween, ("Key_FinishStageIdHalloween", 5));
        Halloween.SendReward();
        TurnTo("2026-05-08");
        Restart();
        Assert.Equal((false, TimeSpan.Zero, false), (Halloween.IsActive, Halloween.GetActivityCountDown(), Manager.LoginPush()));

        TurnTo("2026-10-15");
        Restart();
        // On the first day in the calendar the whole 21 days are there, not what remained of the
        // season begun on the 20th. The reward taken under the wrong clock still counts as taken.
        Assert.Equal((true, true, 21), (Halloween.IsActive, Halloween.rewards[0].HadReward, Math.Round(Halloween.GetActivityCountDown().TotalDays)));
    }

    /// <summary>The start in the next autumn is Halloween's, which switches Christmas off.</summary>
    [Fact]
    public void AClockThatWasAheadByAlmostAYearPaysNoRewardTwice()
    {
        StartOn(InAdvent, ("Key_FinishStageIdChristmas", 3));
        Christmas.SendReward();
        foreach (string day in (string[])["2027-10-25", "2026-12-12"])
        {
            TurnTo(day);
            Restart();
        }

        // Reaches the first reward again after the clock is back. Christmas may be closed or open
        // here, but it must not have that reward to give.
        Christmas.FinishedStageId = 3;
        Assert.False(Christmas.IsActive && Christmas.IsSendRewards());
    }

    [Fact]
    public void ASeasonThatRanOutBeforeItCouldBePlayedIsStillToComeOnceTheClockIsRight()
    {
        // At stage 3 the season begins unseen on 20 October and is over by 10 November, before the
        // first look at stage 15.
        StartOn(InHalloween, ("StageAvailableCount", 3));
        DB.SetInt("StageAvailableCount", 15);
        foreach (string day in (string[])["2026-11-20", "2026-05-08", "2026-10-15"])
        {
            TurnTo(day);
            Restart();
        }

        Assert.True(Halloween.IsActive);
    }

    [Fact]
    public void EnergyGrowsByWholePeriodsAndAVideoGivesOneEvery25Minutes()
    {
        StartOn(InHalloween);
        FestivalEnergy energy = Halloween.energy;
        // More than enough for five units at 30 minutes each. The sixth use then fails because
        // five is the most that can be held.
        Pass(200);
        Assert.Equal([true, true, true, true, true, false], Enumerable.Range(0, 6).Select(_ => energy.UseEnergy()));
        // The minutes add up, as each step passes more time: 29.9 gives none, 30.1 one and 95
        // three, with 120 - 95 = 25 minutes to the next. Ten hours more stop at five.
        Assert.Equal([0, 1, 3, 5], ((double[])[29.9, 0.2, 64.9, 600]).Select(minutes =>
        {
            Pass(minutes);
            energy.RefreshEnergy();
            Assert.True(energy.EnergyCount != 3 || Math.Round(energy.GetEnergyCountDown().TotalMinutes) == 25);
            return energy.EnergyCount;
        }));

        Assert.True(Halloween.MayWatchVideo);
        Halloween.TakeVideoEnergy();
        Pass(24);
        // The restart after 24 minutes shows that the wait is saved. At 26 minutes it is over.
        Restart();
        Assert.False(Halloween.MayWatchVideo);
        Pass(2);
        Assert.True(Halloween.MayWatchVideo);
    }

    [Theory]
    [InlineData(4, 0)]
    [InlineData(5, 5)]
    [InlineData(9, 5)]
    public void AHalloweenLossLeadsBackToTheBeginningOfItsPage(int finished, int after)
    {
        StartOn(InHalloween, ("Key_FinishStageIdHalloween", finished));
        Manager.LevelFail();
        Restart();
        Assert.Equal((after, 4), (Halloween.FinishedStageId, Manager.GetActivityEnergy()));
    }

    [Fact]
    public void TheThirdChristmasLossStartsOverAndLivesGrowBackWhileTheGameIsClosed()
    {
        StartOn(InAdvent, ("Key_FinishStageIdChristmas", 2));
        // Pairs of the energy left and the stages finished. The first two losses cost only energy,
        // and the third empties it and sets progress to 0.
        Assert.Equal([(2, 2), (1, 2), (0, 0)], Enumerable.Range(0, 3).Select(_ =>
        {
            Manager.LevelFail();
            return (Manager.GetActivityEnergy(), Christmas.FinishedStageId);
        }));

        Pass(59);
        Restart();
        Assert.Equal(0, Manager.GetActivityEnergy());
        // Brings the wait from 59 to 61 minutes, after which all three lives are back at once.
        Restart(minutes: 2);
        Assert.Equal(3, Manager.GetActivityEnergy());
    }

    [Fact]
    public void WhoHasPlayedOnIsPaidEachStepInTurnAndASecondPassPaysNothing()
    {
        StartOn(InHalloween, ("Key_FinishStageIdHalloween", 10));
        Halloween.SendReward();
        // The first call pays the step at 5 stages, 100 + 10 coins, and keeps the progress because
        // the step at 10 is still open. The second pays 50 more and sets progress back to 0.
        Assert.Equal((110, 10), (Coins, Halloween.FinishedStageId));
        Halloween.SendReward();
        Assert.Equal((160, 0), (Coins, Halloween.FinishedStageId));

        Pass(59);
        Assert.True(HeartManager.IsFreeHeart());
        Pass(2);
        Assert.False(HeartManager.IsFreeHeart());

        // Puts the progress back by hand, as if the stages had been played again. Both steps are
        // marked as taken, so the coins stay at 160.
        Halloween.FinishedStageId = 10;
        Halloween.SendReward();
        Assert.Equal((160, false), (Coins, Manager.LoginPush()));
    }

    [Fact]
    public void EachStageHasItsOwnFile()
    {
        StartOn(InAdvent);
        Manager.isFestivalMode = true;
        Assert.All(Enumerable.Range(1, 10), stage =>
        {
            Christmas.currentStageId = stage;
            // Compares the step limit of the loaded stage with the text of the file. The line
            // break after the number keeps 12 from matching 120.
            Assert.Contains($"steps {StageLoader.LoadChosen()!.StepLimit}\n", ConfigFiles.Find($"ChristmasLevel{stage}"));
        });
    }

    [Fact]
    public void ADamagedTableSwitchesOffOnlyWhatNeedsItAndADamagedDateNothing()
    {
        // One saved date is unreadable and one time lies far ahead. Both are set before the start,
        // which has to get over them.
        DB.SetString("Key_User_Open_DateChristmas", "yesterday");
        DB.SetString("Key_Energy_Change_TimeChristmas", "9999-12-31T23:59:59");
        StartOn(InAdvent);
        Assert.True(Christmas.IsActive);

        // The damage is done to a copy in the player's own folder, so the real tables stay whole.
        ConfigFiles.ContentFolder = ContentCopy.In(Folder);
        (string File, Func<string, string?> Damage)[] faults =
        [
            .. from file in (string[])["HalloweenActivity", "HalloweenStages", "HalloweenMaps", "HalloweenRewards", "ChristmasActivity", "ChristmasStarsBox"]
               from text in (string?[])[null, "", "1"]
               select (file, (Func<string, string?>)(_ => text)),
            ("HalloweenActivity", text => text.Replace("10/15", "13/15")),
            ("HalloweenActivity", text => text.Replace("1800", "0")),
            ("HalloweenActivity", text => text.Replace("\t30\t", "\tthirty\t")),
            ("ChristmasStarsBox", text => text.Replace("gold:15", "gold")),
            .. from file in (string[])["HalloweenStages", "HalloweenMaps", "HalloweenRewards"]
               select (file, (Func<string, string?>)(text => text[..text.TrimEnd().LastIndexOf('\n')])),
        ];
        foreach ((string file, Func<string, string?> damage) in faults)
        {
            string path = ConfigFiles.WritePath(file);
            string whole = File.ReadAllText(path);
            File.Delete(path);
            // Null writes nothing back, which leaves the file deleted.
            if (damage(whole) is { } text)
            {
                File.WriteAllText(path, text);
            }

            Manager.Reload();
            // A fault in a Halloween table removes only Halloween, and one in ChristmasActivity
            // only Christmas. Without its box table Christmas goes on and reports its boxes as
            // opened. The file name is in the tuple to show which fault failed.
            Assert.Equal(
                (file, file.StartsWith('H'), file == "ChristmasActivity", file.StartsWith('C')),
                (file, Manager.halloweenActivity is null, Manager.christmasActivity is null, Manager.christmasActivity?.IsOpenAllBox() ?? true));
            // Restores the file so that the next fault is tested alone.
            File.WriteAllText(path, whole);
        }
    }
}
