using Engine.Drawing;
using Engine.Pictures;

namespace Engine.Tests.Drawing;

public sealed class PageTableTests
{
    private const int PageBytes = 4;

    private readonly PageTable _pages = new() { Room = 3 * PageBytes };

    public PageTableTests()
    {
        for (int number = 1; number <= 5; number++)
        {
            _pages.Add(new PicturePage($"{number}", 1, 1, $"{number}.rgba"));
        }

        _pages.Add(new PicturePage("without a file", 1, 1, file: null));
    }

    [Theory]
    [InlineData("1 2 3", "123")]
    [InlineData("1 2 3 1 4", "134")]
    [InlineData("1 2 3 45 1", "145")]
    [InlineData("1 2345", "2345")]
    [InlineData("6 1 2 3 4", "2346")]
    [InlineData("1 2 3 -2 -2 4", "134")]
    [InlineData("1 2 3 -2 -2 4 5", "345")]
    [InlineData("1 2 +5 3", "235")]
    public void WhatWasNotDrawnForTheLongestMakesRoomIfItCanComeBack(string pictures, string held)
    {
        foreach (string picture in pictures.Split(' '))
        {
            if (picture is ['-', char released])
            {
                _pages.Release(released - '0');
            }
            else if (picture is ['+', char called])
            {
                _pages.Call(_pages[called - '0']);
            }
            else
            {
                _pages.Hold([.. picture.Select(BatchOf)]);
            }
        }

        Assert.Equal(held, string.Concat(_pages.Held.Order()));
    }

    private static Batch BatchOf(char page)
    {
        var batch = new Batch { PageCount = 1 };
        batch.Pages[0] = (ushort)(page - '0');
        return batch;
    }
}
