// A game belongs to one thread and one folder, and its pace is part of what is proved.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
