/*
 * Finds by reflection which hook methods a component type overrides and returns them as combined
 * flags, cached per type because the search is slow and its result can't change.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Which hooks a component type overrides, so that the loop calls only those.</summary>
[Flags]
internal enum Hooks
{
    None = 0,
    Frame = 1,
    LateFrame = 2,
    FixedStep = 4,
    Gui = 8,
    Start = 16,
    LevelLoaded = 32,
    Pause = 64,
    Focus = 128,
    Quit = 256,
    Notices = LevelLoaded | Pause | Focus | Quit,
}

internal static class HookTable
{
    private static readonly (Hooks Hook, string Method)[] methods =
    [
        (Hooks.Frame, "OnFrame"), (Hooks.LateFrame, "OnLateFrame"), (Hooks.FixedStep, "OnFixedStep"), (Hooks.Gui, "OnGui"),
        (Hooks.Start, "OnStart"), (Hooks.LevelLoaded, "OnLevelLoaded"), (Hooks.Pause, "OnPause"), (Hooks.Focus, "OnFocus"),
        (Hooks.Quit, "OnQuit"),
    ];

    private static readonly ConcurrentDictionary<Type, Hooks> known = new();

    public static Hooks Of(Type type) => known.GetOrAdd(type, static type =>
    {
        var found = Hooks.None;
        foreach (var (hook, method) in methods)
        {
            // The walk stops below Component, whose own versions don't count; a type not derived
            // from it would run on to null. OnFrame in a base class and OnGui in the type itself
            // give 1 | 8 = 9.
            for (var at = type; at != typeof(Component); at = at!.BaseType)
            {
                var flags = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly;
                // Parameters must match too: a bool for OnPause and OnFocus, none for the others.
                if (at!.GetMethod(method, flags, method is "OnPause" or "OnFocus" ? [typeof(bool)] : []) is { IsVirtual: true })
                    found |= hook;
            }
        }
        return found;
    });
}
