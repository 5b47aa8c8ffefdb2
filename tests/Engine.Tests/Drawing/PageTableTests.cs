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
                _pages.Hold([.. picture.Select(BatchOf)], pixelsPerUnit: 1);
            }
        }

        Assert.Equal(held, string.Concat(_pages.Held.Order()));
    }

    [Theory]
    [InlineData(2, 0.8, 4 + 16)]
    [InlineData(2, 0.9, 4 + 16 + 64)]
    [InlineData(1.2, 0.8, 4 + 16 + 64)]
    [InlineData(1.2, 0.5, 4 + 16)]
    public void ASmallWindowDoesWithoutTheLargestCopyOfAPageWhoseCoarsestPictureHasPixelsToSpare(float pixelsPerUnit, float ofWindow, int bytes)
    {
        var page = new PicturePage("page", 4, 4, "page.rgba");
        var pages = new PageTable();
        int number = pages.Add(page);
        pages.Learn([PictureOn(page, 2), PictureOn(page, pixelsPerUnit), PictureOn(page, 3)]);

        pages.Hold([BatchOf((char)('0' + number))], ofWindow);

        Assert.Equal(bytes, pages.BytesOf(number));
    }

    [Fact]
    public void PagesThatGrowWithTheWindowMakeRoomForEachOther()
    {
        PicturePage[] two = [new("one", 4, 4, "one.rgba"), new("other", 4, 4, "other.rgba")];
        var pages = new PageTable { Room = 2 * (4 + 16) };
        Array.ForEach(two, page => pages.Add(page));
        pages.Learn(two.Select(page => PictureOn(page, 2)));
        pages.Hold([BatchOf('1')], pixelsPerUnit: 0.5f);
        pages.Hold([BatchOf('2')], pixelsPerUnit: 0.5f);
        Assert.Equal([1, 2], pages.Held.Order());

        pages.Hold([BatchOf('2')], pixelsPerUnit: 1);

        Assert.Equal([2], pages.Held);
    }

    private static Picture PictureOn(PicturePage page, float pixelsPerUnit) =>
        new("picture", page, new PageArea(0, 0, 4, 4), 4 / pixelsPerUnit, 4 / pixelsPerUnit, default);

    private static Batch BatchOf(char page)
    {
        var batch = new Batch { PageCount = 1 };
        batch.Pages[0] = (ushort)(page - '0');
        return batch;
    }
}
