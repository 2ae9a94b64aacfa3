/*
 * Registers a LuaValueTable for each of these types with the state. Each has a spread function,
 * which pushes the parts in a fixed order and answers their number, and most have a gather
 * function, which rebuilds the value from the same order starting at a given index; the two must
 * stay in step. RayHit and Touch have only the first.
 */
namespace Scripting;

/// <summary>The engine's value types as the scripts' own tables: vectors, rotations, colours, rays and boxes.</summary>
public static class LuaEngineValues
{
    public static void Register(LuaState lua)
    {
        // The number is how many parts are spread and must match what Push answers; a Vector2
        // gathered at index 3 reads 3 and 4.
        Add("Vector2", 2, (call, value) => Push(call, value.x, value.y),
            (call, at) => new Vector2(call.Number(at), call.Number(at + 1)));
        Add("Vector3", 3, (call, value) => Push(call, value.x, value.y, value.z),
            (call, at) => new Vector3(call.Number(at), call.Number(at + 1), call.Number(at + 2)));
        Add("Vector4", 4, (call, value) => Push(call, value.x, value.y, value.z, value.w),
            (call, at) => new Vector4(call.Number(at), call.Number(at + 1), call.Number(at + 2), call.Number(at + 3)));
        Add("Quaternion", 4, (call, value) => Push(call, value.x, value.y, value.z, value.w),
            (call, at) => new Quaternion(call.Number(at), call.Number(at + 1), call.Number(at + 2), call.Number(at + 3)));
        Add("Color", 4, (call, value) => Push(call, value.r, value.g, value.b, value.a),
            (call, at) => new Color(call.Number(at), call.Number(at + 1), call.Number(at + 2), call.Number(at + 3)));
        // Two parts, not six: origin and direction each cross as one Vector3 value.
        Add("Ray", 2, (call, value) => Push(call, value.origin, value.direction),
            (call, at) => new Ray(call.Read<Vector3>(at), call.Read<Vector3>(at + 1)));
        Add("Bounds", 2, (call, value) => Push(call, value.center, value.Size),
            (call, at) => new Bounds(call.Read<Vector3>(at), call.Read<Vector3>(at + 1)));
        // Without a gather function no part count is given either, so the spread states its 4
        // itself.
        lua.Values.Add(new LuaValueTable<RayHit>("Raycast", static (call, hit) =>
        {
            call.Push(hit.Collider);
            call.Push(hit.Point);
            call.Push(hit.Normal);
            call.Push(hit.Distance);
            return 4;
        }));
        lua.Values.Add(new LuaValueTable<Touch>("Touch", static (call, touch) =>
        {
            call.Push(touch.Id);
            call.Push(touch.Position);
            call.Push(touch.Delta);
            call.Push(touch.Phase);
            return 4;
        }));

        void Add<T>(string name, int parts, LuaValueTable<T>.Spread spread, LuaValueTable<T>.Gather gather) where T : struct =>
            lua.Values.Add(new LuaValueTable<T>(name, spread, parts, gather));
    }

    private static int Push<T>(LuaCall call, params ReadOnlySpan<T> parts)
    {
        foreach (var part in parts)
            call.Push(part);
        return parts.Length;
    }
}
