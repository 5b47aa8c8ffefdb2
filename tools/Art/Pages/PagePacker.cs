/*
 * Splits a group by size: each large picture becomes a page at once, the others are sorted and
 * handed to Fill, which takes as many from the front as one page holds. Pack goes on from the
 * first one left over until none remains. It is an iterator, so pages are made only while the
 * caller enumerates.
 */
namespace Art.Pages;

/// <summary>
/// Lays the pictures of a group out on as few pages as needed, in rows of like height. A large picture
/// gets a page of its own, so that it is loaded only when it is shown.
/// </summary>
public static class PagePacker
{
    private const int Largest = 4096;
    private const int Usual = 2048;
    private const int Large = 1100;

    public static IEnumerable<Page> Pack(string group, IEnumerable<Placement> pictures)
    {
        ILookup<bool, Placement> bySize = pictures.ToLookup(picture => Math.Max(picture.Pixels.Width, picture.Pixels.Height) > Large);
        foreach (Placement picture in bySize[true])
        {
            yield return new Page($"{group}-{picture.Recipe.Names[0]}", picture.SpaceWidth, picture.SpaceHeight, [picture.At(0, 0)]);
        }

        // Larger steps come first, so x and y stay multiples of the step of the picture being
        // placed. A picture of step 8 before one of step 16 could leave the latter at x = 24.
        Placement[] rest = [.. bySize[false]
            .OrderByDescending(picture => picture.Step)
            .ThenByDescending(picture => picture.SpaceHeight)
            .ThenByDescending(picture => picture.SpaceWidth)
            .ThenBy(picture => picture.Recipe.Names[0], StringComparer.Ordinal)];
        // One width serves all pages of the group. The sum is a long, as areas could overflow an
        // int.
        int width = rest.Sum(picture => (long)picture.SpaceWidth * picture.SpaceHeight) > Usual * Usual ? Largest : Usual;
        for (int number = 0, start = 0; start < rest.Length; number++)
        {
            Page page = Fill($"{group}-{number}", width, rest.AsSpan(start));
            start += page.Pictures.Count;
            yield return page;
        }
    }

    private static Page Fill(string name, int width, ReadOnlySpan<Placement> pictures)
    {
        var placed = new List<Placement>();
        int x = 0, y = 0, row = 0;
        foreach (Placement picture in pictures)
        {
            if (x + picture.SpaceWidth > width)
            {
                x = 0;
                y += row;
                row = 0;
            }

            // The first picture always fits, since none here is longer than 1100 pixels; so placed
            // is never empty and Pack always moves on.
            if (y + picture.SpaceHeight > Largest)
            {
                break;
            }

            placed.Add(picture.At(x, y));
            x += picture.SpaceWidth;
            row = Math.Max(row, picture.SpaceHeight);
        }

        // The first picture has the largest step on the page: with 16, a height of 1000 becomes
        // 1008.
        return new Page(name, width, Placement.RoundUp(y + row, placed[0].Step), placed);
    }
}
