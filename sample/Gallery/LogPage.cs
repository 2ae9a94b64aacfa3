/*
 * Shows buttons that each dispatch the facade's signal with a log level and a text, and one that
 * toggles the on-screen console. Build starts the facade first, since that sets up the logger and
 * maps the command that answers the signal. Check clicks the three levels, reads the log file back
 * and then opens and closes the console by key.
 */
using System.Collections;

namespace Sample.Gallery;

/// <summary>
/// The way of every feature: a button dispatches a signal, the facade's mapped command does the work. Here it writes
/// log lines, which reach the on-screen console and today's file.
/// </summary>
public sealed class LogPage : IGalleryPage
{
    private readonly LogPageFacade facade = new();

    public string Title => "Log";

    public void Build(SceneObject parent, WidgetKit kit)
    {
        facade.Startup();
        var x = -330;
        foreach (var level in new[] { LogLevel.INFO, LogLevel.WARN, LogLevel.ERROR })
        {
            // The loop variable is new in each round, so each button keeps its own level.
            kit.Button(parent, level.ToString(), x, -250, 160, () => facade.Signals.Said.Dispatch(level, $"a line of level {level}"));
            x += 180;
        }
        var console = parent.AddComponent<ConsoleLog>();
        kit.Button(parent, "Console", x, -250, 160, () => console.show = !console.show, "button_calm");
        var hint = kit.Label(parent, "The back-quote key opens the console, too.", 0, -195, 800, 30, 20, GallerySkin.Ink);
        hint.Owner.Name = "Hint";
    }

    public IEnumerable Check(GalleryUser user)
    {
        var console = user.Page.GetComponent<ConsoleLog>()!;
        var prints = EngineLog.PrintsToConsole;
        // Silences the engine's own printing while the test lines are logged; the former setting
        // is put back below.
        EngineLog.PrintsToConsole = false;
        foreach (var name in new[] { "INFO", "WARN", "ERROR" })
        {
            foreach (var step in user.Click(user.Find<Button>(name).Owner))
                yield return step;
        }
        // The line need not be in the file at once, so it gets 30 frames to arrive.
        foreach (var step in GalleryUser.Wait(30))
            yield return step;
        EngineLog.PrintsToConsole = prints;
        // Of several files with this name, the path that sorts last is taken.
        var file = Directory.GetFiles(Folders.Persistent + "/MrbexLog", "Gallery.log", SearchOption.AllDirectories).Max()!;
        // ERROR was clicked last, so its line has to be the last one.
        user.Expect(File.ReadLines(file).Last().EndsWith(", a line of level ERROR"), "an error should soon be in today's file");

        foreach (var step in user.Strike(KeyCode.BackQuote))
            yield return step;
        user.Expect(console.show, "the back-quote key should open the console");
        foreach (var step in user.Strike(KeyCode.BackQuote))
            yield return step;
        user.Expect(!console.show, "the back-quote key should close the console");
    }
}
