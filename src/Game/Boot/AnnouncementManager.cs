namespace Game;

/// <summary>Fetches the announcements that the update server offers.</summary>
public class AnnouncementManager : QVSingleton<AnnouncementManager>
{
    public void UpdateAnnouncement(UpdateInfo info) => throw new NotSupportedException("The download of announcements is not built yet");
}
