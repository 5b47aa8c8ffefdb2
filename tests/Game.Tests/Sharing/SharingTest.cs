/*
 * Gives sharing tests their choice of cloud server and a way to move the calendar between starts.
 */
using Foundation;
using Game.Cloud;
using Game.Tests;

namespace Tests.Shared;

public abstract partial class SharingTest : HeadlessGame
{
    protected void Use(CloudServerType server) => CloudOptions = CloudOptions with { ServerType = server };

    /// <summary>Makes the next start one on a later day.</summary>
    protected void SkipDays(int days)
    {
        // The game is left before its clock is replaced.
        Leave();
        GameClock.Current = new ScriptedClock(GameClock.Current.Utc.AddDays(days));
    }

    private void Arrive() => PlayUntil("UILogin");
}
