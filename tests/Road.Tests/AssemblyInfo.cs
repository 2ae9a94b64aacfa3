// Clients share the display and the sound of the process, so they take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
