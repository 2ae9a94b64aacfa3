/*
 * Works out afresh on each call what a role may wear, from its level and the model
 * OpenWorld.LookOf gives it; OpenWorld checks choices against these lists.
 */
namespace Sample.Servers;

/// <summary>The portraits and frames that a keeper owns: his own face first, and more with his level.</summary>
internal static class Portraits
{
    private const uint Rowan = 1;
    private const uint Linnea = 7;

    private static readonly (uint Id, int Level)[] icons = [(2, 1), (6, 1), (5, 3), (4, 4), (3, 5), (Rowan, 6), (Linnea, 6)];
    private static readonly (uint Id, int Level)[] frames = [(1, 1), (2, 3), (3, 5)];

    public static uint FaceOf(Role role) => OpenWorld.LookOf(role) == OpenWorld.Rowan ? Rowan : Linnea;

    /// <summary>
    /// From level 6 the list holds the own face too; Distinct keeps the one in front.
    /// </summary>
    public static IReadOnlyCollection<uint> IconsOf(Role role) => [.. Earned(icons, role).Prepend(FaceOf(role)).Distinct()];

    public static IReadOnlyCollection<uint> FramesOf(Role role) => [.. Earned(frames, role)];

    private static IEnumerable<uint> Earned((uint Id, int Level)[] list, Role role) =>
        list.Where(one => one.Level <= role.Level).Select(static one => one.Id);
}
