// The game is one to a process: its save, its clock and its configuration are shared by all tests.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
