/*
 * Checks that named countdowns survive a restart, a clock set back and a damaged save. Each test
 * loads a CountDownManager, moves the test's calendar and reads the time left; the save and the
 * clock are the state shared between managers.
 */
using Game.App;
using Game.Config;
using static Game.App.CountDownManager;

namespace Game.Tests.App;

public sealed class CountDownTests : TestGame
{
    [Fact]
    public void ACountdownGoesOnWhileTheGameIsClosed()
    {
        var first = new CountDownManager();
        // Nothing can be started before Load.
        Assert.False(first.StartCountDown("Spin", 3600, CountDownType.Local));
        first.Load();
        Assert.True(first.StartCountDown("Spin", 3600, CountDownType.Local));
        // An underscore parts name and type in the save, as in A_Local, so a name can't contain
        // one.
        Assert.Throws<ArgumentException>(() => first.StartCountDown("a_b", 1, CountDownType.Local));
        Everything.Forget();
        GameClock.Current = Clock;

        var second = new CountDownManager();
        second.Load();
        Clock.MoveCalendar(TimeSpan.FromSeconds(1));
        Assert.Equal("00:59:59", second.GetCountDownStr("Spin", CountDownType.Local));
        // The type belongs to the key: Spin runs as Local, not as Server.
        Assert.False(second.CountDown("Spin", CountDownType.Server));
        Clock.MoveCalendar(TimeSpan.FromSeconds(3599));
        Assert.False(second.CountDown("Spin", CountDownType.Local));
        Assert.Equal("00:00:00", second.GetCountDownStr("Spin", CountDownType.Local));
    }

    [Theory]
    [InlineData(CountDownType.Local)]
    [InlineData(CountDownType.LocalUTC)]
    [InlineData(CountDownType.Server)]
    public void AClockSetBackProlongsNone(CountDownType type)
    {
        var countDowns = new CountDownManager();
        countDowns.Load();
        countDowns.StartCountDown("Spin", 3600, type);
        Clock.MoveCalendar(TimeSpan.FromDays(-2));
        // Two days back would leave 49 hours; the rest is held to the full 3600 seconds.
        Assert.Equal("01:00:00", countDowns.GetCountDownStr("Spin", type));
        Clock.MoveCalendar(TimeSpan.FromHours(1));
        // An end merely capped for display would still lie 48 hours ahead, so the end itself must
        // have moved.
        Assert.False(countDowns.CountDown("Spin", type));
    }

    [Fact]
    public void WhatCantBeReadIsPassedOverAndKept()
    {
        // Only A is whole. The rest have an unknown type, no type or value, a word for a number, a
        // number beyond long, and one that fits long but exceeds the largest DateTime, about
        // 3.16e18 ticks.
        string stored = $"A_Local|{GlobalVars.TimeNow.AddHours(26).Ticks},B_Noon|1,C|,D_Local|x,E_Local|99999999999999999999,F_Local|9000000000000000000";
        DB.SetString("CountDownString", stored);
        var countDowns = new CountDownManager();
        countDowns.Load();

        Assert.Equal("26:00:00", countDowns.GetCountDownStr("A", CountDownType.Local));
        Assert.False(countDowns.CountDown("D", CountDownType.Local));
        // The whole text is kept under a second key, while the usual key retains only the entry
        // before the first comma.
        Assert.Equal(stored, DB.GetString("CountDownString damaged 2026-05-01 09:00:00"));
        Assert.Equal(stored[..stored.IndexOf(',')], DB.GetString("CountDownString"));
    }
}
