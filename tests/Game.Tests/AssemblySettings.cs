// The game is one to a process: its save, its clock and its configuration are shared by all tests there.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
[assembly: TestFramework("Game.Tests.SideBySide.SideBySideFramework", "Game.Tests")]
