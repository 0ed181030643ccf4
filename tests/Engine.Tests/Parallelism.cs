// Tests that count allocated bytes are disturbed by whoever else makes the collector run.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
