using System.Diagnostics;

namespace Game;

/// <summary>Collects the engine's errors as texts and announces each; the statistics report listens.</summary>
public static class MyExpception
{
    private const int MostErrors = 50;

    private static readonly List<string> errList = [];

    public static event Action<string>? NewErrorEvent;

    public static bool HasError => errList.Count > 0;

    public static List<string> GetErrorList() => errList;

    public static void OnLogCallback(string condition, string stackTrace, LogKind type)
    {
        condition = condition.Trim();
        stackTrace = stackTrace.Trim();
        if (condition + stackTrace == "" || type is not (LogKind.Error or LogKind.Assert or LogKind.Exception))
            return;
        var text = $"type: {type}, condition: {condition}, tmplog:, stackTrace: {stackTrace}";
        // Workers log, too; the listeners belong to the main thread.
        MainThread.Post(() => Add(text));
    }

    /// <summary>The types and methods of some frames of the current call stack.</summary>
    public static string GetFramesDesc(int start, int count)
    {
        var frames = new StackTrace(1).GetFrames().Skip(start).Take(count).Select(frame => frame.GetMethod());
        return string.Concat(frames.Select(method => $"{method?.DeclaringType?.Name}.{method?.Name} "));
    }

    private static void Add(string text)
    {
        if (errList.Count == MostErrors)
            errList.RemoveAt(0);
        errList.Add(text);
        NewErrorEvent?.Invoke(text);
    }
}
