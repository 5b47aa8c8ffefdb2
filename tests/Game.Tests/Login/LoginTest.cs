using Game.Cloud;
using Game.Config;
using Game.Tests;

namespace Tests.Shared;

public abstract partial class LoginTest : HeadlessGame
{
    protected static CloudLoginManager Login => CloudLoginManager.Instance!;

    protected static LocalUser User => LocalUser.Current;
}
