/*
 * Plays from the title until the login succeeds, lets four ticks settle, then requires the next
 * one to allocate nothing.
 */
using Game.Cloud;

namespace Game.Tests.CloudClient;

public sealed class IdleTests : HeadlessGame
{
    [Fact]
    public void ALoggedInTickWithoutARequestAllocatesNothing()
    {
        StartAtTitle();
        PlayUntil(() => CloudLoginManager.Instance!.CurrLoginState == KiiLoginState.LoginSuccess);
        Play(4);

        Assert.Equal(0, Garbage.Of(() => Play(1)));
    }
}
