/*
 * Adds to AccountTest the choice of the server type, made before a login, and a clock that jumps
 * whole days.
 */
using Game.Cloud;
using Player.Tests;

namespace Tests.Shared;

public abstract partial class SharingTest : AccountTest
{
    protected void Use(CloudServerType server) => Life.Cloud = Life.Cloud with { ServerType = server };

    protected static void SkipDays(int days) => MoveClock(24 * days);

    /// <summary>There is no title to wait for.</summary>
    private static void Arrive()
    {
    }
}
