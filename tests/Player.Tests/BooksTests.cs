using Foundation;
using Game.Shop;

namespace Player.Tests;

/// <summary>The watch over a year's gifts, with faults planted.</summary>
public sealed class BooksTests : PlayerTest
{
    private readonly Books _books = new();

    public BooksTests()
    {
        Log.Written += _books.Note;
        Life.TickEnded += _books.EndTick;
        Start();
    }

    public override void Dispose()
    {
        Log.Written -= _books.Note;
        base.Dispose();
    }

    [Theory]
    [InlineData("Store", 2, null)]
    [InlineData("Facebook", 1, null)]
    [InlineData("Facebook", 2, "paid twice: Facebook")]
    [InlineData("Challenge", 1, "paid to the wrong one: Challenge")]
    [InlineData("Forgotten", 1, "nobody would notice if Forgotten paid twice")]
    public void AGiftThatComesTwiceOrToTheWrongOneIsNoticedAndSoIsOneWithoutARule(string reason, int times, string? fault)
    {
        for (; times > 0; times--)
        {
            Ledger.Grant(RewardValue.Coins(5), reason);
        }

        Play(ticks: 1);

        string? found = _books.FindFault();
        Assert.True(fault is null ? found is null : found?.StartsWith(fault, StringComparison.Ordinal) == true, found);
    }
}
