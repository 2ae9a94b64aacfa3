namespace Sample.Builder;

/// <summary>Packs sample/Announcement, a text for each language, into the archive that the update server offers.</summary>
public sealed class AnnouncementStep : IBuildStep
{
    public void Run(BuildContext build)
    {
        var texts = SourceFile.Find(build.Sample, "Announcement");
        if (texts.Count > 0)
            build.Downloads.Save("patch/announcement.zip", Archive.Pack(texts.Select(static file => KeyValuePair.Create(file.RelativePath, file.ReadBytes()))));
    }
}
