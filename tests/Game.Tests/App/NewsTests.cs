using Game.App;

namespace Game.Tests.App;

public sealed class NewsTests : TestGame
{
    private enum Rumour
    {
        True,
        False,
    }

    [Fact]
    public void WhatCantBeShownCostsTheTellerNothing()
    {
        var heard = new List<Rumour>();
        News.Tell(Rumour.True);
        News.Listen<Rumour>(rumour => heard.Add(rumour == Rumour.True ? rumour : throw new InvalidOperationException("unheard of")));

        News.Tell(Rumour.False);
        News.Tell(Rumour.True);

        Assert.Equal([Rumour.True], heard);
        Assert.Equal("showing Rumour.False failed", Assert.Single(Errors).Split(':')[0].Trim());
    }
}
