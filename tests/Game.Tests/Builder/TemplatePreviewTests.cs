using Sample.Gallery;

namespace Game.Tests;

public sealed class TemplatePreviewTests : IDisposable
{
    private readonly string sample = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(sample, true);

    [Fact]
    public void An_edited_template_is_seen_changed_and_a_faulty_edit_keeps_the_last_picture()
    {
        Host.StartHeadless();
        Write("one");
        var preview = new SceneObject("Preview").AddComponent<TemplatePreview>();
        preview.Makers = [];
        preview.Show("Templates/Sign", sample);
        Assert.Equal("one", Text(preview));

        Write("two");
        Host.StepUntil(() => Text(preview) == "two", 60);
        Assert.Equal("two", Text(preview));

        Write("three, colr: #ffffff");
        Host.StepUntil(() => preview.Faults.Count > 0, 60);
        Assert.Equal("sample/Templates/Sign.template:2: Label has no field 'colr'; did you mean 'Color'?", preview.Faults.Single());
        Assert.Equal("two", Text(preview));
    }

    private static string? Text(TemplatePreview preview) => preview.Shown.Alive()?.GetComponent<Label>()?.Text;

    private void Write(string text)
    {
        var path = Path.Combine(sample, "Templates/Sign.template");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, $"Sign\n  [Label] text: {text}\n");
    }
}
