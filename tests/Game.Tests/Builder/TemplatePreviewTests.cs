/*
 * Edits a template on disk while a preview shows it, and steps the host until the preview has
 * noticed. A good edit must replace the shown object, a faulty one must only add a message.
 */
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
        Write("{401011} one");
        Directory.CreateDirectory(Path.Combine(sample, "Tables/Texts/EN"));
        // The number in braces is looked up in this table, so "{401011} one" is shown as "Number
        // one".
        File.WriteAllText(Path.Combine(sample, "Tables/Texts/EN/CfgString.txt"), "ID\tContent\r\n401011\tNumber");
        var preview = new SceneObject("Preview").AddComponent<TemplatePreview>();
        preview.Makers = [];
        preview.Show("Templates/Sign", sample);
        Assert.Equal("Number one", preview.Shown!.GetComponent<UILabel>()!.ShownText);

        Write("two");
        Host.StepUntil(() => Text(preview) == "two", 60);
        Assert.Equal("two", Text(preview));

        Write("three, colr: #ffffff");
        Host.StepUntil(() => preview.Faults.Count > 0, 60);
        Assert.Equal("sample/Templates/Sign.template:2: UILabel has no field 'colr'; did you mean 'Color'?", preview.Faults.Single());
        // The fault is known by now, and the label from the edit before still stands.
        Assert.Equal("two", Text(preview));
    }

    /// <summary>
    /// Gives null while no living object is shown, so the wait simply goes on.
    /// </summary>
    private static string? Text(TemplatePreview preview) => preview.Shown.Alive()?.GetComponent<Label>()?.Text;

    private void Write(string text)
    {
        var path = Path.Combine(sample, "Templates/Sign.template");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, $"Sign\n  [UILabel] text: {text}\n");
    }
}
