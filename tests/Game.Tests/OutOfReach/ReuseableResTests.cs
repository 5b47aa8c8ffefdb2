/*
 * Checks the order in which the pool of reusable resources serves a request: a free one, then a
 * clone, then a newly loaded one. Jingle records in Origin how it came about, which is how the
 * test tells them apart.
 */
using Foundation;
using Game.OutOfReach;

namespace Game.Tests.OutOfReach;

public sealed class ReuseableResTests : TestGame
{
    [Fact]
    public void AFreeOneComesBeforeACloneAndACloneBeforeLoading()
    {
        var pool = new ReuseableResManager<Jingle>();
        Jingle first = pool.LoadRes("Bell")!;
        pool.AddLoadedRes(first);

        Assert.Equal("loaded Bell", first.Origin);
        Assert.Same(first, pool.LoadRes("Bell"));
        // The first one is in use since the request before, so a copy is made of it.
        Assert.Equal("cloned", pool.LoadRes("Bell")!.Origin);

        // One update finishes a Jingle, which frees it for the next request.
        pool.Update();
        Assert.Same(first, pool.LoadRes("Bell"));

        for (int left = Ticks.FromSeconds(21); left > 0; left--)
        {
            Clock.Advance();
        }

        // After 21 seconds the loaded one is no longer handed out.
        pool.Update();
        Assert.Equal("cloned", pool.LoadRes("Bell")!.Origin);

        pool.Clear();
        Assert.Equal("loaded Bell", pool.LoadRes("Bell")!.Origin);
    }

    private sealed class Jingle : ReuseableRes
    {
        private bool _played;

        public string Origin { get; private set; } = "";

        public override void LoadRes() => Origin = $"loaded {Name}";

        public override ReuseableRes Clone() => new Jingle { Origin = "cloned" };

        public override void Update() => _played = true;

        public override bool IsFinish() => _played;
    }
}
