using Player.Tests;

namespace Tests.Shared;

public abstract partial class LoginTest : AccountTest;
