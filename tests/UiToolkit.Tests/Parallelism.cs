// What is drawn lives on one thread, and its parts share what they work with.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
