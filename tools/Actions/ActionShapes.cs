using System.Runtime.CompilerServices;

namespace Tools.Actions;

/// <summary>
/// The texts of everything that exists once for each number of arguments: the callables, their argument holders and
/// the operations that queue them.
/// </summary>
public static class ActionShapes
{
    private const int MostArguments = 16;

    private const string Head = "// Written by tools/Actions; change that and run it.\n#nullable enable\nnamespace Game;\n";

    /// <summary>One callable shape: so many arguments, with a result or without.</summary>
    private readonly record struct Shape(int Count, bool HasResult)
    {
        public string Callable => (HasResult ? "MyFunc" : "MyAction") + Types;

        public string Holder => (HasResult ? "PoolAllocatedFunc" : "PoolAllocatedAction") + Types;

        public string Types => Generic(i => $"T{i}", "TResult");

        public string VariantTypes => Generic(i => $"in T{i}", "out TResult");

        public string Parameters => Join(i => $"T{i} t{i}");

        public string Arguments => Join(i => $"t{i}");

        public string AfterAction(string list) => list == "" ? "" : ", " + list;

        public string Join(Func<int, string> item, string separator = ", ") =>
            string.Join(separator, Enumerable.Range(1, Count).Select(item));

        private string Generic(Func<int, string> item, string result)
        {
            var types = Enumerable.Range(1, Count).Select(item).Concat(HasResult ? [result] : []).ToList();
            return types.Count == 0 ? "" : $"<{string.Join(", ", types)}>";
        }
    }

    private static readonly Shape[] Actions = [.. Enumerable.Range(0, MostArguments + 1).Select(count => new Shape(count, false))];
    private static readonly Shape[] Functions = [.. Enumerable.Range(0, MostArguments + 1).Select(count => new Shape(count, true))];
    private static readonly Shape[] All = [.. Actions, .. Functions];

    /// <summary>Where the files belong.</summary>
    public static string Folder { get; } = Path.GetFullPath("../../src/Game/Framework/Actions/Generated", SourceFolder());

    public static IEnumerable<(string Name, string Text)> Files() =>
    [
        ("MyAction.cs", Head + string.Concat(Actions.Select(shape => Callable(shape, "void")))),
        ("MyFunc.cs", Head + string.Concat(Functions.Select(shape => Callable(shape, "TResult")))),
        ("PoolAllocatedAction.cs", Head + string.Concat(Actions.Skip(1).Select(Holder))),
        ("PoolAllocatedFunc.cs", Head + string.Concat(Functions.Select(Holder))),
        ("IActionQueue.cs", Members("interface IActionQueue", All.Select(shape => $"    void {Queue(shape)};\n"))),
        ("DelayActionProcessor.cs", Members("class DelayActionProcessor", All.Skip(1).Select(QueueInHolder))),
        ("AsyncActionProcessor.cs", Members("class AsyncActionProcessor", All.Select(QueueUnderLock))),
    ];

    private static string SourceFolder([CallerFilePath] string path = "") => Path.GetDirectoryName(path)!;

    private static string Members(string type, IEnumerable<string> members) =>
        $"{Head}\npublic partial {type}\n{{\n{string.Join('\n', members)}}}\n";

    private static string Count(Shape shape) => shape.Count == 1 ? "1 argument" : $"{shape.Count} arguments";

    private static string Queue(Shape shape) =>
        $"QueueAction{shape.Types}({shape.Callable} action{shape.AfterAction(shape.Parameters)})";

    private static string Callable(Shape shape, string result)
    {
        var what = shape.HasResult ? "returns a value" : "returns nothing";
        return $"""

            /// <summary>A callable of {Count(shape)} that {what}.</summary>
            public delegate {result} {(shape.HasResult ? "MyFunc" : "MyAction")}{shape.VariantTypes}({shape.Parameters});

            """;
    }

    private static string Holder(Shape shape)
    {
        var fields = shape.Join(i => $"    private T{i}? m_T{i};\n", "");
        var store = shape.Join(i => $"        m_T{i} = t{i};\n", "");
        var clear = shape.Join(i => $"        m_T{i} = default;\n", "");
        return $$"""

            /// <summary>Carries one queued call of {{Count(shape)}}.</summary>
            public sealed class {{shape.Holder}} : PooledCall<{{shape.Holder}}>
            {
                private {{shape.Callable}}? m_Action;
            {{fields}}
                public void Init({{shape.Callable}} action{{shape.AfterAction(shape.Parameters)}})
                {
                    m_Action = action;
            {{store}}    }

                protected override void Call() => m_Action!({{shape.Join(i => $"m_T{i}!")}});

                protected override void Clear()
                {
                    m_Action = null;
            {{clear}}    }
            }

            """;
    }

    // The one-off lambda captures a copy: parameters captured directly would cost an object at every call.
    private static string QueueInHolder(Shape shape) => $$"""
            public void {{Queue(shape)}}
            {
                if (Rent<{{shape.Holder}}>() is not { } holder)
                {
                    var call = {{(shape.Count == 0 ? "action" : $"(action, {shape.Arguments})")}};
                    QueueOnce(() => call{{(shape.Count == 0 ? "" : ".action")}}({{shape.Join(i => $"call.t{i}")}}), action{{shape.AfterAction(shape.Arguments)}});
                    return;
                }
                holder.Init(action{{shape.AfterAction(shape.Arguments)}});
                m_Actions.Enqueue(holder.Entry);
            }

        """;

    private static string QueueUnderLock(Shape shape) => $$"""
            public void {{Queue(shape)}}
            {
                lock (m_Lock)
                    m_ActionQueue.QueueAction(action{{shape.AfterAction(shape.Arguments)}});
            }

        """;
}
