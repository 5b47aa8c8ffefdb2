/*
 * Checks the limits on what one player may leave with another: how many unread records from one
 * sender, and how large each may be. Ann and cyd write to bob by naming him as _owner, and the
 * status codes show what was taken.
 */
namespace Backend.Tests;

/// <summary>Who reads an inbox has to read all of it, so nobody can fill another's.</summary>
public sealed class InboxTests : IDisposable
{
    private const string Share = "buckets/GameUserShareData/objects";

    private readonly TestCloud _cloud = new();
    private readonly TestPlayer _ann;
    private readonly TestPlayer _bob;

    public InboxTests() => (_ann, _bob) = (_cloud.Join("ann"), _cloud.Join("bob"));

    public void Dispose() => _cloud.Dispose();

    [Fact]
    public void OneSenderHasAHundredPlacesUntilSomeAreRead()
    {
        int[] answers = [.. Enumerable.Range(0, 102).Select(_ => Write(_ann))];
        Assert.Equal([.. Enumerable.Repeat(201, 100), 403, 403], answers);
        // Places are counted for each sender, so ann's full hundred does not shut out cyd.
        Assert.Equal(201, Write(_cloud.Join("cyd")));

        // Deleting one record frees exactly one place: ann's next write is taken and the one after
        // it refused.
        _bob.Ask($"DELETE {Share}/{_bob.Query("GameUserShareData")[0]["_id"]}");
        Assert.Equal([201, 403], [Write(_ann), Write(_ann)]);
    }

    [Fact]
    public void NothingLargeIsLeftWithAnotherPlayer()
    {
        string large = new('x', 8 << 10);
        string friend = (string)_ann.Ask($"POST {Share}", $$"""{"DataType":2,"Value5":"{{_ann.Id}}","_owner":"{{_bob.Id}}"}""")["_id"]!;

        Assert.Equal(413, Write(_ann, large));
        // The record was small when it was made, so the limit has to hold for changes as well.
        Assert.Equal(413, _ann.Send($"PUT {Share}/{friend}", $$"""{"DataType":2,"Value5":"{{_ann.Id}}","Value6":"{{large}}"}""").Status);
        Assert.Equal(413, _ann.Send($"POST {Share}", $$"""{"DataType":6,"Value1":1,"Mark":"{{large}}","_owner":"{{_bob.Id}}"}""").Status);
        // Without _owner the record stays with ann herself, and the same 8192 characters are
        // accepted.
        Assert.Equal(201, _ann.Send($"POST {Share}", $$"""{"DataType":4,"Value2":"{{large}}"}""").Status);
    }

    private int Write(TestPlayer sender, string text = "") =>
        sender.Send($"POST {Share}", $$"""{"DataType":1,"Value1":2,"Value2":"{{text}}","Value4":"{{sender.Id}}","_owner":"{{_bob.Id}}"}""").Status;
}
