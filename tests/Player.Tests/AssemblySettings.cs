// There is one player to a process.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
