/*
 * Walks through a method's IL one instruction at a time: it looks up the opcode, resolves the
 * operand if that is a method token, and skips the operand by its size. A single wrong size would
 * make it read operands as opcodes from there on. The walk is lazy, and a method without a body,
 * such as an abstract one, yields nothing.
 */
using System.Buffers.Binary;
using System.Reflection;
using System.Reflection.Emit;

namespace Game;

/// <summary>Reads from a method's code which others it calls.</summary>
internal static class CalledMethods
{
    private const short TwoByteMark = 0xFE;

    /// <summary>
    /// Opcode values are signed, and those of two bytes would be negative; the cast to ushort makes
    /// ceq 0xFE01, the key that the lookup builds from its bytes.
    /// </summary>
    private static readonly Dictionary<int, OpCode> codes = typeof(OpCodes).GetFields()
        .Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static code => (int)(ushort)code.Value);

    public static IEnumerable<MethodBase> Of(MethodBase caller)
    {
        var il = caller.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (var at = 0; at < il.Length;)
        {
            var code = il[at] == TwoByteMark ? codes[TwoByteMark << 8 | il[at + 1]] : codes[il[at]];
            at += code.Size;
            // Includes constructors behind newobj and methods that are only loaded for a delegate
            // by ldftn, not just plain calls.
            if (code.OperandType is OperandType.InlineMethod && Resolve(caller, BinaryPrimitives.ReadInt32LittleEndian(il.AsSpan(at))) is { } called)
                yield return called;
            at += SizeOfOperand(code.OperandType, il.AsSpan(at));
        }
    }

    /// <summary>
    /// Tokens in generic code can refer to type parameters, hence the arguments. Constructors are
    /// never generic methods, and asking them for arguments would throw.
    /// </summary>
    private static MethodBase? Resolve(MethodBase caller, int token) =>
        caller.Module.ResolveMethod(token, caller.DeclaringType?.GetGenericArguments(), caller.IsGenericMethod ? caller.GetGenericArguments() : null);

    /// <summary>
    /// A switch holds its number of targets and then four bytes for each: three targets make 16.
    /// </summary>
    private static int SizeOfOperand(OperandType type, ReadOnlySpan<byte> operand) => type switch
    {
        OperandType.InlineNone => 0,
        OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
        OperandType.InlineVar => 2,
        OperandType.InlineI8 or OperandType.InlineR => 8,
        OperandType.InlineSwitch => 4 + 4 * BinaryPrimitives.ReadInt32LittleEndian(operand),
        _ => 4,
    };
}
