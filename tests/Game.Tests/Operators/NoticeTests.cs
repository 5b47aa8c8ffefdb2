/*
 * Publishes lists of notices, logs a player in and checks which notices the store then holds and
 * which reach the screen. Publish lays each entry over the usual fields, Arrive sets the player's
 * stage and logs in, and Held reads the names that are left. Later logins go without the cloud or
 * follow a kill, to show what the device itself remembers.
 */
using Foundation;
using Game.App;
using Game.Cloud;
using Game.Config;

namespace Game.Tests.Operators;

public sealed class NoticeTests : OperatedGame
{
    private const string Usual = """ "DialogContent": "Hello", "LevelLimit": -1, "StartDate": "2020-01-01T00:00:00", "EndDate": "2999-01-01T00:00:00" """;

    private static string[] Held => [.. Store.LocalNotice.Select(notice => notice.Name!)];

    [Fact]
    public void APlayerGetsThoseThatAreMeantForThemAndBrokenOnesAreDropped()
    {
        // Taken from the game's clock, as the limits are compared with that.
        string today = $"{GlobalVars.TimeNow:yyyy-MM-dd}";
        Publish(
            "Notices.json",
            Usual,
            "'Name': 'from 22', 'LevelLimit': 0",
            "'Name': 'up to 20', 'LevelLimit': 20",
            "'Name': 'up to 21', 'LevelLimit': 21",
            $"'Name': 'newer clients', 'LowVersion': {Client + 1}",
            $"'Name': 'older clients', 'HighVersion': {Client - 1}",
            $"'Name': 'this client', 'LowVersion': {Client}, 'HighVersion': {Client}",
            "'Name': 'another channel', 'ChannelName': 'IOS'",
            "'Name': 'every channel', 'ChannelName': '全渠道'",
            "'Name': 'over', 'EndDate': '2021-01-01T00:00:00'",
            $"'Name': 'last day', 'EndDate': '{today}'",
            $"'Name': 'tomorrow', 'StartDate': '{GlobalVars.TimeNow.AddDays(1):yyyy-MM-dd}'",
            "'Name': 'no date', 'EndDate': 'soon'",
            "'Name': 'no words', 'DialogContent': null");
        Arrive(21);
        // The order counts too: "this client" is published after "up to 21" but has to come before
        // it.
        Assert.Equal(["this client", "up to 21", "every channel", "last day"], Held);
        // The two are the unreadable date and the missing words. Entries that are merely not for
        // this player or this day give no warning.
        Assert.Equal(2, Dropped.Count());

        // With the clock a day on and no cloud, the list has to come from the device. "last day"
        // is over and "tomorrow" has begun, so an entry that is not due yet must be kept as well.
        GameClock.Current = new ScriptedClock(GameClock.Current.Utc.AddDays(1));
        CloudOptions = CloudOptions.None;
        LogIn();
        Assert.Equal(["this client", "up to 21", "every channel", "tomorrow"], Held);
    }

    [Fact]
    public void EachShowsOnceOnADevice()
    {
        Publish("Notices.json", Usual, "'Name': 'a', 'DialogContent': 'First'", "'Name': 'b', 'DialogContent': 'Second'");
        Arrive();
        List<string?> shown = [];
        for (int start = 0; start < 3; start++)
        {
            GoToMap();
            // Gives null when another window, or none, is in front, which is what the third start
            // expects.
            shown.Add((Windows.Front as UIServerNotice)?.GetChildComponent<Engine.Ui.Label>("MessageLabel").Text);
            Kill();
            LogIn();
        }

        Assert.Equal(["First", "Second", null], shown);
    }

    [Fact]
    public void WhatTheSaveHoldsOfThemMayBeDamaged()
    {
        SwitchTo("");
        // Arrive switches to the same player and leaves this key alone, so the login meets the
        // damaged text.
        DB.SetString("ServerNotice", "H4sIAAAA");
        Arrive(22);

        Assert.Equal(["Welcome"], Held);
        Assert.Single(Dropped);
        Assert.Empty(Faults);
    }
}
