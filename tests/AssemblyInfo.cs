// Run the tests one after another, because a process can only run one engine.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
