/*
 * Plays a person at the gallery by feeding a scripted pointer and keys to the engine, frame by
 * frame. CheckAll puts that input in place, shows the pages in turn, runs the steps of each and
 * takes the input out again at the end. The actions are lazy iterators: calling one does nothing
 * until its steps are enumerated, so callers loop over them and yield each step on.
 */
using System.Collections;

namespace Sample.Gallery;

/// <summary>Stands in for the person who clicks through the gallery, and notes what did not happen as it should.</summary>
public sealed class GalleryUser(GalleryScene scene)
{
    private readonly ScriptedInput input = new();

    public List<string> Complaints { get; } = [];

    /// <summary>How many things were looked at.</summary>
    public int Checked { get; private set; }

    public ScriptedInput Input => input;

    public SceneObject Page => scene.Page(scene.Current);

    /// <summary>Goes through all pages and their checks.</summary>
    public IEnumerable CheckAll()
    {
        Engine.Input.Source = input;
        for (var i = 0; i < GalleryScene.Pages.Count; i++)
        {
            foreach (var step in Check(i))
                yield return step;
        }
        Engine.Input.Source = null;
    }

    public T Find<T>(string name) where T : class =>
        Page.FindDeep(name)?.GetComponent<T>() ?? throw new InvalidOperationException($"No {typeof(T).Name} '{name}' on the page");

    /// <summary>
    /// A failed check is noted under the title of the page then shown, and the run goes on.
    /// </summary>
    public void Expect(bool holds, string what)
    {
        Checked++;
        if (!holds)
            Complaints.Add($"{GalleryScene.Pages[scene.Current].Title}: {what}");
    }

    public Vector2 PointOf(SceneObject target, float x = 0, float y = 0) => scene.Camera.WorldToScreen(target.TransformPoint(new Vector3(x, y, 0)));

    public IEnumerable Click(SceneObject target, float x = 0, float y = 0)
    {
        // Move, press and release each get a frame of their own, so that the engine can see them
        // one after the other.
        input.Pointer = PointOf(target, x, y);
        yield return null;
        input.Press();
        yield return null;
        input.Release();
        yield return null;
    }

    public IEnumerable Drag(Vector2 from, Vector2 to, int frames = 8)
    {
        input.Pointer = from;
        yield return null;
        input.Press();
        yield return null;
        for (var i = 1; i <= frames; i++)
        {
            // Counting from 1 makes the last step land exactly on the target; with 8 frames the
            // pointer advances an eighth of the way at a time.
            input.Pointer = Vector2.Lerp(from, to, (float)i / frames);
            yield return null;
        }
        input.Release();
        yield return null;
    }

    public IEnumerable Strike(KeyCode key)
    {
        input.Press(key);
        yield return null;
        input.Release(key);
        yield return null;
    }

    private IEnumerable Check(int page)
    {
        scene.Show(page);
        yield return null;
        yield return null;
        foreach (var step in GalleryScene.Pages[page].Check(this))
            yield return step;
    }

    public static IEnumerable Wait(int frames)
    {
        for (var i = 0; i < frames; i++)
            yield return null;
    }
}
