/*
 * Checks how GameObjectPool lends copies of a template and gets them back. Copies come out
 * inactive and are shown by their borrower; afterwards they are freed, destroyed or simply left
 * hidden, and the tests tell by reference whether the next request returns the same node.
 */
using Engine.Scenes;
using Game.App;

namespace Game.Tests.App;

public sealed class GameObjectPoolTests : HeadlessGame
{
    private const string Path = "UIPerfab/UIFTUEMask";

    private static GameObjectPool Pool => GameObjectPool.Instance;

    [Fact]
    public void CopiesComeBackHiddenAndAreUsedAgain()
    {
        StartAtTitle();
        Node first = Pool.InstantiateResource(Path, CacheLevel.Cache5min)!;
        Assert.False(first.Active);
        first.Active = true;
        first.Position = new(5, 5, 0);

        Pool.FreeToPool(first);
        // Freed twice on purpose: if it lay in the pool twice, both requests below would return
        // it.
        Pool.FreeToPool(first);

        Assert.Same(first, Pool.InstantiateResource(Path, CacheLevel.Cache5min));
        // Position and visibility left by the last user must not reach the next.
        Assert.Equal(default, first.Position);
        Assert.False(first.Active);
        Assert.NotSame(first, Pool.InstantiateResource(Path, CacheLevel.Cache5min));
        Assert.False(Pool.IsCacheObject(Pool.InstantiateResource(Path, CacheLevel.NoCache)!));
        Assert.Null(Pool.InstantiateResource("Effects/Nothing", CacheLevel.Cache5min));
    }

    [Fact]
    public void AFreeCopyThatWasDestroyedIsLetGo()
    {
        StartAtTitle();
        Node gone = Pool.InstantiateResource(Path, CacheLevel.Cache5min)!;
        Pool.FreeToPool(gone);
        // Destroyed while it lies free, so the pool has to pass over it instead of lending a dead
        // node.
        gone.Destroy();

        Assert.NotSame(gone, Pool.InstantiateResource(Path, CacheLevel.Cache5min));
        Assert.False(Pool.IsCacheObject(gone));
    }

    [Fact]
    public void WhatItsUserHidAndForgotIsTakenBack()
    {
        StartAtTitle();
        // Never shown nor freed; being inactive is enough to count as hidden.
        Node hidden = Pool.InstantiateResource(Path, CacheLevel.Cache5min)!;
        Node shown = Pool.InstantiateResource(Path, CacheLevel.Cache5min)!;
        Node gone = Pool.InstantiateResource(Path, CacheLevel.Cache5min)!;
        shown.Active = true;
        gone.Destroy();

        // Gives the pool time to collect inactive copies that nobody freed. The shown one must
        // stay with its user.
        Play(12);

        Assert.Same(hidden, Pool.InstantiateResource(Path, CacheLevel.Cache5min));
        Assert.NotSame(shown, Pool.InstantiateResource(Path, CacheLevel.Cache5min));
        Assert.False(Pool.IsCacheObject(gone));
    }
}
