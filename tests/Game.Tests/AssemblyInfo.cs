[assembly: System.Runtime.Versioning.SupportedOSPlatform("linux")]
// The engine and the game keep their state in one place a process, so tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
