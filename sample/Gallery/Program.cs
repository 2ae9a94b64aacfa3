namespace Sample.Gallery;

/// <summary>
/// Opens the gallery in a window, or with "--template Templates/UI/Notice" one template, shown anew whenever its text
/// changes. "--size 1920x1080" sets the window, "--pictures FOLDER" saves a picture of each page, or with "--page Lists" of one, and quits.
/// "--script 'PopupHelper.FloatWord("Hello")'" runs a line of script in the client's main scene instead, on the sample as it was last built;
/// "--language CN" has it speak Chinese.
/// "--check QVResourceBaseTest" runs one of the client's diagnostic components by itself.
/// </summary>
public static class Program
{
    public static int Main(string[] args)
    {
        var size = (Option("--size") ?? "1138x640").Split('x').Select(int.Parse).ToArray();
        Host.Start(Window.Open("Gallery", size[0], size[1]));
        // "./run gallery" says where the packages are, "dotnet run" doesn't.
        if (Environment.GetEnvironmentVariable("CLIENT_PACKAGED_FOLDER") == null)
            Folders.Packaged = "artifacts/packaged";
        if (Option("--check") is { } check)
            return Check(check);
        if (Option("--template") is { } template)
            return Preview(template, Option("--pictures"));
        ServiceInfo.Language = Option("--language") ?? "EN";
        if (Option("--script") is { } script)
            return Stage(script, Option("--pictures"));
        var packages = SamplePackages.Open();
        Host.StepUntil(() => packages.IsReady, 300);
        var scene = new GalleryScene();
        if (Option("--pictures") is not { } folder)
        {
            Host.Run();
            return 0;
        }
        Directory.CreateDirectory(folder);
        Clock.UseVirtual(1.0 / 60);
        for (var i = 0; i < GalleryScene.Pages.Count; i++)
        {
            if (Option("--page") is { } page && page != GalleryScene.Pages[i].Title)
                continue;
            scene.Show(i);
            Host.Step(90);
            File.WriteAllBytes(Path.Combine(folder, $"{GalleryScene.Pages[i].Title}-{size[0]}x{size[1]}.png"), ScreenCapture.Take().EncodePng());
        }
        Host.Screen!.Close();
        return 0;

        string? Option(string name) => Array.IndexOf(args, name) is >= 0 and var at && at + 1 < args.Length ? args[at + 1] : null;
    }

    private static int Check(string component)
    {
        if (typeof(QVResourceBase).Assembly.GetType($"{nameof(Game)}.{component}") is not { } type)
        {
            Console.Error.WriteLine($"There is no component {component}");
            return 1;
        }
        var camera = new SceneObject("Camera") { Tag = Camera.MainTag, Position = new Vector3(0, 1.5f, 6) }.AddComponent<Camera>();
        camera.Owner.LookAt(new Vector3(0, 0.8f, 0));
        new SceneObject("Sun") { LocalEulerAngles = new Vector3(45, 200, 0) }.AddComponent<Light>();
        new SceneObject(component).AddComponent(type);
        Host.Run();
        return 0;
    }

    private static int Preview(string template, string? folder)
    {
        var preview = new SceneObject("Preview") { Persistent = true }.AddComponent<TemplatePreview>();
        preview.Show(template);
        if (folder == null)
        {
            Host.Run();
            return 0;
        }
        Directory.CreateDirectory(folder);
        Host.Step(10);
        File.WriteAllBytes(Path.Combine(folder, Path.GetFileName(template) + ".png"), ScreenCapture.Take().EncodePng());
        Host.Screen!.Close();
        return preview.Faults.Count;
    }

    private static int Stage(string script, string? folder)
    {
        var house = Environment.CurrentDirectory;
        var stage = ClientStage.Open(Path.Combine(house, "artifacts/packaged"), Path.Combine(house, "sample/Scripts"), script);
        if (folder == null)
        {
            Host.Run();
            return 0;
        }
        Directory.CreateDirectory(folder);
        Clock.UseVirtual(1.0 / 60);
        var isReady = Host.StepUntil(() => stage.IsReady, 1200);
        Host.Step(60);
        File.WriteAllBytes(Path.Combine(folder, "stage.png"), ScreenCapture.Take().EncodePng());
        Host.Screen!.Close();
        return isReady ? 0 : 1;
    }
}
