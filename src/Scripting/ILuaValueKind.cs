namespace Scripting;

/// <summary>The unboxed form of a value type's crossing, for code that knows the type.</summary>
internal interface ILuaValueKind<T>
{
    void Push(LuaState state, nint stack, T value);
    T Read(LuaState state, nint stack, int index);
}
