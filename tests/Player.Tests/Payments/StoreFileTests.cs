/*
 * Checks that payments survive the loss, locking or failed writing of either of the two files in
 * which StoreFile keeps them. Each test writes through one StoreFile and reads through a new one,
 * so the answer comes from the disk. A directory named like the first file plus ".new" blocks
 * writing that file.
 */
using Game.Shop;

namespace Player.Tests.Payments;

public sealed class StoreFileTests : IDisposable
{
    private static readonly Payment Pass = new(1, "pass", new DateTime(2026, 5, 1), Expires: new DateTime(2026, 5, 8));

    private readonly string _folder = Directory.CreateTempSubdirectory("store").FullName;

    private string First => Path.Combine(_folder, "store.json");

    private string Second => First + "-copy";

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void OneOfTheTwoBooksCanBeLostAtAnyTime()
    {
        StoreFile books = Open();
        Assert.True(books.Add(Pass));
        Assert.True(books.Finish(Pass.OrderId));
        foreach (string lost in (string[])[First, Second, First, First, Second])
        {
            // Overwrites the file with zeros, and below it is deleted. Losing the second straight
            // after the first works only if opening has rebuilt the first; asking for the length
            // would also fail without the file.
            File.WriteAllBytes(lost, new byte[new FileInfo(lost).Length]);
            Assert.Equal([Pass with { Finished = true }], Open().Payments);
            File.Delete(lost);
            Assert.Equal([Pass with { Finished = true }], Open().Payments);
        }
    }

    /// <summary>By old books a finished order would be paid again.</summary>
    [Fact]
    public void TheSecondIsNeverBehindTheFirst()
    {
        StoreFile books = Open();
        Assert.True(books.Add(Pass));
        Directory.CreateDirectory(First + ".new");
        // The first cannot be written, yet the second already holds the finished order: it must be
        // written before the first.
        Assert.False(books.Finish(Pass.OrderId));
        File.Delete(First);
        Directory.Delete(First + ".new");
        Assert.Equal([Pass with { Finished = true }], Open().Payments);
    }

    /// <summary>The player has heard that nothing was paid.</summary>
    [Fact]
    public void APaymentThatOnlyTheSecondKnowsWasNeverMade()
    {
        StoreFile books = Open();
        Assert.True(books.Add(Pass));
        Directory.CreateDirectory(First + ".new");
        Assert.False(books.Add(Pass with { OrderId = 2 }));
        Directory.Delete(First + ".new");
        // The first decides while it exists, and opening also removes payment 2 from the second,
        // as the check without the first shows.
        Assert.Equal([Pass], Open().Payments);
        File.Delete(First);
        Assert.Equal([Pass], Open().Payments);
    }

    /// <summary>What is bought next would be written over them.</summary>
    [Fact]
    public void BooksOfWhichOnlyTheSecondIsLeftAreNotEmptyWhileThatIsLocked()
    {
        Assert.True(Open().Add(Pass));
        File.Delete(First);
        using (File.Open(Second, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            // Read() must report failure here; an empty list would pass for a player who has
            // bought nothing.
            Assert.False(new StoreFile(_folder).Read());
        }

        Assert.Equal([Pass], Open().Payments);
    }

    /// <summary>Nobody is refused a purchase, or finds the store closed, because a virus scanner is at work.</summary>
    [Fact]
    public async Task BooksThatAreLockedForAMomentAreAwaited()
    {
        DirectoryInfo obstacle = Directory.CreateDirectory(First + ".new");
        // Removes the obstacle while Add is at work, so Add succeeds only by trying again.
        Task moment = Later.Do(100, obstacle.Delete);
        Assert.True(Open().Add(Pass));
        await moment;

        FileStream scanner = File.Open(First, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        moment = Later.Do(100, scanner.Dispose);
        Assert.Equal([Pass], Open().Payments);
        // Waits for the helper task, so that it has finished before the folder is deleted.
        await moment;
    }

    /// <summary>
    /// A new StoreFile remembers nothing of the earlier ones and has to read both files again.
    /// </summary>
    private StoreFile Open()
    {
        var books = new StoreFile(_folder);
        Assert.True(books.Read());
        return books;
    }
}
